import { inject, Service } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { filter, firstValueFrom } from 'rxjs';
import type { AddressComponent } from '../../core/google/location.service';
import { ZnGoogleMapsApiLoaderService } from '../../core/google/zn-google-maps-api-loader.service';

/** A place that matches what was typed. */
export interface PlaceSuggestion {
  id: string;
  text: string;
  prediction: google.maps.places.PlacePrediction;
}

/** What the places service knows of a place. */
export interface Place {
  addressComponents: AddressComponent[];
  lat: number;
  lng: number;
}

/** Kinds of places by which suggestions can be limited. */
export const REGIONS: readonly string[] = ['(regions)'];
export const ADDRESSES: readonly string[] = ['street_address', 'premise', 'subpremise', 'route'];

/** Suggests places for a text, as soon as the maps library is there. */
@Service()
export class PlacesService {
  private readonly isApiLoaded$ = inject(ZnGoogleMapsApiLoaderService).isApiLoaded$;
  /** Never, where the library is blocked. */
  readonly isReady = toSignal(this.isApiLoaded$, { initialValue: false });
  /** Joins the requests up to a choice, which are paid for as one. */
  private sessionToken?: google.maps.places.AutocompleteSessionToken;

  async suggest(input: string, kinds?: readonly string[]): Promise<PlaceSuggestion[]> {
    if (!input.trim()) {
      return [];
    }
    await firstValueFrom(this.isApiLoaded$.pipe(filter(Boolean)));
    const { AutocompleteSessionToken, AutocompleteSuggestion } = google.maps.places;
    const { suggestions } = await AutocompleteSuggestion.fetchAutocompleteSuggestions({
      input,
      sessionToken: (this.sessionToken ??= new AutocompleteSessionToken()),
      ...(kinds && { includedPrimaryTypes: [...kinds] }),
    });
    return suggestions
      .map(({ placePrediction }) => placePrediction)
      .filter((prediction) => prediction !== null)
      .map((prediction) => ({ id: prediction.placeId, text: prediction.text.text, prediction }));
  }

  /** Nothing for a place without coordinates. */
  async find({ prediction }: PlaceSuggestion): Promise<Place | null> {
    this.sessionToken = undefined;
    const { place } = await prediction.toPlace().fetchFields({ fields: ['addressComponents', 'location'] });
    return place.location
      ? {
          addressComponents: (place.addressComponents ?? []).map(({ longText, types }) => ({
            long_name: longText ?? '',
            types,
          })),
          lat: place.location.lat(),
          lng: place.location.lng(),
        }
      : null;
  }
}
