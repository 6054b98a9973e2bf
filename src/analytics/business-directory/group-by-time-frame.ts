import type { ChartPoint, ChartSeries } from '../model/figures';

export type TimeFrame = 'month' | 'quarter' | 'year';

/** Points of one month, quarter or year added up, for all businesses or for one. */
export function groupByTimeFrame(
  lines: readonly { name: string; series: readonly (ChartPoint & { groupId?: string })[] }[] | undefined,
  timeFrame: TimeFrame,
  businessId?: number,
): ChartSeries[] {
  return (lines ?? []).map(({ name, series }) => {
    const sums = new Map<string, ChartPoint>();
    for (const point of series) {
      if (businessId === undefined || point.groupId === String(businessId)) {
        const key = keyOf(point, timeFrame);
        const { value, date } = sums.get(key) ?? { value: 0, date: point.date };
        sums.set(key, { name: key, value: value + point.value, date });
      }
    }
    return { name, series: [...sums.values()] };
  });
}

/** The day counts as it is written, whatever the time zone. */
function keyOf({ name, date = '' }: ChartPoint, timeFrame: TimeFrame): string {
  const year = date.slice(0, 4);
  switch (timeFrame) {
    case 'month':
      return name;
    case 'quarter':
      return `Q${Math.ceil(Number(date.slice(5, 7)) / 3)}-${year}`;
    case 'year':
      return year;
  }
}
