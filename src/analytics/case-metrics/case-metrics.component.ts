/*
 * Keeps what stands in the fields apart from what the figures on show were asked with. The range
 * and the affiliations feed the filters at once, but the request follows a second signal, which
 * takes them over when the affiliations first arrive and then only when they are applied. Editing
 * a field therefore leaves the figures as they are.
 */
import { Component, computed, inject, linkedSignal, signal } from '@angular/core';
import { EventLogService } from '../../core/usage-events/event-log.service';
import { DialogComponent } from '../../shared/dialogs/dialog.component';
import { TranslatePipe } from '../../shared/pipes/translate.pipe';
import { type AffiliationChoice, AffiliationsComponent } from '../report/affiliations.component';
import { RangeFieldsComponent } from '../report/range-fields.component';
import { ReportCardComponent } from '../report/report-card.component';
import { injectReportPart } from '../report/report-part';
import { lastMonths } from '../report/report-range';
import { ReportComponent } from '../report/report.component';
import { caseCategories } from './case-categories';
import type { CaseMetricFilters, CaseMetricsOverview } from './case-figures';

/** How engaged members are, in the categories of the survey for which colleges need these figures. */
@Component({
  selector: 'case-metrics',
  imports: [
    AffiliationsComponent,
    DialogComponent,
    RangeFieldsComponent,
    ReportCardComponent,
    ReportComponent,
    TranslatePipe,
  ],
  templateUrl: './case-metrics.component.html',
  styles: `
    .about {
      gap: var(--s-4);
    }
    .categories {
      display: grid;
      grid-template-columns: repeat(auto-fit, minmax(min(100%, 280px), 1fr));
      gap: var(--gap);
    }
    ul {
      padding-inline-start: var(--s-5);
      list-style: disc;
    }
  `,
})
export class CaseMetricsComponent {
  protected readonly categories = caseCategories;
  protected readonly range = signal(lastMonths(6));
  /**
   * Undefined until there is a choice; the filters then carry an empty list of ids.
   */
  protected readonly affiliations = signal<AffiliationChoice | undefined>(undefined);

  /** As they stand in the fields; files are made with these. */
  protected readonly filters = computed<CaseMetricFilters>(() => ({
    ...this.range(),
    affiliations: this.affiliations()?.ids ?? [],
  }));
  /** Those of the figures on show: the first ones once the affiliations are there, then whatever is applied. */
  private readonly applied = linkedSignal<AffiliationChoice | undefined, CaseMetricFilters | undefined>({
    source: this.affiliations,
    // While the previous source is undefined, the first choice takes over the filters, even if
    // something was applied before. After that the previous value is returned, so a change from
    // [3, 7] to [3] waits to be applied.
    computation: (choice, previous) => (previous?.source ? previous.value : choice && this.filters()),
  });

  protected readonly overview = injectReportPart<CaseMetricsOverview>(
    () => '/analytics/case-metrics/overview',
    this.applied,
  );

  constructor() {
    inject(EventLogService).log('adminend', 'insights_view_case_analytics');
  }

  protected applyFilter(): void {
    // The copy matters: a computed signal returns the same object while nothing changes, and
    // setting an equal value would notify nobody. With a new object, applying unchanged fields
    // asks again.
    this.applied.set({ ...this.filters() });
  }
}
