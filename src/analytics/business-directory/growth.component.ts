/*
 * Shows one of three growth figures, the one for the period chosen beside it. The choice writes to
 * a signal, from which the figure, its arrow and its colour follow.
 */
import { Component, computed, input, signal } from '@angular/core';
import { FormatNumberPipe } from '../charts/format-number.pipe';
import { ChoiceComponent } from '../report/choice.component';

/** By how much a number has grown in the last days. */
@Component({
  selector: 'directory-growth',
  imports: [ChoiceComponent, FormatNumberPipe],
  template: `
    <b [class]="growth() > 0 ? 'up' : 'down'">{{ growth() > 0 ? '▲' : '▼' }} {{ growth() | formatNumber }}%</b>
    <span class="soft">in the last</span>
    <analytics-choice label="Growth in the last" [options]="options" [(chosen)]="period" />
  `,
  host: { class: 'line' },
})
export class GrowthComponent {
  /** In percent, by the number of days. */
  readonly byDays = input.required<Record<7 | 14 | 30, number>>();

  protected readonly options = ([7, 14, 30] as const).map((days) => ({ title: `${days} days`, days }));
  /**
   * Starts with 7 days. It reads the options, so it has to be declared after them.
   */
  protected readonly period = signal(this.options[0]!);
  /**
   * The chosen number of days is itself the key: choosing "14 days" shows byDays()[14].
   */
  protected readonly growth = computed(() => this.byDays()[this.period().days]);
}
