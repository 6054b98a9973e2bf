/*
 * Answers geocoding requests: `Geocoder` builds the query, `ask` fetches the places from an
 * address relative to this module, and `toResult` adds the geometry. The outcome goes to the
 * callback as well as into the promise.
 */
import { LatLng, LatLngBounds, toRecord, type Position } from './values.ts';
import type { FoundPlace } from '../geography.ts';

type Result = ReturnType<typeof toResult>;

const ask = async (path: string, query: Record<string, string>): Promise<FoundPlace[]> =>
  (await (await fetch(new URL(`../${path}?${new URLSearchParams(query)}`, import.meta.url))).json()) as FoundPlace[];

function toResult({ location: { lat, lng }, reach, ...place }: FoundPlace) {
  // `reach` is half a side in degrees: latitude 50 with reach 0.1 spans 49.9 to 50.1.
  const viewport = new LatLngBounds({ north: lat + reach, south: lat - reach, east: lng + reach, west: lng - reach });
  const geometry = { location: new LatLng(lat, lng), location_type: 'APPROXIMATE', viewport, bounds: viewport };
  return { ...place, geometry, place_id: place.formatted_address, name: place.address_components[0]!.long_name };
}

/** Turns an address, or a point, into a place. */
export class Geocoder {
  async geocode(
    request: { address?: string; location?: Position; placeId?: string },
    callback?: (results: Result[] | null, status: string) => void,
  ): Promise<{ results: Result[] }> {
    const { address, location, placeId } = request;
    const point = location && toRecord(location);
    // A location wins over an address, and an address over a place id. The id can be asked for as
    // an address because `toResult` makes it from the formatted one.
    const query: Record<string, string> = point
      ? { at: `${point.lat},${point.lng}` }
      : { address: address ?? placeId ?? '' };
    const results = (await ask('geocode', query)).map(toResult);
    // Finding nothing calls back with null first and then rejects the promise.
    callback?.(results.length ? results : null, results.length ? 'OK' : 'ZERO_RESULTS');
    if (!results.length) {
      throw Object.assign(new Error('GEOCODER_GEOCODE: ZERO_RESULTS'), { code: 'ZERO_RESULTS' });
    }
    return { results };
  }
}
