import type { MapPoint } from '../../core/google/map-view';
import type { PlatformLocation } from '../../core/google/platform-location';
import type { EventItem } from '../model/event-item';

/** In kilometres. */
const REACH = 100;
const EARTH_RADIUS = 6371;

export type PlacedEvent<T extends EventItem = EventItem> = T & { location: PlatformLocation };

/** The events around a point, the nearest first. A coordinate of 0 is one that nobody gave. */
export function eventsNear<T extends EventItem>(events: readonly T[], point: MapPoint): PlacedEvent<T>[] {
  return events
    .filter((event): event is PlacedEvent<T> => !!event.location?.lat && !!event.location.lng)
    .map((event) => ({ event, distance: distanceBetween(point, event.location) }))
    .filter(({ distance }) => distance < REACH)
    .sort((a, b) => a.distance - b.distance)
    .map(({ event }) => event);
}

/** Along the surface of the earth, in kilometres. */
function distanceBetween(from: MapPoint, to: MapPoint): number {
  const [fromLat, toLat, width] = [from.lat, to.lat, to.lng - from.lng].map((degrees) => (degrees * Math.PI) / 180);
  const part =
    Math.sin((toLat! - fromLat!) / 2) ** 2 + Math.cos(fromLat!) * Math.cos(toLat!) * Math.sin(width! / 2) ** 2;
  return 2 * EARTH_RADIUS * Math.atan2(Math.sqrt(part), Math.sqrt(1 - part));
}
