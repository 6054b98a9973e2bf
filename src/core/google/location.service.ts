import { inject, Service } from '@angular/core';
import { map, Observable, of, switchMap } from 'rxjs';
import { ZnApiService } from '../gateway/zn-api.service';
import type { AddressParts } from './address-parts';
import type { PlatformLocation } from './platform-location';

/** What is read of an address component of the maps library. */
export type AddressComponent = Pick<google.maps.GeocoderAddressComponent, 'long_name' | 'types'>;

/** Turns addresses into their parts. Geocoding needs the maps library to be loaded. */
@Service()
export class LocationService {
  private readonly znApiService = inject(ZnApiService);

  /** With `isRegionOnly` a place finer than a city gives its name, to complain about, in place of the parts. */
  static splitAddressComponents(components: readonly AddressComponent[], isRegionOnly?: false): AddressParts;
  static splitAddressComponents(components: readonly AddressComponent[], isRegionOnly: boolean): AddressParts | string;
  static splitAddressComponents(components: readonly AddressComponent[], isRegionOnly = false): AddressParts | string {
    const parts = components.reduce(addComponent, {});
    if (!isRegionOnly) {
      return parts;
    }
    if (!parts.city && parts.county) {
      return parts.county;
    }
    const name = components[0]?.long_name ?? '';
    return name === LocationService.getMostSpecificRegion(parts) ? parts : name;
  }

  static getMostSpecificRegion({ city, state, country }: AddressParts): string | undefined {
    return city || state || country;
  }

  /** A place as the back end has stored it, else as the maps know it. */
  findLocation(addressOrId: string | number): Observable<PlatformLocation | null> {
    const isAddress = typeof addressOrId === 'string';
    const stored = isAddress ? this.getLocationObjByAddress(addressOrId) : this.getLocationObjById(addressOrId);
    return stored.pipe(
      switchMap((location) => {
        if (typeof location?.lat === 'number') {
          return of(location);
        }
        const address = isAddress ? addressOrId : location?.formattedAddress;
        return address ? this.lookUp(address) : of(null);
      }),
    );
  }

  /** A place as the maps know it. */
  lookUp(address: string): Observable<PlatformLocation | null> {
    return geocode(address).pipe(map(toLocation));
  }

  getLocationObjById(id: number): Observable<PlatformLocation | null> {
    return this.znApiService.get(`/Location/${id}`);
  }

  getLocationObjByAddress(address: string): Observable<PlatformLocation | null> {
    return this.znApiService.get(`/Location/?address=${encodeURIComponent(address)}`);
  }
}

/** Fails with the geocoder's status, except for an address without a result. */
function geocode(address: string): Observable<google.maps.GeocoderResult | null> {
  return new Observable((subscriber) => {
    const answered = new google.maps.Geocoder().geocode({ address }, (results, status) => {
      if (status === 'OK' || status === 'ZERO_RESULTS') {
        subscriber.next(results?.[0] ?? null);
        subscriber.complete();
      } else {
        subscriber.error(status);
      }
    });
    // The promise repeats what the callback was told.
    answered?.catch(() => undefined);
  });
}

function toLocation(result: google.maps.GeocoderResult | null): PlatformLocation | null {
  if (!result) {
    return null;
  }
  const { street, streetNumber, city, country, state } = LocationService.splitAddressComponents(
    result.address_components,
  );
  const { formatted_address: formattedAddress, geometry } = result;
  const { lat, lng } = geometry.location.toJSON();
  return { formattedAddress, lat, lng, street, streetNumber, city, country, state };
}

function addComponent(parts: AddressParts, { long_name: name, types }: AddressComponent): AddressParts {
  switch (types[0]) {
    case 'street_number':
      return { ...parts, streetNumber: name };
    case 'route':
      return { ...parts, street: name };
    case 'locality':
    case 'sublocality_level_1':
    case 'postal_town':
      return { ...parts, city: name };
    case 'administrative_area_level_1':
      return { ...parts, state: name };
    case 'administrative_area_level_2':
      return { ...parts, county: name };
    case 'postal_code':
      return { ...parts, zipCode: name };
    case 'administrative_area_level_3':
      return { ...parts, city: parts.city || name };
    case 'colloquial_area':
      return types[1] === 'locality' ? { ...parts, city: parts.city || name } : parts;
    case 'establishment':
      // Held as the country until the real one turns it into the city.
      return parts.country ? { ...parts, city: parts.city || name } : { ...parts, country: name };
    case 'country':
      return { ...parts, city: parts.city || parts.country, country: name };
    default:
      return parts;
  }
}
