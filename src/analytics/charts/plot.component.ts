import { Component, computed, input, signal } from '@angular/core';
import type { ChartSeries, NamedValue } from '../model/figures';
import { chartColours, colourAt } from './chart-colours';
import { injectChartSize } from './chart-size';
import { FormatNumberPipe } from './format-number.pipe';
import { NoFiguresComponent } from './no-figures.component';
import { onceLeft } from './once-left';
import { type PlotKind, plotShapes } from './plot-shapes';

/** Numbers over time or by year: lines or bars, with their values on pointing and as a table for screen readers. */
@Component({
  selector: 'zn-plot',
  imports: [FormatNumberPipe, NoFiguresComponent],
  templateUrl: './plot.component.html',
  styleUrl: './plot.component.scss',
})
export class PlotComponent {
  private readonly size = injectChartSize();

  readonly series = input.required<readonly ChartSeries[]>();
  readonly kind = input<PlotKind>('lines');
  /** What the chart shows, for screen readers. */
  readonly label = input.required<string>();
  readonly colours = input<readonly string[]>(chartColours);
  readonly height = input(270);
  /** Told with the values without being drawn, such as the minutes of calls. */
  readonly asides = input<readonly ChartSeries[]>([]);

  protected readonly colourAt = colourAt;
  protected readonly active = signal<number | null>(null);
  protected readonly hasValues = computed(() =>
    this.series().some(({ series: points }) => points.some(({ value }) => value)),
  );
  protected readonly width = computed(() => this.size().width);
  /** The side on which reading begins. */
  protected readonly start = computed(() => (this.size().isRtl ? this.size().width : 0));
  protected readonly shapes = computed(() =>
    plotShapes(this.series(), this.kind(), { ...this.size(), height: this.height() }),
  );
  protected readonly activeColumn = computed(() => this.shapes().columns[this.active() ?? -1]);

  protected asidesAt(column: string): NamedValue[] {
    return this.asides().map(({ name, series }) => ({
      name,
      value: series.find((point) => point.name === column)?.value ?? 0,
    }));
  }

  protected point({ offsetX }: PointerEvent): void {
    const { columns, step } = this.shapes();
    const index = columns.findIndex(({ centre }) => Math.abs(centre - offsetX) <= step / 2);
    this.active.set(index < 0 ? null : index);
  }

  protected leave(event: PointerEvent): void {
    onceLeft(event, () => this.active.set(null));
  }
}
