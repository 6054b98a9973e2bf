import { Component, inject } from '@angular/core';
import { EventLogService } from '../../core/usage-events/event-log.service';
import { TranslatePipe } from '../../shared/pipes/translate.pipe';
import type { MentoringReportWords } from './mentoring-report-words';
import { MentoringReportComponent } from './mentoring-report.component';

/** The mentoring of the whole platform. */
@Component({
  selector: 'mentoring',
  imports: [MentoringReportComponent, TranslatePipe],
  template: `
    <mentoring-report base="/analytics/mentoring" [pageTitle]="'mentoringAnalytics' | translate" [words]="words" />
  `,
})
export class AnalyticsMentoringComponent {
  protected readonly words: MentoringReportWords = {
    name: 'mentoring',
    files: {
      report: 'mentoring-analytics.pdf',
      overview: 'willing-to-mentor-network.csv',
      messages: 'mentoring-messages.csv',
      relations: 'mentoring-relationships.csv',
      analysis: 'mentors-mentees-analysis.csv',
    },
  };

  constructor() {
    // As the report on engagement is called, with the same blank before it.
    inject(EventLogService).log('adminend', ' insights_view_statistics_analytics');
  }
}
