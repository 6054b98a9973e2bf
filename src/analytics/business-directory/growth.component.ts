import { Component, computed, input, signal } from '@angular/core';
import { FormatNumberPipe } from '../charts/format-number.pipe';

let nextId = 0;

/** By how much a number has grown in the last days. */
@Component({
  selector: 'directory-growth',
  imports: [FormatNumberPipe],
  template: `
    <p class="line">
      <b [class]="growth() > 0 ? 'up' : 'down'">{{ growth() > 0 ? '▲' : '▼' }} {{ growth() | formatNumber }}%</b>
      <span class="soft">Growth in last</span>
    </p>
    <div aria-label="Growth in last" class="line" role="radiogroup">
      @for (option of options; track option) {
        <label class="check">
          <input type="radio" [checked]="option === days()" [name]="name" (change)="days.set(option)" />
          {{ option }} days
        </label>
      }
    </div>
  `,
  styles: `
    [role='radiogroup'] {
      column-gap: var(--s-5);
    }
  `,
})
export class GrowthComponent {
  /** In percent, by the number of days. */
  readonly byDays = input.required<Record<7 | 14 | 30, number>>();

  protected readonly name = `directory-growth-${nextId++}`;
  protected readonly options = [7, 14, 30] as const;
  protected readonly days = signal<7 | 14 | 30>(7);
  protected readonly growth = computed(() => this.byDays()[this.days()]);
}
