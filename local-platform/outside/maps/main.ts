/*
 * Gathers the map classes, the value types and a few tables of constants into one object and
 * publishes it as `google.maps` on the global object. Pages reach the same classes directly or
 * through `importLibrary`, which resolves with the main members and those of `places` side by
 * side.
 */
import { event, MVCObject } from './events.ts';
import { Map } from './map.ts';
import { OverlayView } from './overlays.ts';
import { Geocoder } from './places.ts';
import { AutocompleteSessionToken, AutocompleteSuggestion } from './suggestions.ts';
import { LatLng, LatLngBounds, Point } from './values.ts';

/**
 * Each name becomes its own value: names('OK') gives { OK: 'OK' }.
 */
const names = (...list: string[]): Record<string, string> => Object.fromEntries(list.map((name) => [name, name]));

const maps = {
  event,
  MVCObject,
  Map,
  OverlayView,
  Geocoder,
  LatLng,
  LatLngBounds,
  Point,
  GeocoderStatus: names('OK', 'ZERO_RESULTS', 'ERROR', 'INVALID_REQUEST', 'OVER_QUERY_LIMIT', 'REQUEST_DENIED'),
  MapTypeId: { ROADMAP: 'roadmap', SATELLITE: 'satellite', HYBRID: 'hybrid', TERRAIN: 'terrain' },
  ControlPosition: { TOP_LEFT: 1, TOP_CENTER: 2, TOP_RIGHT: 3, LEFT_BOTTOM: 6, RIGHT_BOTTOM: 9, BOTTOM_CENTER: 11 },
  places: {
    AutocompleteSessionToken,
    AutocompleteSuggestion,
    PlacesServiceStatus: names('OK', 'ZERO_RESULTS'),
  },
  /** Every part of the library is here already. */
  importLibrary: () => Promise.resolve({ ...maps, ...maps.places }),
};

const page = globalThis as { google?: { maps?: unknown } };
// Spreading the former value keeps what other scripts have put on `google`, such as its
// `accounts`.
page.google = { ...page.google, maps };
