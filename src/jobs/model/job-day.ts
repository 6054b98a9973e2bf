import { DateHelper } from '../../core/dates/date-helper';

/**
 * The calendar day of a job's date, as pickers and labels hold days. Days are written as midnight in UTC: with a zone
 * they are read there too, or everybody west of it would see the day before.
 */
export function dayOf(date: string): Date {
  const hasZone = /T.*(Z|[+-]\d\d:?\d\d)$/i.test(date);
  const [year, month, day] = (hasZone ? new Date(date).toISOString() : date).slice(0, 10).split('-').map(Number);
  return new Date(year!, month! - 1, day);
}

export const writtenDay = (day: Date): string => DateHelper.toUtcDate(day)!.toISOString();
