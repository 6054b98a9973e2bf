import { TimeZoneNames } from './time-zone-names';

it('offers time zones that clocks can be read in', () => {
  expect(TimeZoneNames.length).toBeGreaterThan(400);
  expect(TimeZoneNames.filter((timeZone) => !new Intl.DateTimeFormat('en', { timeZone }).format())).toEqual([]);
});
