import { HttpTestingController } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { provideRouter } from '@angular/router';
import { answer, provideTestGateway } from '../../testing/gateway';
import { LocationService } from './location.service';

/** "route Main St, country France" as the maps library gives it. */
const components = (text: string) =>
  text.split(', ').map((part) => {
    const [type = '', ...name] = part.split(' ');
    return { long_name: name.join(' '), types: [type] };
  });

describe('LocationService', () => {
  it.each([
    [
      'route Main St, locality Springfield, administrative_area_level_1 IL, country United States',
      { street: 'Main St', city: 'Springfield', state: 'IL', country: 'United States' },
      'Main St',
    ],
    ['locality Paris, country France', { city: 'Paris', country: 'France' }, { city: 'Paris', country: 'France' }],
    [
      'administrative_area_level_2 Orange County, administrative_area_level_1 California, country United States',
      { county: 'Orange County', state: 'California', country: 'United States' },
      'Orange County',
    ],
    [
      'establishment Vatican, country Italy',
      { city: 'Vatican', country: 'Italy' },
      { city: 'Vatican', country: 'Italy' },
    ],
    ['country Italy', { country: 'Italy' }, { country: 'Italy' }],
  ])('splits %s', (text, parts, asRegion) => {
    expect(LocationService.splitAddressComponents(components(text))).toEqual(parts);
    expect(LocationService.splitAddressComponents(components(text), true)).toEqual(asRegion);
  });

  describe('with the back end', () => {
    const geocode = vi.fn();
    let service: LocationService;

    beforeEach(() => {
      vi.stubGlobal('google', {
        maps: {
          Geocoder: class {
            geocode = geocode;
          },
        },
      });
      TestBed.configureTestingModule({ providers: [provideTestGateway(), provideRouter([])] });
      service = TestBed.inject(LocationService);
    });

    afterEach(() => {
      vi.unstubAllGlobals();
      TestBed.inject(HttpTestingController).verify();
    });

    const geocoderAnswers = (results: unknown, status: string) =>
      geocode.mockImplementation((_: unknown, callback: (...answer: unknown[]) => void) => callback(results, status));

    const paris = {
      address_components: components('locality Paris, country France'),
      formatted_address: 'Paris, France',
      geometry: { location: { toJSON: () => ({ lat: 48.8, lng: 2.3 }) } },
    };

    it('takes the back end’s location, else asks the geocoder', () => {
      const found = vi.fn();
      const find = (place: string | number) => service.findLocation(place).subscribe({ next: found, error: found });
      find(5);
      answer('/Location/5', { id: 5, lat: 1, lng: 2 });
      expect(found).toHaveBeenLastCalledWith({ id: 5, lat: 1, lng: 2 });

      geocoderAnswers([paris], 'OK');
      find('Paris & more');
      answer('/Location/?address=Paris%20%26%20more');
      expect(found).toHaveBeenLastCalledWith(
        expect.objectContaining({ formattedAddress: 'Paris, France', lat: 48.8, city: 'Paris' }),
      );

      geocoderAnswers(null, 'OVER_QUERY_LIMIT');
      find('Paris');
      answer('/Location/?address=Paris');
      expect(found).toHaveBeenLastCalledWith('OVER_QUERY_LIMIT');

      geocoderAnswers([], 'ZERO_RESULTS');
      find('Nowhere');
      answer('/Location/?address=Nowhere');
      expect(found).toHaveBeenLastCalledWith(null);
    });
  });
});
