const DAY = 86_400_000;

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
