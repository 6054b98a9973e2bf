/*
 * Checks the limit, the order and the dropping of events without usable coordinates.
 */
import type { EventItem } from '../model/event-item';
import { eventsNear } from './events-near';

it('the map shows what is less than 100 km away, the nearest first', () => {
  /** So many kilometres to the north. */
  const at = (name: string, distance: number, lng = 10) => ({ name, location: { lat: 50 + distance / 111.195, lng } });
  const events = [
    at('too far', 100.1),
    at('far', 99.9),
    at('near', 10),
    at('as near', 10),
    at('here', 0),
    at('without a longitude', 0, 0),
    { name: 'without a place', location: null },
  ] as EventItem[];
  // "near" and "as near" are equally far away, so they keep the order in which they were given.
  expect(eventsNear(events, { lat: 50, lng: 10 }).map(({ name }) => name)).toEqual(['here', 'near', 'as near', 'far']);
});
