import type { CurrentUser } from '../../core/member/current-user';
import { getAsGoogleCalendarEventUrl } from './event-calendar-link';
import { initEventDetails } from './event-details';
import { toEventItem } from './event-item';
import {
  convertBackDisplayTimeZone,
  fixDisplayTimeZone,
  getStripedUtcTzOffset,
  getTimeZoneDisplay,
} from './event-zone';

const member = { id: 7, isSchoolAdmin: false } as CurrentUser;
const admin = { id: 1, isSchoolAdmin: true } as CurrentUser;

describe('an event', () => {
  it.each([
    ['2021-05-03T18:30:00', '2021-05-03T21:00:00', 'hh:mm A', '6:30 PM - 9:00 PM (UTC+3)'],
    ['2021-05-03T08:30:00', '2021-05-03T21:00:00', 'HH:mm', '8:30 - 21:00 (UTC+3)'],
    ['2021-05-03T18:30:00', '2021-05-05T18:30:00', 'HH:mm', '18:30 (UTC+3)'],
    ['2021-05-03T18:30:00', '2021-05-03T23:59:00', 'HH:mm', '18:30 (UTC+3)'],
    ['2021-05-03T00:01:00', '2021-05-03T23:59:00', 'HH:mm', null],
    ['Open rehearsal', 'Open rehearsal', 'HH:mm', null],
    ['2021-05-03T10:00:01', '2021-05-03T12:00:00', 'HH:mm', '10:00 - 12:00 (UTC+3)'],
  ])('from %s to %s says in %s when it is', (startDate, endDate, format, times) => {
    expect(initEventDetails({ startDate, endDate, timeZone: 'UTC+3' }, format, member).times).toBe(times);
  });

  it.each([
    ['its creator', { createUserId: 7 }, member, true],
    ['its creator, named another way', { creatorUser: { id: 7 } }, member, true],
    ['somebody else', { createUserId: 8 }, member, false],
    ['an administrator', { createUserId: 8 }, admin, true],
    ['an administrator, when nobody created it', { createUserId: null }, admin, false],
  ])('can be changed by %s', (_, event, user, mayChange) => {
    expect(initEventDetails(event as object, 'HH:mm', user).isAdminOrCreator).toBe(mayChange);
  });

  it.each([
    [10, 10, true],
    [9, 10, false],
    [500, null, false],
    [0, 0, true],
  ])('with %s guests and a limit of %s is full: %s', (registeredUsersCount, limit, isFull) => {
    const event = toEventItem({ rsvpUsersCountDto: { registeredUsersCount }, eventSettings: { limit } });
    expect(event.isEventReachAttendeeLimit).toBe(isFull);
  });

  it.each([
    ['2021-05-03T18:30:00Z', '2021-05-03T21:00:00+02:00', '20210503T183000Z/20210503T190000Z'],
    ['Open rehearsal', '2021-05-03T21:00:00', undefined],
    ['2021-05-03T18:30:00', 'Open rehearsal', undefined],
  ])('from %s to %s gives calendars what can be read', (startDate, endDate, dates) => {
    const address = getAsGoogleCalendarEventUrl(toEventItem({ startDate, endDate, timeZone: 'UTC+3' }));
    expect(address?.split('&dates=')[1]).toBe(dates);
  });

  it('gives calendars its true time', () => {
    const event = toEventItem({
      name: 'Tea & cake',
      startDate: '2021-05-03T18:30:00',
      endDate: '2021-05-03T21:00:00',
      timeZone: 'UTC+5:30',
      description: '<p>Line one\nLine two</p>',
    });
    expect(getAsGoogleCalendarEventUrl(event)).toMatch(
      /\?action=TEMPLATE&text=Tea%20%26%20cake&dates=20210503T130000Z\/20210503T153000Z&details=Line%20one\+Line%20two$/,
    );
  });
});

it.each([
  ['UTC+03:00', 'UTC+3', '(UTC+3)', '+03:00'],
  ['UTC+05:30', 'UTC+5:30', '(UTC+5:30)', '+05:30'],
  ['UTC-10:00', 'UTC-10', '(UTC-10)', '-10:00'],
  ['UTC+00:00', 'UTC+0', '(UTC)', '+00:00'],
])('the zone %s is %s for short', (long, short, display, offset) => {
  expect(fixDisplayTimeZone(long)).toBe(short);
  expect(convertBackDisplayTimeZone(short)).toBe(long);
  expect(getTimeZoneDisplay(short)).toBe(display);
  expect(getStripedUtcTzOffset(short)).toBe(offset);
});
