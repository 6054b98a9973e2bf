import type { ChartSeries, YearOfGrowth } from '../model/figures';

/** What all points of a chart add up to. */
export const totalOf = (series: readonly ChartSeries[] | undefined): number | undefined =>
  series
    ?.flatMap(({ series: points }) => points)
    .reduce((sum, { value, extraValue }) => sum + (extraValue ?? value), 0);

/**
 * Years side by side, a colour for each quarter. Where the first year begins late, its earlier quarters are empty; those
 * that have not come yet are left out.
 */
export function growthSeries(years: readonly YearOfGrowth[]): ChartSeries[] {
  const first = years[0]?.quartersData[0]?.quarter ?? '';
  return ['Q1', 'Q2', 'Q3', 'Q4'].map((name) => ({
    name,
    series: years.flatMap(({ year, quartersData }, index) => {
      const known = quartersData.find(({ quarter }) => quarter === name)?.cumulativeNumberOfUsers;
      const value = known ?? (index === 0 && name < first ? 0 : null);
      return value === null ? [] : { name: String(year), value };
    }),
  }));
}
