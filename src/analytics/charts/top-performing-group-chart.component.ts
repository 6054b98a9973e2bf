import { Component, computed, input } from '@angular/core';
import type { ChartSeries } from '../model/figures';
import { pairColours } from './chart-colours';
import { formatNumber } from './format-number';

/** Rows of things that are weighed against each other, such as offered and sought help: the parts of each row's whole. */
@Component({
  selector: 'zn-top-performing-group-chart',
  template: `
    <p class="key">
      @for (title of titles(); track $index) {
        <span [style.--c]="colours()[$index]">{{ title }}</span>
      }
    </p>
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
  readonly dataSource = input.required<readonly ChartSeries[]>();
  /** What the colours mean. */
  readonly titles = input.required<readonly string[]>();
  readonly colours = input<readonly string[]>(pairColours);

  protected readonly rows = computed(() =>
    this.dataSource().map(({ name, series }) => {
      const total = series.reduce((sum, { value }) => sum + (value ?? 0), 0);
      const parts = series.map((part) => {
        const share = total ? ((part.value ?? 0) / total) * 100 : 0;
        return { share, hint: `${part.name}: ${part.value} (${share.toFixed(2)}%)` };
      });
      return { name, parts, numbers: series.map(({ value }) => formatNumber(value ?? 0)).join(' : ') };
    }),
  );
}
