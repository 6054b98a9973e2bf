/*
 * Turns businesses into points for a map, carrying the whole business along so that a marker can
 * lead back to it.
 */
import type { MapPoint } from '../../core/google/map-view';
import type { LocationRecord } from '../../shared/location/location-record';
import type { MapPlace } from '../../shared/map/map-place';
import type { Business } from '../model/business';

/** A business on a map. */
export interface BusinessPlace extends MapPlace {
  business: Business;
}

/** Those without coordinates are on no map. */
export function placesOf(businesses: readonly Business[]): BusinessPlace[] {
  // An empty array adds nothing in flatMap, so this maps and filters in one pass.
  return businesses.flatMap((business) => {
    const point = pointOf(business.location);
    return point ? { ...point, business, name: business.name, photoUrl: business.logoUrl, icon: 'storefront' } : [];
  });
}

export function pointOf(location: LocationRecord | null): MapPoint | null {
  // Compares with null and not for truth, because 0 is a valid latitude or longitude.
  return location?.lat != null && location.lng != null ? { lat: location.lat, lng: location.lng } : null;
}
