/*
 * Draws each step as a bar whose length is relative to the largest value, with the number and, if
 * given, the share above it. The share is only printed; it has no influence on the bar.
 */
import { Component, computed, input } from '@angular/core';
import type { NamedValue } from '../model/figures';
import { FormatNumberPipe } from './format-number.pipe';

export interface FunnelStep extends NamedValue {
  /** In percent, as the back end works it out. */
  share?: number;
}

/** How many get how far, from the first step to the last. */
@Component({
  selector: 'zn-funnel',
  imports: [FormatNumberPipe],
  template: `
    <ol>
      @for (step of steps(); track step.name) {
        <li>
          <span dir="auto">{{ step.name }}</span>
          <span>
            <b>{{ step.value | formatNumber }}</b>
            @if (step.share !== undefined) {
              <span class="soft"> ({{ step.share }}%)</span>
            }
          </span>
          <i [style.inline-size.%]="(step.value / highest()) * 100"></i>
        </li>
      }
    </ol>
  `,
  styles: `
    ol {
      display: grid;
      gap: var(--s-4);
    }
    li {
      display: grid;
      grid-template-columns: minmax(0, 1fr) auto;
      gap: var(--s-1) var(--s-3);
      font-variant-numeric: tabular-nums;
    }
    i {
      grid-column: 1 / -1;
      min-inline-size: 4px;
      max-inline-size: 100%;
      block-size: 28px;
      border-radius: var(--r-s);
      background: var(--chart-1);
    }
  `,
})
export class FunnelComponent {
  /**
   * Shown in the order given and tracked by name, so names must be unique.
   */
  readonly steps = input.required<readonly FunnelStep[]>();

  /**
   * Values of 200 and 50 give bars of 100% and 25%. The 1 keeps the division valid when all values
   * are 0 or there are no steps.
   */
  protected readonly highest = computed(() => Math.max(1, ...this.steps().map(({ value }) => value)));
}
