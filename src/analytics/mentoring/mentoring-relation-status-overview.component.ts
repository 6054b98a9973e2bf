import { Component, computed, inject, input, linkedSignal } from '@angular/core';
import { ZnDateTimeService } from '../../core/dates/zn-date-time.service';
import { TranslatePipe } from '../../shared/pipes/translate.pipe';
import { PlatformCardComponent } from '../charts/platform-card.component';
import type { NamedValue } from '../model/figures';
import { type ReportColumn, ReportTableComponent } from '../tables/report-table.component';
import type { RelationDescription } from './mentoring-figures';
import { relationColours, RelationStatus } from './relation-status';

const { All, Pending, Active, Denied, Cancelled, Completed } = RelationStatus;

/** The order in which the back end counts them, and that of the cards. */
const counted = [Active, Pending, Completed, Denied, Cancelled];
const shown = [Pending, Denied, Active, Cancelled, Completed];

/** The back end may leave out an empty one. */
const listOf = <T>(list: readonly T[] | null): readonly T[] => list ?? [];

/** How many mentoring relationships have each status, and those of the status that is chosen. */
@Component({
  selector: 'mentoring-relation-status-overview',
  imports: [PlatformCardComponent, ReportTableComponent, TranslatePipe],
  template: `
    @if (relationsStatus().length) {
      <div aria-label="Status" class="cards" role="radiogroup">
        @for (filter of filters(); track filter.status) {
          <platform-card
            group="relation-status"
            [color]="colours[filter.status]"
            [isActive]="filter.status === currentFilteredStatus()"
            [name]="filter.item.name"
            [value]="filter.item.value"
            (toggled)="currentFilteredStatus.set(filter.status)"
          />
        }
      </div>
    }
    <zn-report-table data-not-printed [columns]="columns" [pageSizes]="[5, 10, 20]" [pageSize]="5" [rows]="rows()" />
    @if (!rows().length) {
      <p class="empty compact" data-not-printed>{{ 'analytics_NothingToShow' | translate }}</p>
    }
  `,
  styles: `
    :host {
      display: grid;
      gap: var(--s-4);
      min-inline-size: 0;
    }
    .cards {
      display: grid;
      grid-template-columns: repeat(auto-fit, minmax(130px, 1fr));
      gap: var(--s-3);
    }
  `,
})
export class MentoringRelationStatusOverviewComponent {
  private readonly dateTimeService = inject(ZnDateTimeService);

  readonly relationsStatus = input.required({ transform: listOf<NamedValue> });
  readonly relationsDescription = input.required({ transform: listOf<RelationDescription> });

  protected readonly colours = relationColours;
  protected readonly filters = computed(() => {
    const counts = this.relationsStatus();
    const total = counts.reduce((sum, { value }) => sum + value, 0);
    return [
      { status: All, item: { name: 'All', value: total } },
      ...shown.map((status) => ({
        status,
        item: counts[counted.indexOf(status)] ?? { name: RelationStatus[status], value: 0 },
      })),
    ];
  });
  protected readonly currentFilteredStatus = linkedSignal({ source: this.relationsStatus, computation: () => All });
  protected readonly rows = computed(() => {
    const chosen = this.currentFilteredStatus();
    return this.relationsDescription().filter(({ status }) => chosen === All || status === chosen);
  });

  protected readonly columns: ReportColumn<RelationDescription>[] = [
    { title: 'Mentor', value: ({ mentorName }) => mentorName },
    { title: 'Mentee', value: ({ menteeName }) => menteeName },
    {
      title: 'Date',
      value: ({ date }) => this.dateTimeService.getFormattedDay(date),
      order: ({ date }) => date,
    },
    { title: 'Topic', value: ({ mentoringOption }) => mentoringOption },
    {
      title: 'Status',
      value: ({ status }) => RelationStatus[status] ?? '',
      order: ({ status }) => status,
      colour: ({ status }) => relationColours[status] ?? 'var(--line-strong)',
    },
  ];
}
