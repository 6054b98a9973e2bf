import type { PlatformLocation } from '../../../src/core/google/platform-location.ts';
import { places, type Place } from '../../community/places.ts';
import { matches } from '../../community/search.ts';
import type { Feature } from '../../server/feature.ts';

/** Places as the back end keeps them; their ids are their order in `places.ts`. */
export default {
  routes({ get }) {
    get('/Location/:id', ({ id }) => locationOf([...places.values()][id() - 1]));
    get('/Location', ({ query }) => {
      const [city = ''] = (query['address'] ?? '').split(',');
      return locationOf([...places.values()].find((place) => matches(place.city, city)));
    });
  },
} satisfies Feature;

/** An address that the back end does not know comes back without coordinates: the client then asks the map service. */
function locationOf(place: Place | undefined): PlatformLocation | null {
  return place
    ? {
        id: [...places.keys()].indexOf(place.city) + 1,
        formattedAddress: `${place.city}, ${place.country}`,
        lat: place.lat,
        lng: place.lng,
        city: place.city,
        state: place.state,
        country: place.country,
      }
    : null;
}
