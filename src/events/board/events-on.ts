import { dayjs } from '../../core/dates/dayjs';
import type { EventItem } from '../model/event-item';

/** The events that take place on a day of the calendar, by the clocks of their places. */
export function eventsOn<T extends Pick<EventItem, 'startDate' | 'endDate'>>(events: readonly T[], date: Date): T[] {
  const day = dayjs(date).format('YYYY-MM-DD');
  return events.filter(
    ({ startDate, endDate }) => startDate && startDate.slice(0, 10) <= day && endDate.slice(0, 10) >= day,
  );
}
