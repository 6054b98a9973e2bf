import { Component, computed, input } from '@angular/core';
import type { RankedValue, TopPerformingItem } from '../model/figures';
import { pairColours } from './chart-colours';
import { formatNumber } from './format-number';

interface Bar {
  text: string;
  hint: string;
  percentage: number;
}

/** A ranked list with a bar for each value, the largest first. */
@Component({
  selector: 'zn-top-performing-chart',
  template: `
    @if (legendTitles(); as titles) {
      <p class="key">
        @for (title of titles; track $index) {
          <span [style.--c]="colours[$index]">{{ title }}</span>
        }
      </p>
    }
    @for (row of rows(); track $index) {
      <div class="bar">
        <span class="line nowrap">
          @if (row.item.imageUrl; as url) {
            <img class="avatar s" alt="" [src]="url" />
          }
          <span class="cut" dir="auto" [title]="row.item.name">
            {{ row.item.name }}
            @if (row.item.info) {
              <br /><span class="small soft">{{ row.item.info }}</span>
            }
          </span>
        </span>
        <b>{{ row.bars[0]!.text }}</b>
        @for (bar of row.bars; track $index) {
          <i
            [style.background]="colours[$index]"
            [style.inline-size]="'max(5px, ' + bar.percentage + '%)'"
            [title]="bar.hint"
          ></i>
        }
        @if (row.bars[1]; as second) {
          <span class="small soft">{{ legendTitles()?.[1] }}</span>
          <b class="small">{{ second.text }}</b>
        }
      </div>
    }
  `,
  host: { class: 'bars' },
})
export class TopPerformingChartComponent {
  readonly dataSource = input.required<readonly TopPerformingItem[]>();
  readonly showPercentSymbol = input(false);
  /** What a bar is, and its second bar. */
  readonly legendTitles = input<readonly string[]>();

  protected readonly colours = pairColours;
  protected readonly rows = computed(() => {
    const items = this.dataSource();
    const largest = Math.max(0, ...items.map(({ value }) => value));
    return [...items]
      .sort((a, b) => b.value - a.value)
      .map((item) => ({
        item,
        bars: [item, ...(item.connectedItem ? [item.connectedItem] : [])].map((one) => this.barOf(one, largest)),
      }));
  });

  private barOf({ name, value, formattedValue, extraValue, maxValue }: RankedValue, largest: number): Bar {
    const whole = maxValue ?? largest;
    return {
      text: (formattedValue ?? formatNumber(value)) + (this.showPercentSymbol() ? '%' : ''),
      hint: `${name ? `${name}: ` : ''}${formatNumber(extraValue ?? value)}`,
      percentage: whole > 0 ? Math.min(100, Math.round((value / whole) * 100)) : 0,
    };
  }
}
