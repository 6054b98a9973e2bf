import { meetingTime, nextHours } from './meeting-time';

it.each([
  ['summer', new Date(2027, 5, 1), '2027-06-01T15:30:00+02:00', '20270601T133000Z'],
  ['winter', new Date(2027, 11, 1), '2027-12-01T15:30:00+01:00', '20271201T143000Z'],
])('takes the offset that the zone has on the day of a meeting in %s', (_, day, calendar, file) => {
  expect(meetingTime(day, new Date(2027, 0, 1, 15, 30), 'Europe/Paris')).toEqual({ calendar, file });
});

it('keeps to the zone of the meeting on the day on which the clocks change here', () => {
  vi.stubEnv('TZ', 'Europe/London');
  const file = (hour: number) =>
    meetingTime(new Date(2027, 2, 28), new Date(2027, 0, 1, hour), 'Asia/Tokyo').file.slice(9, 13);
  expect([9, 10].map(file)).toEqual(['0000', '0100']);
  vi.unstubAllEnvs();
});

it('offers the next hour, late in the evening tomorrow’s first', () => {
  const [start, end] = nextHours(new Date(2027, 0, 1, 22, 40));
  expect([start, end]).toEqual([new Date(2027, 0, 1, 23), new Date(2027, 0, 2, 0)]);
});
