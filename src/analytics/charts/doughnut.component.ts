/*
 * Turns named values into slices of a ring and a list that share colours and order. The total
 * decides first: if it is 0, the placeholder is shown and the slices are never read, so no share
 * is divided by zero. The list carries the names and numbers for screen readers, from which the
 * drawing is hidden.
 */
import { Component, computed, input } from '@angular/core';
import { arc, pie } from 'd3-shape';
import type { NamedValue } from '../model/figures';
import { chartColours, colourAt } from './chart-colours';
import { formatNumber } from './format-number';
import { NoFiguresComponent } from './no-figures.component';

/**
 * Has to match the viewBox of the template, which reaches from -100 to 100 both ways.
 */
const RADIUS = 100;

/** Parts of a whole: a ring, with its parts in words beside it. */
@Component({
  selector: 'zn-doughnut',
  imports: [NoFiguresComponent],
  template: `
    @if (!total()) {
      <zn-no-figures />
    } @else {
      <svg class="chart" aria-hidden="true" viewBox="-100 -100 200 200">
        @for (slice of slices(); track $index) {
          <path [attr.d]="slice.path" [style.fill]="slice.colour" />
        }
      </svg>
      <ul class="key plain">
        @for (slice of slices(); track $index) {
          <li>
            <span [style.--c]="slice.colour">{{ slice.name }}: {{ slice.value }} ({{ slice.share }})</span>
          </li>
        }
      </ul>
    }
  `,
  styles: `
    :host {
      display: grid;
      gap: var(--s-4);
      justify-items: center;
    }
    .chart {
      max-inline-size: 220px;
    }
  `,
})
export class DoughnutComponent {
  readonly parts = input.required<readonly NamedValue[]>();
  readonly colours = input<readonly string[]>(chartColours);

  protected readonly total = computed(() => this.parts().reduce((sum, { value }) => sum + value, 0));
  /**
   * Shares are rounded one by one and need not add up to 100: three equal parts show 33% each.
   * Colours start again when there are more parts than colours.
   */
  protected readonly slices = computed(() => {
    const total = this.total();
    const draw = arc<{ startAngle: number; endAngle: number }>()
      .innerRadius(RADIUS * 0.6)
      .outerRadius(RADIUS);
    // Without the null, d3 would lay the slices out by size, and the ring would no longer follow
    // the order of the list.
    return pie<NamedValue>()
      .sort(null)
      .value(({ value }) => value)([...this.parts()])
      .map(({ data, startAngle, endAngle }, index) => ({
        name: data.name,
        value: formatNumber(data.value),
        share: `${Math.round((data.value / total) * 100)}%`,
        colour: colourAt(this.colours(), index),
        path: draw({ startAngle, endAngle }) ?? '',
      }));
  });
}
