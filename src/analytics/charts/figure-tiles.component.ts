/*
 * Shows a row of formatted numbers with their names, in the order given.
 */
import { Component, input } from '@angular/core';
import { FormatNumberPipe } from './format-number.pipe';

/** Several numbers side by side, each with what it counts. */
@Component({
  selector: 'analytics-tiles',
  imports: [FormatNumberPipe],
  template: `
    @for (figure of figures(); track figure.name) {
      <p class="stat">
        <b>{{ figure.value | formatNumber }}</b>
        <span class="small soft">{{ figure.name }}</span>
      </p>
    }
  `,
  host: { class: 'stats' },
})
export class FigureTilesComponent {
  /**
   * Names have to differ, since the template tracks the tiles by them. An empty list shows no
   * tiles.
   */
  readonly figures = input.required<readonly { name: string; value: number }[]>();
}
