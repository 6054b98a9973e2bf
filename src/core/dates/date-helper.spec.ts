import { DateHelper } from './date-helper';
import { PeriodType } from './period-type';

describe('DateHelper', () => {
  it('moves between local time and UTC', () => {
    expect(DateHelper.toUtcDate(new Date(2024, 2, 5, 7, 8))?.toISOString()).toBe('2024-03-05T00:00:00.000Z');
    expect(DateHelper.getLocalDateForDatePicker(new Date('2024-03-05T07:08Z'))).toEqual(new Date(2024, 2, 5, 7, 8));
  });

  it('shows the day in UTC where the clocks change at midnight', () => {
    vi.stubEnv('TZ', 'Asia/Beirut');
    expect(DateHelper.getLocalDateForDatePicker(new Date('2027-03-28T00:00Z'))?.getDate()).toBe(28);
    vi.unstubAllEnvs();
  });

  it.each([
    ['Asia/Kolkata', 'Asia/Kolkata (UTC+05:30)'],
    ['America/St_Johns', 'America/St_Johns (UTC-03:30)'],
    ['UTC', 'UTC (UTC+00:00)'],
  ])('labels the zone %s', (zone, label) =>
    expect(DateHelper.displayableTimeZoneFromId(zone, false, new Date('2024-01-05'))).toBe(label),
  );

  it('labels the zone of the device in place of an unknown one', () =>
    expect(DateHelper.displayableTimeZoneFromId('Nowhere/Land')).toContain(
      Intl.DateTimeFormat().resolvedOptions().timeZone,
    ));

  it('writes and reads durations', () => {
    expect(DateHelper.getTimeSpan({ periodTime: 3, periodType: PeriodType.Weeks })).toBe('P3W');
    expect(DateHelper.getPeriodTimeAndType('P-2D')).toEqual({ periodTime: -2, periodType: PeriodType.Days });
    expect(DateHelper.getPeriodTimeAndType('PT5H')).toBeNull();
  });
});
