/*
 * Fetches the places that fit a typed text and turns each into a suggestion. The whole place comes
 * with this first answer, so `toPlace` and `fetchFields` merely hand it out and send no further
 * request.
 */
import type { FoundPlace } from '../geography.ts';
import { LatLng } from './values.ts';

interface SuggestionRequest {
  input: string;
  includedPrimaryTypes?: string[];
}

/** Joins the requests of one search. */
export class AutocompleteSessionToken {}

/** Places for a text, without a list of its own on the page. */
export class AutocompleteSuggestion {
  static async fetchAutocompleteSuggestions({ input, includedPrimaryTypes = [] }: SuggestionRequest) {
    // Several types are joined by commas; without any, `kinds` is sent empty.
    const query = new URLSearchParams({ typed: input, kinds: includedPrimaryTypes.join() });
    const answer = await fetch(new URL(`../places?${query}`, import.meta.url));
    const places = (await answer.json()) as FoundPlace[];
    return { suggestions: places.map((place) => ({ placePrediction: toPrediction(place) })) };
  }
}

function toPrediction({ formatted_address: text, address_components, location }: FoundPlace) {
  const place = {
    addressComponents: address_components.map(({ long_name, short_name, types }) => ({
      longText: long_name,
      shortText: short_name,
      types,
    })),
    location: new LatLng(location),
  };
  // The formatted address doubles as the id, which is why `Geocoder` can look a `placeId` up as an
  // address.
  return { placeId: text, text: { text }, toPlace: () => ({ fetchFields: () => Promise.resolve({ place }) }) };
}
