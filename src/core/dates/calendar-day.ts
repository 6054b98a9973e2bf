import { DateHelper } from './date-helper';

/** Whether a date brings its zone, as "2025-03-03T00:00:00Z" does. */
export const hasZone = (date: string): boolean => /T.*(Z|[+-]\d\d:?\d\d)$/i.test(date);

/** Whether a text is one that `dayOf` reads: "2025-03-03", with or without a time. */
export const beginsWithDay = (text: string): boolean => /^\d{4}-\d\d-\d\d/.test(text);

/**
 * The calendar day of a date, as pickers and labels hold days. Days are written as midnight in UTC: with a zone they are
 * read there too, or everybody west of it would see the day before.
 */
export function dayOf(date: string): Date {
  const [year, month, day] = (hasZone(date) ? new Date(date).toISOString() : date).slice(0, 10).split('-').map(Number);
  return new Date(year!, month! - 1, day);
}

export const writtenDay = (day: Date): string => DateHelper.toUtcDate(day)!.toISOString();
