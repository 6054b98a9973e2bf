import { stripHtml } from '../../core/helpers/strip-html';
import type { EventItem } from './event-item';
import { getStripedUtcTzOffset } from './event-zone';

/** The address that opens a web calendar with the event filled in. */
export function getAsGoogleCalendarEventUrl(event: EventItem): string {
  const { name, startDate, endDate, timeZone, formattedAddress, location, description } = event;
  return [
    'https://calendar.google.com/calendar/render?action=TEMPLATE',
    part('text', name),
    `&dates=${toCalendarTime(startDate, timeZone)}/${toCalendarTime(endDate, timeZone)}`,
    part('location', formattedAddress || location?.formattedAddress),
    part('details', stripHtml(description)),
  ].join('');
}

function part(key: string, value?: string | null): string {
  return value ? `&${key}=${encodeURIComponent(value).replaceAll('%0A', '+')}` : '';
}

/** "20210503T153000Z"; the current time for an event without one. */
function toCalendarTime(date: string, timeZone: string): string {
  const moment = date ? new Date(date + getStripedUtcTzOffset(timeZone)) : new Date();
  return moment.toISOString().replace(/[-:]|\.\d+/g, '');
}
