import type { ChartSeries, YearOfGrowth } from '../model/figures';

/** What all points of a chart add up to. */
export const totalOf = (series: readonly ChartSeries[] | undefined): number | undefined =>
  series
    ?.flatMap(({ series: points }) => points)
    .reduce((sum, { value, extraValue }) => sum + (extraValue ?? value), 0);

/** Years side by side, a colour for each quarter. Where the first year begins late, its earlier quarters are empty. */
export function growthSeries(years: readonly YearOfGrowth[]): ChartSeries[] {
  return ['Q1', 'Q2', 'Q3', 'Q4'].map((name) => ({
    name,
    series: years.map(({ year, quartersData }) => ({
      name: String(year),
      value: quartersData.find(({ quarter }) => quarter === name)?.cumulativeNumberOfUsers ?? 0,
    })),
  }));
}
