import { dayjs } from '../../core/dates/dayjs';
import type { EventItem } from '../model/event-item';

/** The events that take place on a day of the calendar, by the clocks of their places. */
export function eventsOn<T extends Pick<EventItem, 'startDate' | 'endDate'>>(events: readonly T[], date: Date): T[] {
  const day = dayjs(date).format('YYYY-MM-DD');
  return events.filter(
    ({ startDate, endDate }) => startDate && startDate.slice(0, 10) <= day && endDate.slice(0, 10) >= day,
  );
}

/** Whether events of the month may follow those that were read: the next one comes first, of past ones the last. */
export function mayHaveMore(events: readonly Pick<EventItem, 'startDate'>[], date: Date): boolean {
  const month = dayjs(date).format('YYYY-MM');
  const [first = '', last = ''] = [events[0], events.at(-1)].map((event) => event?.startDate);
  return first > last ? last.slice(0, 7) >= month : last.slice(0, 7) <= month;
}
