import { hasZone } from '../../core/dates/calendar-day';
import { toPlainText } from '../../core/helpers/strip-html';
import type { EventItem } from './event-item';
import { getStripedUtcTzOffset } from './event-zone';

/** The address that opens a web calendar with the event filled in; none for dates that cannot be read. */
export function getAsGoogleCalendarEventUrl(event: EventItem): string | null {
  const { name, startDate, endDate, timeZone, formattedAddress, location, description } = event;
  const [start, end] = [startDate, endDate].map((date) => toCalendarTime(date, timeZone));
  if (!start || !end) {
    return null;
  }
  return [
    'https://calendar.google.com/calendar/render?action=TEMPLATE',
    part('text', name),
    `&dates=${start}/${end}`,
    part('location', formattedAddress || location?.formattedAddress),
    part('details', toPlainText(description)),
  ].join('');
}

function part(key: string, value?: string | null): string {
  return value ? `&${key}=${encodeURIComponent(value).replaceAll('%0A', '+')}` : '';
}

/** "20210503T153000Z"; the current time for an event without one. */
function toCalendarTime(date: string, timeZone: string): string | null {
  const moment = date ? new Date(hasZone(date) ? date : date + getStripedUtcTzOffset(timeZone)) : new Date();
  return Number.isNaN(moment.getTime()) ? null : moment.toISOString().replace(/[-:]|\.\d+/g, '');
}
