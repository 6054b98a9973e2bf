import type { DateRange } from '../../shared/date-range/date-range';

/** Days as the calendar names them, "YYYY-MM-DD", whatever the time zone. */
export interface ReportRange {
  from: string;
  to: string;
}

const two = (value: number): string => String(value).padStart(2, '0');
const textOf = (year: number, month: number, day: number): string => `${year}-${two(month)}-${two(day)}`;

/** From the same day so many months ago until today. A month that is too short ends earlier. */
export function lastMonths(months: number, today = new Date()): ReportRange {
  const [year, month, day] = [today.getFullYear(), today.getMonth(), today.getDate()];
  const first = new Date(year, month - months, 1);
  const lastDay = new Date(first.getFullYear(), first.getMonth() + 1, 0).getDate();
  return {
    from: textOf(first.getFullYear(), first.getMonth() + 1, Math.min(day, lastDay)),
    to: textOf(year, month + 1, day),
  };
}

export const rangeQuery = ({ from, to }: ReportRange): string => `?from=${from}&to=${to}`;

/** The kit's pickers hold a day as its midnight in UTC. */
export const toPicked = ({ from, to }: ReportRange): DateRange => ({
  startDate: new Date(from),
  endDate: new Date(to),
});

/** Nothing while a day is missing or wrong: the report then stays as it is. */
export function fromPicked({ startDate, endDate }: DateRange): ReportRange | null {
  const [from, to] = [startDate, endDate].map((day) => (day && !Number.isNaN(day.getTime()) ? day : null));
  return from && to ? { from: from.toISOString().slice(0, 10), to: to.toISOString().slice(0, 10) } : null;
}
