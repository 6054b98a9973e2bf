import { Component, computed, signal } from '@angular/core';
import { injectGroupOfPage } from '../../core/groups/group-data';
import { CsvDownloadComponent } from '../../shared/widgets/csv-download.component';
import { quarterColours } from '../charts/chart-colours';
import { FigureTilesComponent } from '../charts/figure-tiles.component';
import { PlotComponent } from '../charts/plot.component';
import { TopFieldsComponent } from '../charts/top-fields.component';
import { TopPerformingChartComponent } from '../charts/top-performing-chart.component';
import { TopPerformingGroupChartComponent } from '../charts/top-performing-group-chart.component';
import { growthSeries, totalOf } from '../charts/totals';
import { WorldMapComponent } from '../map/world-map.component';
import type { ChartSeries, CountryUserCount, NamedValue, TopPerformingItem, YearOfGrowth } from '../model/figures';
import { RangeFieldsComponent } from '../report/range-fields.component';
import { ReportCardComponent } from '../report/report-card.component';
import { injectReportPart, type ReportPart } from '../report/report-part';
import { lastMonths, rangeQuery } from '../report/report-range';
import { ReportComponent } from '../report/report.component';
import type { HelpQuestion, MentoringQuestion } from '../willing-to-give/giving-figures';
import { offeredAndSought, weighHelp, weighMentoring } from '../willing-to-give/weigh-questions';

interface GroupOverview {
  numberOfUsers: number;
  /** Who offers help or mentoring. */
  percentWillingToGive: number;
}

/** How a premium group grows, what its members do in a period, and where they are. */
@Component({
  selector: 'group-analytics',
  imports: [
    CsvDownloadComponent,
    FigureTilesComponent,
    PlotComponent,
    RangeFieldsComponent,
    ReportCardComponent,
    ReportComponent,
    TopFieldsComponent,
    TopPerformingChartComponent,
    TopPerformingGroupChartComponent,
    WorldMapComponent,
  ],
  templateUrl: './group-analytics.component.html',
})
export class GroupAnalyticsComponent {
  private readonly group = injectGroupOfPage();
  protected readonly groupId = computed(() => this.group()?.groupId);
  protected readonly range = signal(lastMonths(6));
  protected readonly quarterColours = quarterColours;
  protected readonly totalOf = totalOf;
  protected readonly growthSeries = growthSeries;
  protected readonly offeredAndSought = offeredAndSought;
  protected readonly weighHelp = weighHelp;
  protected readonly weighMentoring = weighMentoring;

  protected readonly overview = this.part<GroupOverview>('/overview');
  protected readonly growth = this.part<YearOfGrowth[]>('/users-growth');
  protected readonly affiliations = this.part<TopPerformingItem[]>('/affiliations');
  protected readonly newUsers = this.datedPart<ChartSeries[]>('/new-users');
  protected readonly jobsPosted = this.datedPart<ChartSeries[]>('/jobs-posted');
  protected readonly engagementTypes = this.datedPart<NamedValue[]>('/engagements');
  protected readonly pageViews = this.datedPart<TopPerformingItem[]>('/page-views');
  protected readonly topCompanies = this.datedPart<TopPerformingItem[]>('/top-companies');
  protected readonly interactions = this.datedPart<ChartSeries[]>('/interactions');
  protected readonly help = this.part<HelpQuestion[]>('/help');
  protected readonly mentoring = this.part<MentoringQuestion[]>('/mentoring');
  protected readonly topFields = this.part<ChartSeries[]>('/top-fields');
  protected readonly globalNetwork = this.part<CountryUserCount[]>('/global-network');

  protected readonly parts = [
    this.overview,
    this.growth,
    this.affiliations,
    this.newUsers,
    this.jobsPosted,
    this.engagementTypes,
    this.pageViews,
    this.topCompanies,
    this.interactions,
    this.help,
    this.mentoring,
    this.topFields,
    this.globalNetwork,
  ];
  protected readonly viewsTotal = computed(() => this.pageViews.value()?.reduce((sum, { value }) => sum + value, 0));

  private part<T>(path: string, query = (): string => ''): ReportPart<T> {
    return injectReportPart<T>(() => `/groups/${this.groupId()}/analytics${path}${query()}`);
  }

  private datedPart<T>(path: string): ReportPart<T> {
    return this.part<T>(path, () => rangeQuery(this.range()));
  }
}
