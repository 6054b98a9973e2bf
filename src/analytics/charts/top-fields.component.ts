import { Component, input } from '@angular/core';
import type { ChartSeries } from '../model/figures';
import { FormatNumberPipe } from './format-number.pipe';

/** The most frequent answers to some fields of the profile, side by side. */
@Component({
  selector: 'zn-top-fields',
  imports: [FormatNumberPipe],
  template: `
    @for (field of dataSource(); track field.name) {
      <section>
        <h3 dir="auto">{{ field.name }}</h3>
        <dl class="facts">
          @for (entry of field.series; track entry.name) {
            <div class="line far nowrap">
              <dt class="cut" dir="auto">{{ entry.name }}</dt>
              <dd>{{ entry.value | formatNumber }}</dd>
            </div>
          }
        </dl>
      </section>
    }
  `,
  styles: `
    h3 {
      margin-block-end: var(--s-2);
    }
    .facts {
      gap: var(--s-1);
    }
  `,
  host: { class: 'grid' },
})
export class TopFieldsComponent {
  readonly dataSource = input.required<readonly ChartSeries[]>();
}
