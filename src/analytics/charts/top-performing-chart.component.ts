import { Component, computed, input } from '@angular/core';
import { AvatarComponent } from '../../shared/people/avatar.component';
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
  imports: [AvatarComponent],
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
          @if (row.item.imageUrl !== undefined) {
            <zn-avatar alt="" class="s" [imgSrc]="row.item.imageUrl" />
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
  /** How far the bar reaches stands behind the value. */
  readonly showPercentageValue = input(false);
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
    const percentage = whole > 0 ? Math.min(100, Math.round((value / whole) * 100)) : 0;
    return {
      text:
        (formattedValue ?? formatNumber(value)) +
        (this.showPercentSymbol() ? '%' : '') +
        (this.showPercentageValue() ? ` (${percentage}%)` : ''),
      hint: `${name ? `${name}: ` : ''}${formatNumber(extraValue ?? value)}`,
      percentage,
    };
  }
}
