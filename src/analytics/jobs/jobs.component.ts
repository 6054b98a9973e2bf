import { Component, computed, inject, signal } from '@angular/core';
import { EventLogService } from '../../core/usage-events/event-log.service';
import { pairColours } from '../charts/chart-colours';
import { TranslatePipe } from '../../shared/pipes/translate.pipe';
import { FunnelComponent } from '../charts/funnel.component';
import { PlotComponent } from '../charts/plot.component';
import { TopPerformingChartComponent } from '../charts/top-performing-chart.component';
import type { ChartSeries, TopPerformingItem } from '../model/figures';
import { ReportCardComponent } from '../report/report-card.component';
import { injectReportPart, type ReportPart } from '../report/report-part';
import { lastMonths, rangeQuery } from '../report/report-range';
import { ReportComponent } from '../report/report.component';
import { type ReportColumn, ReportTableComponent } from '../tables/report-table.component';
import type { JobAnalysisRow, JobsFunnel, JobsOverview } from './job-figures';

const base = '/analytics/jobs';

/** What the jobs board brings: who looks, who applies, and who posts. */
@Component({
  selector: 'jobs',
  imports: [
    FunnelComponent,
    PlotComponent,
    ReportCardComponent,
    ReportComponent,
    ReportTableComponent,
    TopPerformingChartComponent,
    TranslatePipe,
  ],
  templateUrl: './jobs.component.html',
})
export class JobsComponent {
  protected readonly range = signal(lastMonths(6));
  protected readonly pairColours = pairColours;

  protected readonly overview = injectReportPart<JobsOverview>(() => `${base}/overview`);
  protected readonly funnel = this.part<JobsFunnel>('/applications-funnel');
  protected readonly applications = this.part<ChartSeries[]>('/applications');
  protected readonly analysis = this.part<JobAnalysisRow[]>('/analysis');
  protected readonly jobsPosted = this.part<ChartSeries[]>('/posts');
  protected readonly topCompanies = this.part<TopPerformingItem[]>('/companies');
  protected readonly parts = [
    this.overview,
    this.funnel,
    this.applications,
    this.analysis,
    this.jobsPosted,
    this.topCompanies,
  ];

  protected readonly steps = computed(() => {
    const figures = this.funnel.value();
    return (
      figures && [
        { name: 'Opened the jobs board', value: figures.jobsFeedViews },
        { name: 'Looked at a job', value: figures.jobsClicks, share: figures.jobsClicksPercentage },
        { name: 'Applied', value: figures.jobsApplies, share: figures.jobsAppliesPercentage },
      ]
    );
  });

  protected readonly columns: ReportColumn<JobAnalysisRow>[] = [
    { title: 'Job', value: ({ title }) => title },
    { title: 'Company', value: ({ companyName }) => companyName },
    { title: 'Posted', value: ({ formattedPostDate }) => formattedPostDate },
    { title: 'Ends', value: ({ formattedEndDate }) => formattedEndDate },
    { title: 'Location', value: ({ location }) => location },
    {
      title: 'Posted by',
      value: ({ publisherName }) => publisherName,
      link: ({ publisherId }) => `/user/${publisherId}`,
    },
    { title: 'Applications by e-mail', value: ({ emailApplicationsSent }) => emailApplicationsSent },
    { title: 'Clicks to the employer', value: ({ externalApplicationsSent }) => externalApplicationsSent },
    { title: 'Active', value: ({ isActive }) => (isActive ? 'Yes' : 'No') },
  ];

  constructor() {
    inject(EventLogService).log('adminend', 'insights_view_jobs_analytics');
  }

  private part<T>(path: string): ReportPart<T> {
    return injectReportPart<T>(() => base + path + rangeQuery(this.range()));
  }
}
