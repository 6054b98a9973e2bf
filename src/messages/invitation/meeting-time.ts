import { dayjs } from '../../core/dates/dayjs';

/** A day and a time of day as clocks in a zone show them: the instant has the offset of that very day. */
export function meetingTime(day: Date, time: Date, zone: string): { calendar: string; file: string } {
  const wallClock = `${dayjs(day).format('YYYY-MM-DD')}T${dayjs(time).format('HH:mm')}:00`;
  const calendar = `${wallClock}${dayjs.tz(wallClock, zone).format('Z')}`;
  return { calendar, file: new Date(calendar).toISOString().replace(/[-:]|\.\d+/g, '') };
}

/** The next full hour and the one after it, which may belong to tomorrow. */
export function nextHours(now: Date): [start: Date, end: Date] {
  const start = dayjs(now).startOf('hour').add(1, 'hour');
  return [start.toDate(), start.add(1, 'hour').toDate()];
}
