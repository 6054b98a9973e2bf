/*
 * Runs the real map component inside a small host page, with the maps library, the API loader and
 * the translations replaced by fakes. Each test sets the host's signals or the loader's state,
 * waits until the fixture is stable, and then reads the outcome from `moves`, from the host's
 * `chosen` list, from the DOM or from the `load` mock. The fake map writes into the very `moves`
 * array that the tests read, so both are made anew before each test.
 */
import { Component, signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { BehaviorSubject } from 'rxjs';
import type { MapPoint } from '../../core/google/map-view';
import { ZnGoogleMapsApiLoaderService } from '../../core/google/zn-google-maps-api-loader.service';
import { LanguageService } from '../../core/translations/language.service';
import type { MapPlace } from './map-place';
import { MapComponent } from './map.component';

@Component({
  imports: [MapComponent],
  template: `
    <zn-map label="Members" [focus]="focus()" [places]="places()" (placesChosen)="chosen.push($event.length)">
      <ng-template let-places>{{ places.length }} in the card</ng-template>
    </zn-map>
  `,
})
class PageComponent {
  /**
   * Starts empty, so that the places decide where the map looks until a test sets a focus.
   */
  readonly focus = signal<MapPoint | null>(null);
  readonly places = signal<MapPlace[]>([]);
  readonly chosen: number[] = [];
}

/** As much of the maps library as the component uses, on a map that always shows the whole world. */
function fakeMaps(moves: unknown[]) {
  // As a map area this gives a width of (180 + 180 + 360) % 360 = 0, which `PlaceIndex` turns into
  // 360, so that no pin is out of sight for its longitude.
  const world = { north: 85, south: -85, east: 180, west: -180 };
  class LatLngBounds {
    private readonly points: MapPoint[] = [];
    extend = (point: MapPoint) => this.points.push(point);
    getNorthEast = () => ({ equals: () => false });
    getSouthWest = () => null;
    /**
     * Hands back the points instead of a box, so that a framing shows up in `moves` as the list of
     * places it was given.
     */
    toJSON = () => this.points;
  }
  return {
    LatLngBounds,
    LatLng: class {},
    event: { clearInstanceListeners: () => undefined },
    Map: class {
      /**
       * Runs the listener at once, whatever its event, as there is no real map to fire one.
       */
      addListener = (_: string, listener: () => void) => listener();
      getBounds = () => ({ toJSON: () => world });
      /**
       * Equals the default `maxZoom` of the component, where pins are no longer joined: only
       * places with the same coordinates share one.
       */
      getZoom = () => 17;
      panTo = (point: MapPoint) => moves.push(point);
      fitBounds = (bounds: LatLngBounds) => moves.push(bounds.toJSON());
    },
    OverlayView: class {
      static preventMapHitsFrom = () => undefined;
      draw = () => undefined;
      getProjection = () => ({ fromLatLngToDivPixel: () => ({ x: 1, y: 1 }) });
      setMap = (map: unknown) => map && this.draw();
    },
  };
}

describe('MapComponent', () => {
  const ann = { name: 'Ann', lat: 50, lng: 10 };
  // Has the coordinates of Ann, so both get the id "50,10" and stand under one pin.
  const ben = { name: 'Ben', lat: 50, lng: 10 };
  const cleo = { name: 'Cleo', lat: 20, lng: 30 };
  const isApiLoaded$ = new BehaviorSubject(false);
  const hasFailed = signal(false);
  const load = vi.fn();
  let moves: unknown[];

  beforeEach(() => {
    moves = [];
    isApiLoaded$.next(false);
    hasFailed.set(false);
    vi.stubGlobal('google', { maps: fakeMaps(moves) });
    TestBed.configureTestingModule({
      providers: [
        { provide: ZnGoogleMapsApiLoaderService, useValue: { isApiLoaded$, hasFailed, load } },
        {
          provide: LanguageService,
          useValue: {
            translate: (key: string) => key,
            mapTranslateParameter: (key: string, n: number) => `${n} ${key}`,
          },
        },
      ],
    });
  });
  afterEach(() => {
    // Comes before the stub goes: this destroys the component, whose clean-up still removes its
    // map view.
    TestBed.resetTestingModule();
    vi.unstubAllGlobals();
  });

  // Waits for the first rendering. The API counts as not loaded here, so a test can set places
  // before or after the map is made.
  const open = async () => {
    const fixture = TestBed.createComponent(PageComponent);
    const element = fixture.nativeElement as HTMLElement;
    const press = async (label: string) => {
      element.querySelector<HTMLElement>(`[aria-label="${label}"]`)!.click();
      await fixture.whenStable();
    };
    await fixture.whenStable();
    return { fixture, page: fixture.componentInstance, element, press };
  };

  it('frames its first places, then follows each focus that has coordinates', async () => {
    const { fixture, page } = await open();
    isApiLoaded$.next(true);
    await fixture.whenStable();
    // The host's empty list does not count as a first look. The pair is framed, and the shorter
    // list that follows must leave the map where it is.
    for (const places of [[ann, cleo], [cleo]]) {
      page.places.set(places);
      await fixture.whenStable();
    }
    expect(moves).toEqual([[ann, cleo]]);
    // The undefined coordinates are passed over, while 0, 0 is a real point: the check is for
    // finite numbers, not for truthy ones.
    for (const focus of [{ lat: undefined, lng: undefined } as unknown as MapPoint, { lat: 0, lng: 0 }]) {
      page.focus.set(focus);
      await fixture.whenStable();
    }
    expect(moves.slice(1)).toEqual([{ lat: 0, lng: 0 }]);
  });

  it('opens one card for all at an address, and closes it when they are gone', async () => {
    const { fixture, page, element, press } = await open();
    page.places.set([ann, ben, cleo]);
    isApiLoaded$.next(true);
    await fixture.whenStable();
    // The fake translation puts the count before the key, hence this label for the pin of Ann and
    // Ben.
    await press('2 placesHere');
    expect(page.chosen).toEqual([2]);
    expect(element.querySelector('.card')?.textContent).toContain('2 in the card');
    expect(document.activeElement?.className).toBe('card');
    // The chosen id stays "50,10", but the new index has nothing at that address, so the card has
    // no pin to show.
    page.places.set([cleo]);
    await fixture.whenStable();
    expect(element.querySelector('.card')).toBeNull();
  });

  it('says so when there is no map, and tries again', async () => {
    hasFailed.set(true);
    const { element } = await open();
    element.querySelector<HTMLElement>('[role=alert] button')!.click();
    expect(load).toHaveBeenCalledOnce();
  });
});
