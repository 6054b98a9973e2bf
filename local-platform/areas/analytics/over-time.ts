/*
 * Holds the arithmetic that the analytics reports share: periods, counts over time, percentages,
 * growth by quarter and counts by country. Days are handled as YYYY-MM-DD text, whose alphabetical
 * order is also the order in time, so periods can be compared as strings. Dates are stepped in
 * UTC, which keeps the length of a day the same throughout.
 */
import type { ChartPoint, CountryUserCount, NamedValue, YearOfGrowth } from '../../../src/analytics/model/figures.ts';
import { countMembers } from '../../community/find-members.ts';
import type { Person } from '../../community/person.ts';
import { ago, dayText } from '../../community/time.ts';

export interface Period {
  /** YYYY-MM-DD, both days included. */
  from: string;
  to: string;
}

/** What a report asks for; half a year without a question. */
export const periodOf = ({ from, to }: Record<string, string | undefined>): Period => ({
  from: from ?? dayText(ago(182)),
  to: to ?? dayText(new Date()),
});

/**
 * A string must begin with its date, as ISO times do; only the first ten characters count. A
 * missing date is in no period.
 */
export const isWithin = ({ from, to }: Period, date: Date | string | null): boolean => {
  const day = date && (typeof date === 'string' ? date.slice(0, 10) : dayText(date));
  return Boolean(day && day >= from && day <= to);
};

const monthName = new Intl.DateTimeFormat('en-GB', { month: 'short', year: 'numeric', timeZone: 'UTC' });
/**
 * The distance between first and last day, not the number of points. From 1 January to 1 February
 * is 31, which still gives 32 daily points; one day more gives two months.
 */
const DAYS_BY_DAY = 31;

/** Counts by month, in short periods by day; nothing is left out in between. */
export function overTime(period: Period, entries: readonly { day: string; value: number }[]): ChartPoint[] {
  const [start, end] = [new Date(period.from), new Date(period.to)];
  const isByDay = (end.getTime() - start.getTime()) / 86_400_000 <= DAYS_BY_DAY;
  const nameOf = (day: string): string => (isByDay ? day : monthName.format(new Date(day)));
  const sums = new Map<string, { date: string; value: number }>();
  // Creates all points with 0 first, so that empty days and months show up and the map keeps them
  // in order. The loop moves a copy of the start.
  for (const date = new Date(start); date <= end; date.setUTCDate(date.getUTCDate() + 1)) {
    const day = dayText(date);
    // The first day seen gives the point its date. In a period from 15 January, the point for that
    // month is dated the 15th.
    sums.set(nameOf(day), sums.get(nameOf(day)) ?? { date: day, value: 0 });
  }
  for (const { day, value } of entries.filter((entry) => isWithin(period, entry.day))) {
    // The point must exist: entries outside the period are filtered out, and the loop above has
    // named each day within it.
    sums.get(nameOf(day))!.value += value;
  }
  return [...sums].map(([name, sum]) => ({ name, ...sum, extraValue: null }));
}

/** In percent, with one digit behind the point. */
export const shareOf = (part: number, whole: number): number => (whole ? Math.round((part / whole) * 1000) / 10 : 0);

/** How many there were at the end of each quarter, from the first one on. */
export function growthOf(dates: readonly Date[]): YearOfGrowth[] {
  // Sorted so that the first date decides where the growth begins. Without dates it begins now,
  // which gives a single quarter with 0.
  const sorted = dates.map((date) => date.getTime()).sort((a, b) => a - b);
  const now = new Date();
  const years: YearOfGrowth[] = [];
  const first = new Date(sorted[0] ?? now);
  // The first day of the quarter: May is month 4, which rounds down to 3, so the count starts on 1
  // April.
  const date = new Date(Date.UTC(first.getUTCFullYear(), Math.floor(first.getUTCMonth() / 3) * 3, 1));
  for (; date <= now; date.setUTCMonth(date.getUTCMonth() + 3)) {
    // The first moment after the quarter, hence the strict comparison below. For the fourth
    // quarter the month is 12, which Date.UTC carries over to January of the next year.
    const end = Date.UTC(date.getUTCFullYear(), date.getUTCMonth() + 3, 1);
    // Opens a new year when the quarter belongs to one that is not last in the list. This works
    // because quarters come in order.
    if (years.at(-1)?.year !== date.getUTCFullYear()) {
      years.push({ year: date.getUTCFullYear(), quartersData: [] });
    }
    years.at(-1)!.quartersData.push({
      quarter: `Q${date.getUTCMonth() / 3 + 1}`,
      cumulativeNumberOfUsers: sorted.filter((time) => time < end).length,
    });
  }
  return years;
}

/**
 * People without a country are left out, so the sum can be smaller than the number of people.
 */
export const byCountry = (people: readonly Person[]): CountryUserCount[] =>
  [...countMembers(people, ({ country }) => (country ? [country] : []))].map(([country, numberOfUsers]) => ({
    country,
    numberOfUsers,
  }));

/** The most frequent kinds. */
export const topOf = (
  people: readonly Person[],
  kindsOf: (person: Person) => readonly string[],
  most = 10,
): NamedValue[] => [...countMembers(people, kindsOf)].slice(0, most).map(([name, value]) => ({ name, value }));
