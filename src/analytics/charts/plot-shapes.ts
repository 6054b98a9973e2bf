import { max, ticks } from 'd3-array';
import { line } from 'd3-shape';
import type { ChartSeries } from '../model/figures';

export type PlotKind = 'lines' | 'grouped' | 'stacked';

export interface PlotBox {
  width: number;
  height: number;
  isRtl: boolean;
}

/** A place on the x axis, with what stands there. */
export interface PlotColumn {
  name: string;
  centre: number;
  /** Names would run into each other if all were written. */
  isNamed: boolean;
  /** Nothing for a bar that is missing beside others. */
  values: { name: string; value: number | null }[];
}

interface Shape {
  seriesIndex: number;
  path: string;
}

interface Line extends Shape {
  /** Marked: of a line with one point there is nothing else to see. */
  end: [x: number, y: number];
}

export interface PlotShapes {
  columns: PlotColumn[];
  /** Space that each column has. */
  step: number;
  rules: { y: number; value: number }[];
  lines: Line[];
  bars: Shape[];
  baseline: number;
}

const TOP = 12;
const BOTTOM = 28;
const LETTER = 7;

/** Works out where everything stands. Time runs in the direction of reading. */
export function plotShapes(
  series: readonly ChartSeries[],
  kind: PlotKind,
  { width, height, isRtl }: PlotBox,
): PlotShapes {
  const names = columnNames(series);
  const valueAt = (one: ChartSeries, name: string): number =>
    one.series.find((point) => point.name === name)?.value ?? 0;
  const isTold = (one: ChartSeries, name: string): boolean =>
    kind !== 'grouped' || one.series.some((point) => point.name === name);
  const columnsOfValues = names.map((name) => series.map((one) => valueAt(one, name)));
  const highest =
    max(columnsOfValues, (values) =>
      kind === 'stacked' ? values.reduce((sum, value) => sum + value, 0) : (max(values) ?? 0),
    ) ?? 0;
  const marks = ticks(0, highest || 1, 4).filter((value) => Number.isInteger(value) || highest < 1);
  const top = Math.max(highest, marks.at(-1) ?? 1);
  const baseline = height - BOTTOM;
  const yOf = (value: number): number => baseline - (value / top) * (baseline - TOP);
  const side = 12 + LETTER * Math.max(...marks.map((value) => String(value).length + (value > 999 ? 1 : 0)));
  const step = (width - side) / Math.max(names.length, 1);
  const xOf = (offset: number): number => (isRtl ? width - offset : offset);
  const centreOf = (index: number): number => xOf(side + step * (index + 0.5));
  const longest = Math.max(...names.map(({ length }) => length), 1) * LETTER + 10;
  const every = Math.max(1, Math.ceil(longest / step));
  // A name may reach into the padding of its card, not beyond.
  const hasRoom = ({ length }: string, centre: number): boolean =>
    Math.min(centre, width - centre) >= (length * LETTER) / 2 - 16;

  const bar = (x: number, barWidth: number, from: number, to: number): string =>
    `M${x - barWidth / 2} ${from}V${to}H${x + barWidth / 2}V${from}Z`;
  const bars = (): Shape[] =>
    names.flatMap((_, column) => {
      const breadth = Math.min(step * 0.72, kind === 'stacked' ? 40 : 26 * series.length);
      let below = 0;
      return columnsOfValues[column]!.map((value, seriesIndex) => {
        if (kind === 'stacked') {
          const from = yOf(below);
          below += value;
          return { seriesIndex, path: bar(centreOf(column), breadth, from, yOf(below)) };
        }
        const each = breadth / series.length;
        const shift = (seriesIndex - (series.length - 1) / 2) * each * (isRtl ? -1 : 1);
        return { seriesIndex, path: bar(centreOf(column) + shift, each - 1, baseline, yOf(value)) };
      });
    });

  return {
    step,
    baseline,
    rules: marks.map((value) => ({ value, y: yOf(value) })),
    columns: names.map((name, index) => ({
      name,
      centre: centreOf(index),
      isNamed: index % every === 0 && hasRoom(name, centreOf(index)),
      values: series.map((one, seriesIndex) => ({
        name: one.name,
        value: isTold(one, name) ? columnsOfValues[index]![seriesIndex]! : null,
      })),
    })),
    lines:
      kind === 'lines'
        ? series.map((one, seriesIndex) => {
            const points = names.map((name, index): Line['end'] => [centreOf(index), yOf(valueAt(one, name))]);
            return { seriesIndex, path: line()(points) ?? '', end: points.at(-1) ?? [0, 0] };
          })
        : [],
    bars: kind === 'lines' ? [] : bars(),
  };
}

/** What stands on the x axis: points by their days, or what one series leaves out between its neighbours in another. */
function columnNames(series: readonly ChartSeries[]): string[] {
  const points = series.flatMap((one) => one.series);
  if (points.every(({ date }) => date)) {
    points.sort((one, other) => one.date!.localeCompare(other.date!));
    return [...new Set(points.map(({ name }) => name))];
  }
  const names: string[] = [];
  let rest = series.map((one) => one.series.map(({ name }) => name));
  while (rest.some(({ length }) => length)) {
    const next = rest.flatMap(([first]) => first ?? []);
    // Where series contradict each other, the first one has its way.
    const name = next.find((one) => rest.every((others) => others.indexOf(one) < 1)) ?? next[0]!;
    names.push(name);
    rest = rest.map((others) => others.filter((one) => one !== name));
  }
  return names;
}
