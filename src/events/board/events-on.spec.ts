/*
 * Checks that an event counts for whole days, from its first to its last, whatever its hours.
 */
import { eventsOn } from './events-on';

it.each([
  ['the day before', '2026-05-03', []],
  ['its first day', '2026-05-04', ['trip']],
  ['a day between', '2026-05-05', ['trip', 'tea']],
  ['its last day', '2026-05-06', ['trip']],
  ['the day after', '2026-05-07', []],
])('the calendar lists an event of several days, at any hour of %s', (_, day, names) => {
  const events = [
    { name: 'trip', startDate: '2026-05-04T23:30:00', endDate: '2026-05-06T00:30:00' },
    { name: 'tea', startDate: '2026-05-05T00:01:00', endDate: '2026-05-05T23:59:00' },
    { name: 'without an end', startDate: '2026-05-04T18:00:00', endDate: '' },
    { name: 'without a start', startDate: '', endDate: '2026-05-06T18:00:00' },
  ];
  // The trip starts at 23:30, yet midnight of that day must find it already. Events that lack a
  // start or an end are expected on no day.
  for (const time of ['00:00', '12:00', '23:59']) {
    expect(eventsOn(events, new Date(`${day}T${time}`)).map(({ name }) => name)).toEqual(names);
  }
});
