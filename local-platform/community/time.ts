const HOUR = 3_600_000;
const DAY = 24 * HOUR;

/** The moment so many days before the start of today's midnight, at the given time; answers carry it as ISO text. */
export function ago(days: number, hour = 9, minute = 0): Date {
  const date = new Date(Date.now() - days * DAY);
  date.setUTCHours(hour, minute, 0, 0);
  return date.getTime() > Date.now() ? new Date(Date.now() - 60_000 * (1 + (minute % 50))) : date;
}

export function inDays(days: number, hour = 18, minute = 0): Date {
  const date = new Date(Date.now() + days * DAY);
  date.setUTCHours(hour, minute, 0, 0);
  return date;
}

/** The clock on the wall at the place of an event: no zone, as the back end sends it. */
export const wallClock = (date: Date): string => date.toISOString().slice(0, 19);

export const dayText = (date: Date): string => date.toISOString().slice(0, 10);

/** Whether a day, such as "2026-05-04", has begun in one of the world's time zones. */
export const hasBegun = (day: string): boolean => day <= dayText(new Date(Date.now() + 14 * HOUR));

/** Whether it is over in all of them. */
export const isOver = (day: string): boolean => day < dayText(new Date(Date.now() - 12 * HOUR));
