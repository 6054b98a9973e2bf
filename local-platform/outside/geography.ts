/*
 * Turns typed text or coordinates into places, using the community's own list of cities and a few
 * street names. Searching goes from text to a city, state or country, and the small builders then
 * wrap that entry in the shape of a map service's answer. Streets have no stored position: it is
 * computed from the name, so the same question gets the same answer each time.
 */
import { plain } from '../../src/core/helpers/has-words.ts';
import { places, type Place } from '../community/places.ts';
import { matches } from '../community/search.ts';

/** A place as the map service describes it: parts from the finest to the widest. */
export interface FoundPlace {
  address_components: { long_name: string; short_name: string; types: string[] }[];
  formatted_address: string;
  types: string[];
  location: { lat: number; lng: number };
  /** Degrees from the middle to the edge. */
  reach: number;
}

const streets = ['High Street', 'Market Street', 'Station Road', 'Church Lane', 'Mill Lane', 'Park Avenue'];
const cities = [...places.values()];

const part = (long_name: string, type: string, short_name = long_name): FoundPlace['address_components'][number] => ({
  long_name,
  short_name,
  types: [type, 'political'],
});

const countryPart = ({ country, countryCode }: Place) => part(country, 'country', countryCode);
const statePart = ({ state }: Place) => part(state, 'administrative_area_level_1');

function countryOf(place: Place): FoundPlace {
  // The country has no coordinates of its own, so it takes those of its first city in the list.
  // One is found for sure when the given place comes from that list.
  const { lat, lng } = cities.find(({ country }) => country === place.country)!;
  return {
    address_components: [countryPart(place)],
    formatted_address: place.country,
    types: ['country', 'political'],
    location: { lat, lng },
    reach: 4,
  };
}

function stateOf(place: Place): FoundPlace {
  return {
    address_components: [statePart(place), countryPart(place)],
    formatted_address: `${place.state}, ${place.country}`,
    types: ['administrative_area_level_1', 'political'],
    location: { lat: place.lat, lng: place.lng },
    reach: 1,
  };
}

function cityOf(place: Place): FoundPlace {
  return {
    address_components: [part(place.city, 'locality'), statePart(place), countryPart(place)],
    formatted_address: `${place.city}, ${place.country}`,
    types: ['locality', 'political'],
    location: { lat: place.lat, lng: place.lng },
    reach: 0.1,
  };
}

/** Any street is in any city, always at the same spot. */
function streetOf(place: Place, street: string, number = ''): FoundPlace {
  // Folds the letters into a number from 0 to 999 that stands for the street. A spot of 250 gives
  // the postal digits 350, and moves the street by (28 - 18) / 900 degrees of latitude and (4 -
  // 20) / 700 of longitude from the city. A house number shifts the latitude a little more; one
  // such as "12b" is not a number and adds nothing.
  const spot = [...plain(street)].reduce((sum, letter) => (sum * 31 + letter.charCodeAt(0)) % 1000, 7);
  const postalCode = `${place.countryCode}${100 + (spot % 900)}`;
  const components = [part(street, 'route'), ...cityOf(place).address_components, part(postalCode, 'postal_code')];
  return {
    address_components: number ? [part(number, 'street_number'), ...components] : components,
    formatted_address: `${number ? `${number} ${street}` : street}, ${place.city} ${postalCode}, ${place.country}`,
    types: [number ? 'street_address' : 'route'],
    location: {
      lat: place.lat + ((spot % 37) - 18) / 900 + (Number(number) || 0) / 100_000,
      lng: place.lng + ((spot % 41) - 20) / 700,
    },
    reach: 0.004,
  };
}

/** The one place that an address means, or nothing. */
export function findAddress(address: string): FoundPlace | undefined {
  const text = plain(address);
  // The first listed city whose name occurs anywhere in the text wins. State and then country are
  // tried only when no city is named.
  const place = cities.find(({ city }) => text.includes(plain(city)));
  if (!place) {
    const ofState = cities.find(({ state }) => text.includes(plain(state)));
    const ofCountry = cities.find(({ country }) => text.includes(plain(country)));
    return ofState ? stateOf(ofState) : ofCountry && countryOf(ofCountry);
  }
  // Reads what stands before the first comma: "12 High Street, Paris" gives the number "12" and
  // the street "High Street". The number may carry one letter and may be missing.
  const [, number, street] = /^\s*(\d+\w?)?\s*([^,]*?)\s*(?:,|$)/.exec(address) ?? [];
  // When that first part merely names the city, state or country, there is no street and the city
  // itself is the answer.
  return street && !matches(`${place.city} ${place.state} ${place.country}`, street)
    ? streetOf(place, street, number)
    : cityOf(place);
}

/** What the address field offers while somebody types; of some kinds only, when these are named. */
export function suggestPlaces(typed: string, kinds?: string): FoundPlace[] {
  // A state or country that shares its city's name is left out, since the city already stands for
  // it.
  const regions = [
    ...cities.filter(({ city }) => matches(city, typed)).map(cityOf),
    ...cities.filter(({ state, city }) => state !== city && matches(state, typed)).map(stateOf),
    ...cities.filter(({ country, city }) => country !== city && matches(country, typed)).map(countryOf),
  ];
  const address = findAddress(typed);
  const inStreets = streets
    .filter((street) => matches(street, typed))
    .flatMap((street) => cities.slice(0, 3).map((place) => streetOf(place, street)));
  const all = [...(address ? [address] : []), ...regions, ...inStreets];
  const ofKinds = all.filter(({ types }) => !kinds || types.some((type) => kinds.split(',').includes(type)));
  // "(regions)" is a group and not a type that a place carries, so filtering by it would leave
  // nothing.
  const found = kinds === '(regions)' ? regions : ofKinds;
  // Cities of one state yield the same state several times; keying by the written address merges
  // them before the list is cut to five.
  return [...new Map(found.map((place) => [place.formatted_address, place])).values()].slice(0, 5);
}

export function nearestCity(lat: number, lng: number): Place {
  // Degrees of longitude shrink towards the poles, hence the cosine: at latitude 60 one counts
  // half. Squares suffice, as distances are only compared.
  const distance = (place: Place): number =>
    (place.lat - lat) ** 2 + ((place.lng - lng) * Math.cos((lat * Math.PI) / 180)) ** 2;
  return cities.reduce((nearest, place) => (distance(place) < distance(nearest) ? place : nearest));
}

export function addressAt(lat: number, lng: number): FoundPlace {
  // The location comes last to replace the computed spot with the very point asked for.
  return { ...streetOf(nearestCity(lat, lng), 'High Street'), location: { lat, lng } };
}

export const cityLabels = (): { name: string; lat: number; lng: number }[] =>
  cities.map(({ city, lat, lng }) => ({ name: city, lat, lng }));
