import { Component, computed, input, signal } from '@angular/core';
import { ChoiceComponent } from '../report/choice.component';
import { ReportCardComponent } from '../report/report-card.component';
import type { ReportPart } from '../report/report-part';
import { type ReportColumn, ReportTableComponent } from '../tables/report-table.component';
import type { MentoringPotentialItem } from './mentoring-figures';

const users = [
  { title: 'Mentors', key: 'mentors' },
  { title: 'Mentees', key: 'mentees' },
] as const;
const categories = [
  { title: 'Industry', key: 'industry' },
  { title: 'Location', key: 'location' },
] as const;

/** As in the addresses of the back end. */
export type MentoringPotential = `${(typeof users)[number]['key']}-${(typeof categories)[number]['key']}-potential`;

/** How many potential mentors or mentees there are by industry or place, and how many of them take part. */
@Component({
  selector: 'mentoring-potential-table',
  imports: [ChoiceComponent, ReportCardComponent, ReportTableComponent],
  template: `
    <analytics-card
      heading="Mentoring potential"
      [csvUrl]="shown().csvUrl()"
      [fileName]="name() + '.csv'"
      [part]="shown()"
    >
      <div class="line" reportFilter>
        <analytics-choice label="By" [options]="categories" [(chosen)]="category" />
        <analytics-choice label="Of" [options]="users" [(chosen)]="user" />
      </div>
      @if (shown().value(); as rows) {
        @if (rows.length) {
          <zn-report-table
            [columns]="columns()"
            [isSortable]="false"
            [pageSizes]="[5, 10, 20]"
            [pageSize]="5"
            [rows]="rows"
          />
        }
      }
    </analytics-card>
  `,
})
export class MentoringPotentialTableComponent {
  readonly lists = input.required<Record<MentoringPotential, ReportPart<MentoringPotentialItem[]>>>();

  protected readonly users = users;
  protected readonly categories = categories;
  protected readonly user = signal<(typeof users)[number]>(users[0]);
  protected readonly category = signal<(typeof categories)[number]>(categories[0]);
  protected readonly name = computed((): MentoringPotential => `${this.user().key}-${this.category().key}-potential`);
  protected readonly shown = computed(() => this.lists()[this.name()]);

  protected readonly columns = computed((): ReportColumn<MentoringPotentialItem>[] => [
    { title: this.category().title, value: ({ description }) => description },
    { title: `Potential ${this.user().key}`, value: ({ numberOfPotential }) => numberOfPotential },
    {
      title: 'In a relationship',
      value: ({ numberOfUtilized }) => numberOfUtilized,
      share: ({ percentUtilized }) => percentUtilized,
    },
  ]);
}
