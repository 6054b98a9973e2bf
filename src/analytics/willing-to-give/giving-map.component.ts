import { Component, computed, signal } from '@angular/core';
import { TopFieldsComponent } from '../charts/top-fields.component';
import { WorldMapComponent } from '../map/world-map.component';
import type { CountryUserCount } from '../model/figures';
import { ReportCardComponent } from '../report/report-card.component';
import { injectReportPart } from '../report/report-part';

const base = '/analytics/willing-to-give';

/** Where the members live who offer or seek something. */
@Component({
  selector: 'giving-map',
  imports: [ReportCardComponent, TopFieldsComponent, WorldMapComponent],
  template: `
    <analytics-card
      csvUrl="${base}/offering-map/csv"
      heading="Willing to Give distribution"
      subTitle="Understand the geographical breakdown of your willing to give network"
      [part]="shown().part"
    >
      <div aria-label="Willing to Give distribution" class="line" role="radiogroup">
        @for (list of lists; track list.title) {
          <label class="check">
            <input name="giving-map" type="radio" [checked]="list === shown()" (change)="shown.set(list)" />
            {{ list.title }}
          </label>
        }
      </div>
      @if (shown().part.value(); as countries) {
        <zn-world-map [dataSource]="countries" />
        <zn-top-fields [dataSource]="top()" />
      }
    </analytics-card>
  `,
  styles: `
    .line {
      column-gap: var(--s-5);
    }
  `,
})
export class GivingMapComponent {
  protected readonly lists = [
    { title: 'Offering Help', path: '/help-map' },
    { title: 'Offering Mentoring', path: '/mentoring-map' },
    { title: 'Seeking Help', path: '/seeking-help-map' },
    { title: 'Seeking Mentoring', path: '/seeking-mentoring-map' },
  ].map(({ title, path }) => ({ title, part: injectReportPart<CountryUserCount[]>(() => base + path) }));
  protected readonly shown = signal(this.lists[0]!);

  protected readonly top = computed(() => {
    const countries = this.shown().part.value() ?? [];
    const series = countries.slice(0, 5).map(({ country, numberOfUsers }) => ({ name: country, value: numberOfUsers }));
    return [{ name: 'Top 5 Countries', series }];
  });
}
