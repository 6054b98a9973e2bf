import { Component, computed, input, linkedSignal } from '@angular/core';
import { TopFieldsComponent } from '../charts/top-fields.component';
import type { CountryUserCount } from '../model/figures';
import { ChoiceComponent } from '../report/choice.component';
import { ReportCardComponent } from '../report/report-card.component';
import type { ReportPart } from '../report/report-part';
import { WorldMapComponent } from './world-map.component';

export interface CountryList {
  /** Whom it counts. */
  title: string;
  /** The countries with most of them come first. */
  part: ReportPart<CountryUserCount[]>;
  csvUrl: string;
  fileName?: string;
}

/** Where members live, of several kinds of members one at a time. */
@Component({
  selector: 'analytics-country-maps',
  imports: [ChoiceComponent, ReportCardComponent, TopFieldsComponent, WorldMapComponent],
  template: `
    <analytics-card
      [csvUrl]="shown().csvUrl"
      [fileName]="shown().fileName"
      [heading]="heading()"
      [part]="shown().part"
      [subTitle]="subTitle()"
    >
      <analytics-choice reportFilter [label]="heading()" [options]="lists()" [(chosen)]="shown" />
      @if (shown().part.value(); as countries) {
        <div class="places">
          <zn-world-map [dataSource]="countries" />
          <zn-top-fields [dataSource]="top()" />
        </div>
      }
    </analytics-card>
  `,
  styles: `
    /* The list stands beside a map that has the whole width, else below. */
    .places {
      display: flex;
      flex-wrap: wrap;
      gap: var(--s-4) var(--s-8);
    }
    zn-world-map {
      flex: 5 1 min(100%, 500px);
    }
    zn-top-fields {
      flex: 1 1 200px;
      align-content: start;
    }
  `,
})
export class CountryMapsComponent {
  readonly heading = input.required<string>();
  readonly subTitle = input.required<string>();
  readonly lists = input.required<readonly CountryList[]>();

  protected readonly shown = linkedSignal(() => this.lists()[0]!);
  protected readonly top = computed(() => {
    const countries = this.shown().part.value() ?? [];
    const series = countries.slice(0, 5).map(({ country, numberOfUsers }) => ({ name: country, value: numberOfUsers }));
    return [{ name: 'Top five countries', series }];
  });
}
