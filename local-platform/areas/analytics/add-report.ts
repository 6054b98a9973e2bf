import type { ChartSeries, CountryUserCount, NamedValue, YearOfGrowth } from '../../../src/analytics/model/figures.ts';
import { sendMail } from '../../outside/mail/mail.ts';
import { bare } from '../../server/answers.ts';
import { csv } from '../../server/csv.ts';
import type { Call, Methods } from '../../server/feature.ts';

export interface ReportOptions {
  /** Where the file stands, if not below the address of the figures. */
  csvPath?: string;
  /** The file comes by mail. */
  isMailed?: boolean;
  /** Headings of the file, by the fields below them. */
  columns?: Columns;
}

export type Columns = Record<string, string>;

/** Declares the figures of a report, which come without an envelope, and the same figures as a file. */
export function addReport(
  { get }: Methods,
  path: string,
  figures: (call: Call) => unknown,
  { csvPath = `${path}/csv`, isMailed, columns }: ReportOptions = {},
): void {
  get(path, (call) => bare(figures(call)));
  get(csvPath, (call) => {
    const found = figures(call);
    const file = csv(`${path.split('/').at(-1)}.csv`, columns ? tableOf(found as object[], columns) : rowsOf(found));
    if (!isMailed) {
      return file;
    }
    sendMail(call.me, 'Your report', `<pre>${String(file.value)}</pre>`);
    return bare({});
  });
}

type Row = (string | number)[];

/** Records as a table with headings. */
export const tableOf = (records: readonly object[], columns: Columns): Row[] => [
  Object.values(columns),
  ...(records as Record<string, string | number>[]).map((record) =>
    Object.keys(columns).map((field) => record[field]!),
  ),
];

/** Whatever the figures of a report are made of, as a table. */
export function rowsOf(figures: unknown): Row[] {
  if (!Array.isArray(figures)) {
    return Object.entries(figures as Record<string, string | number>).map(([name, value]) => [name, value]);
  }
  const list = figures as (
    ChartSeries | NamedValue | CountryUserCount | YearOfGrowth | Record<string, string | number>
  )[];
  return list.flatMap((entry): Row[] => {
    if ('series' in entry) {
      return (entry as ChartSeries).series.map(({ name, value }) => [entry.name, name, value]);
    }
    if ('quartersData' in entry) {
      const { year, quartersData } = entry as YearOfGrowth;
      return quartersData.map(({ quarter, cumulativeNumberOfUsers }) => [year, quarter, cumulativeNumberOfUsers]);
    }
    return [Object.values(entry).filter((value) => typeof value !== 'object') as Row];
  });
}
