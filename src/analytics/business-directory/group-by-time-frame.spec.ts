/*
 * Checks groupByTimeFrame against one line of four points that cross a quarter, a year and a
 * business. The first two points share a quarter but not a business, so the expected sums show
 * both the grouping and the filter.
 */
import { groupByTimeFrame, type TimeFrame } from './group-by-time-frame';

const point = (name: string, date: string, value: number, groupId = '7') => ({ name, date, value, groupId });
const lines = [
  {
    name: 'Views',
    series: [
      point('Jan 2023', '2023-01-01', 5),
      point('Feb 2023', '2023-02-15T00:00:00', 3, '8'),
      point('Apr 2023', '2023-04-15', 2),
      point('Jan 2024', '2024-01-01', 1),
    ],
  },
];

// For quarters, January's 5 and February's 3 make 8; for business 7, February drops out instead of
// showing 0. A business without points still keeps its line, with an empty series.
it.each<[TimeFrame, number | undefined, [string, number][]]>([
  [
    'month',
    7,
    [
      ['Jan 2023', 5],
      ['Apr 2023', 2],
      ['Jan 2024', 1],
    ],
  ],
  [
    'quarter',
    undefined,
    [
      ['Q1-2023', 8],
      ['Q2-2023', 2],
      ['Q1-2024', 1],
    ],
  ],
  [
    'year',
    undefined,
    [
      ['2023', 10],
      ['2024', 1],
    ],
  ],
  ['year', 9, []],
])('adds up each %s of business %s', (timeFrame, businessId, expected) => {
  const [line] = groupByTimeFrame(lines, timeFrame, businessId);
  expect(line!.series.map(({ name, value }) => [name, value])).toEqual(expected);
});
