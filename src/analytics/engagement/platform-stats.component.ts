import { Component, computed, inject, signal } from '@angular/core';
import { EventLogService } from '../../core/usage-events/event-log.service';
import { TranslatePipe } from '../../shared/pipes/translate.pipe';
import { CsvDownloadComponent } from '../../shared/widgets/csv-download.component';
import { quarterColours } from '../charts/chart-colours';
import { DoughnutComponent } from '../charts/doughnut.component';
import { FigureTilesComponent } from '../charts/figure-tiles.component';
import { PlotComponent } from '../charts/plot.component';
import { TopFieldsComponent } from '../charts/top-fields.component';
import { TopPerformingChartComponent } from '../charts/top-performing-chart.component';
import { growthSeries, totalOf } from '../charts/totals';
import { WorldMapComponent } from '../map/world-map.component';
import type { ChartSeries, CountryUserCount, NamedValue, TopPerformingItem, YearOfGrowth } from '../model/figures';
import { ReportCardComponent } from '../report/report-card.component';
import { csvOf, injectReportPart, type ReportPart } from '../report/report-part';
import { lastMonths, rangeQuery } from '../report/report-range';
import { ReportComponent } from '../report/report.component';

interface Overview {
  numberOfNetwork: number;
  numberOfUsers: number;
  willingToGivePercentage: number;
}

const base = '/analytics/platform-stats';

/** How the community grows, what members do in a period, and where they are. */
@Component({
  selector: 'platform-stats',
  imports: [
    CsvDownloadComponent,
    DoughnutComponent,
    FigureTilesComponent,
    PlotComponent,
    ReportCardComponent,
    ReportComponent,
    TopFieldsComponent,
    TopPerformingChartComponent,
    TranslatePipe,
    WorldMapComponent,
  ],
  templateUrl: './platform-stats.component.html',
})
export class PlatformStatsComponent {
  protected readonly range = signal(lastMonths(6));
  protected readonly quarterColours = quarterColours;
  protected readonly totalOf = totalOf;
  protected readonly growthSeries = growthSeries;

  protected readonly overview = this.part<Overview>('/overview');
  protected readonly helpGrowth = this.part<YearOfGrowth[]>('/help-growth');
  protected readonly newUsers = this.datedPart<ChartSeries[]>('/new-users');
  protected readonly jobsPosted = this.datedPart<ChartSeries[]>('/jobs-posted');
  protected readonly userInteractions = this.datedPart<ChartSeries[]>('/user-interactions');
  protected readonly userTypes = this.datedPart<NamedValue[]>('/user-types');
  protected readonly engagementTypes = this.datedPart<NamedValue[]>('/engagement-types');
  protected readonly pageViews = this.datedPart<TopPerformingItem[]>('/page-views');
  protected readonly topCompanies = this.datedPart<TopPerformingItem[]>('/top-companies');
  protected readonly activeUsers = this.datedPart<TopPerformingItem[]>('/active-users');
  protected readonly topFields = this.part<ChartSeries[]>('/top-fields');
  protected readonly companyInsights = this.part<TopPerformingItem[]>('/companies-insights');
  protected readonly popularGroups = this.part<TopPerformingItem[]>('/popular-groups');
  protected readonly affiliations = this.part<TopPerformingItem[]>('/affiliations');
  protected readonly globalNetwork = this.part<CountryUserCount[]>('/global-network');

  protected readonly parts = [
    this.overview,
    this.helpGrowth,
    this.newUsers,
    this.jobsPosted,
    this.userInteractions,
    this.userTypes,
    this.engagementTypes,
    this.pageViews,
    this.topCompanies,
    this.activeUsers,
    this.topFields,
    this.companyInsights,
    this.popularGroups,
    this.affiliations,
    this.globalNetwork,
  ];
  protected readonly viewsTotal = computed(() => sumOf(this.pageViews.value()));
  protected readonly networkTotal = computed(() =>
    this.globalNetwork.value()?.reduce((sum, { numberOfUsers }) => sum + numberOfUsers, 0),
  );

  constructor() {
    // The name has always begun with a blank; the platform's statistics know it so.
    inject(EventLogService).log('adminend', ' insights_view_statistics_analytics');
  }

  /** Some files have another name than their figures. */
  protected csv(path: string, isDated = false): string {
    return csvOf(base + path + (isDated ? rangeQuery(this.range()) : ''));
  }

  private part<T>(path: string): ReportPart<T> {
    return injectReportPart<T>(() => base + path);
  }

  private datedPart<T>(path: string): ReportPart<T> {
    return injectReportPart<T>(() => base + path + rangeQuery(this.range()));
  }
}

const sumOf = (items: readonly NamedValue[] | undefined): number | undefined =>
  items?.reduce((sum, { value }) => sum + value, 0);
