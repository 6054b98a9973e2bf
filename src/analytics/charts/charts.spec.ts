/*
 * Pins down how reports total, order and scale their points, mostly through the shapes that
 * plotShapes returns and once through a rendered ranking. Most cases compare column names, values
 * or the highest rule instead of drawn paths, so the look of a chart may change without breaking
 * them.
 */
import { TestBed } from '@angular/core/testing';
import { plotShapes } from './plot-shapes';
import { TopPerformingChartComponent } from './top-performing-chart.component';
import { growthSeries, totalOf } from './totals';

/**
 * Points made here have no dates, so their columns are ordered by merging the names of all series.
 */
const series = (name: string, ...values: [string, number][]) => ({
  name,
  series: values.map(([month, value]) => ({ name: month, value })),
});

describe('the charts of reports', () => {
  // An extra value replaces the value unless it is null, and 0 counts as one: 3 + 2 + 0 makes 5.
  it('count a point by what stands for it', () => {
    const points = [
      { name: 'Jan', value: 3, extraValue: null },
      { name: 'Feb', value: 5, extraValue: 2 },
      { name: 'Mar', value: 4, extraValue: 0 },
    ];
    expect(totalOf([{ name: 'New', series: points }])).toBe(5);
  });

  it('leave quarters empty before the platform began, and say nothing of those to come', () => {
    const years = [
      { year: 2024, quartersData: [{ quarter: 'Q4', cumulativeNumberOfUsers: 7 }] },
      { year: 2025, quartersData: [{ quarter: 'Q1', cumulativeNumberOfUsers: 9 }] },
    ];
    // In grouped charts plotShapes gives null where a series has no point of that name. The zeros
    // of 2024 must therefore be points of their own, and the quarters after the last known one
    // must be left out.
    const { columns } = plotShapes(growthSeries(years), 'grouped', { width: 400, height: 270, isRtl: false });
    expect(columns.map(({ name, values }) => [name, ...values.map(({ value }) => value)])).toEqual([
      ['2024', 0, 0, 0, 7],
      ['2025', 9, null, null, null],
    ]);
  });

  it('put every series at the same month, in the direction of reading', () => {
    const both = [series('Posts', ['Jan', 2], ['Feb', 4]), series('Likes', ['Feb', 8])];
    const box = { width: 400, height: 270, isRtl: false };
    const { columns, rules } = plotShapes(both, 'lines', box);
    expect(columns.map(({ name, values }) => [name, ...values.map(({ value }) => value)])).toEqual([
      ['Jan', 2, 0],
      ['Feb', 4, 8],
    ]);
    // The largest single value sets the scale here; lines are not added up.
    expect(rules.at(-1)?.value).toBe(8);
    const mirrored = plotShapes(both, 'lines', { ...box, isRtl: true });
    // With a width of 400, January stands at 114.25 from the left, and mirrored at 285.75.
    expect(mirrored.columns[0]!.centre).toBe(400 - columns[0]!.centre);
  });

  // A name comes next once no series has another name before it. In the third case April has to
  // wait, because the last series puts March first. In the fourth neither month qualifies, so the
  // first series decides.
  it.each([
    [
      'between its neighbours',
      [
        ['Jan', 'Mar'],
        ['Jan', 'Feb', 'Mar'],
      ],
      'Jan Feb Mar',
    ],
    [
      'before the others',
      [
        ['Feb', 'Mar'],
        ['Jan', 'Feb'],
      ],
      'Jan Feb Mar',
    ],
    [
      'by what a third one knows',
      [
        ['Jan', 'Apr'],
        ['Jan', 'Mar'],
        ['Mar', 'Apr'],
      ],
      'Jan Mar Apr',
    ],
    [
      'somewhere, if two contradict each other',
      [
        ['Jan', 'Feb'],
        ['Feb', 'Jan'],
      ],
      'Jan Feb',
    ],
  ])('put a month that a series lacks %s', (_, months, expected) => {
    const lines = months.map((names) => series('Line', ...names.map((name): [string, number] => [name, 1])));
    const { columns } = plotShapes(lines, 'lines', { width: 400, height: 270, isRtl: false });
    expect(columns.map(({ name }) => name).join(' ')).toBe(expected);
  });

  // Dates on all points override the order of the series, which would give Mar, Dec, Jan. Written
  // year first, they sort correctly as text.
  it('put months by their days, if they have any', () => {
    const line = (name: string, date: string) => ({ name, series: [{ name, date, value: 1 }] });
    const lines = [line('Mar', '2024-03-01'), line('Dec', '2023-12-01'), line('Jan', '2024-01-01')];
    const { columns } = plotShapes(lines, 'lines', { width: 400, height: 270, isRtl: false });
    expect(columns.map(({ name }) => name)).toEqual(['Dec', 'Jan', 'Mar']);
  });

  it('stack bars on each other, and draw an empty report without a fault', () => {
    const box = { width: 400, height: 270, isRtl: false };
    const both = [series('Open', ['Jan', 2]), series('Done', ['Jan', 6])];
    // Stacked values share one bar, so the scale has to reach 2 + 6.
    expect(plotShapes(both, 'stacked', box).rules.at(-1)?.value).toBe(8);
    // With nothing but zeros the scale falls back to a top of 1, which avoids dividing zero by
    // zero.
    expect(plotShapes([series('None', ['Jan', 0])], 'grouped', box).bars[0]!.path).not.toContain('NaN');
    expect(plotShapes([], 'lines', box).columns).toEqual([]);
  });

  // The connected item stays right behind Rowing, though its 5 is less than the 10 of Chess: only
  // the main items are ranked. A formatted value appears in the text, while the title keeps the
  // plain number.
  it('rank by value, with bars of the largest or of their own whole', () => {
    const fixture = TestBed.createComponent(TopPerformingChartComponent);
    fixture.componentRef.setInput('dataSource', [
      { name: 'Choir', value: 5 },
      { name: 'Rowing', value: 20, connectedItem: { name: 'On time', value: 5 } },
      { name: 'Chess', value: 10, maxValue: 40, formattedValue: '10 min' },
    ]);
    fixture.detectChanges();
    const page = fixture.nativeElement as HTMLElement;
    const bars = [...page.querySelectorAll<HTMLElement>('i')].map((bar) => bar.title);
    expect(bars).toEqual(['Rowing: 20', 'On time: 5', 'Chess: 10', 'Choir: 5']);
    expect(page.textContent).toContain('10 min');
  });
});
