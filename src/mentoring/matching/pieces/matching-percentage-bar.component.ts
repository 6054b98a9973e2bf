import { Component, input } from '@angular/core';
import { TranslatePipe } from '../../../shared/pipes/translate.pipe';

/** How well two people fit. The figure and its bar grow from zero when they come into view. */
@Component({
  selector: 'matching-percentage-bar',
  imports: [TranslatePipe],
  template: `
    <b aria-hidden="true"></b>
    <span
      class="progress"
      role="progressbar"
      aria-valuemax="100"
      aria-valuemin="0"
      [attr.aria-label]="'match' | translate"
      [attr.aria-valuenow]="percentage()"
    >
      <i></i>
    </span>
  `,
  styles: `
    @property --percentage {
      syntax: '<integer>';
      inherits: true;
      initial-value: 0;
    }

    :host {
      display: grid;
      gap: 6px;
      min-inline-size: 112px;
      font: var(--t-small);
      text-align: center;
      animation: grow var(--slow) var(--ease);
    }

    :host(.flat) {
      display: flex;
      align-items: center;
      gap: var(--s-2);
    }

    b {
      font: var(--t-3);
      font-variant-numeric: tabular-nums;
    }

    b::before {
      counter-reset: percentage var(--percentage);
      content: counter(percentage) '%';
    }

    .progress {
      display: block;
      flex: 1;
    }

    .progress > i {
      inline-size: calc(var(--percentage) * 1%);
    }

    @keyframes grow {
      from {
        --percentage: 0;
      }
    }
  `,
  host: { '[style.--percentage]': 'percentage()' },
})
export class MatchingPercentageBarComponent {
  /** A whole number: a back end may send a fraction, which the style would refuse. */
  readonly percentage = input.required<number, number>({ transform: Math.round });
}
