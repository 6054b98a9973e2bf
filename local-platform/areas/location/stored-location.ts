import type { UserProfileLocation } from '../../../src/profile/model/user-profile.ts';
import { places } from '../../community/places.ts';

/** A place as it is kept: one that came without its spot on the map gets the town's. An emptied field gives none. */
export function storedLocation(sent: UserProfileLocation | '' | null | undefined): UserProfileLocation | null {
  if (!sent) {
    return null;
  }
  const { state, country, lat, lng } = sent;
  // Somebody without maps only writes where it is.
  const city = sent.city ?? (country ? undefined : sent.formattedAddress);
  const formattedAddress = sent.formattedAddress || [city, state, country].filter(Boolean).join(', ');
  const town = places.get(city ?? '');
  return formattedAddress ? { ...sent, city, formattedAddress, lat: lat ?? town?.lat, lng: lng ?? town?.lng } : null;
}
