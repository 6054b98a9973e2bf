import { Component, computed, input } from '@angular/core';
import type { ChartSeries } from '../model/figures';
import { pairColours } from './chart-colours';
import { formatNumber } from './format-number';

export interface LabelledSeries extends ChartSeries {
  /** Told in place of the first value when its bar is pointed at. */
  label?: string;
}

/** Rows of things that are weighed against each other, such as offered and sought help: the parts of each row's whole. */
@Component({
  selector: 'zn-top-performing-group-chart',
  template: `
    @if (titles().length) {
      <p class="key">
        @for (title of titles(); track $index) {
          <span [style.--c]="colours()[$index]">{{ title }}</span>
        }
      </p>
    }
    @for (row of rows(); track $index) {
      <div class="bar">
        <span class="cut" dir="auto">{{ row.name }}</span>
        <b>{{ row.numbers }}</b>
        @for (part of row.parts; track $index) {
          <i [style.background]="colours()[$index]" [style.inline-size.%]="part.share" [title]="part.hint"></i>
        }
      </div>
    }
  `,
  host: { class: 'bars' },
})
export class TopPerformingGroupChartComponent {
  readonly dataSource = input.required<readonly LabelledSeries[]>();
  /** What the colours mean. */
  readonly titles = input<readonly string[]>([]);
  readonly colours = input<readonly string[]>(pairColours);
  /** The longest bar of all has the full width, not the whole of each row. */
  readonly isByLargest = input(false);

  protected readonly rows = computed(() => {
    const largest = Math.max(0, ...this.dataSource().flatMap(({ series }) => series.map(({ value }) => value ?? 0)));
    return this.dataSource().map(({ name, label, series }) => {
      const total = series.reduce((sum, { value }) => sum + (value ?? 0), 0);
      const whole = this.isByLargest() ? largest : total;
      const parts = series.map((part, index) => {
        const share = whole ? ((part.value ?? 0) / whole) * 100 : 0;
        const hint = `${part.name}: ${part.value}${this.isByLargest() ? '' : ` (${share.toFixed(2)}%)`}`;
        return { share, hint: (index === 0 && label) || hint };
      });
      return { name, parts, numbers: series.map(({ value }) => formatNumber(value ?? 0)).join(' : ') };
    });
  });
}
