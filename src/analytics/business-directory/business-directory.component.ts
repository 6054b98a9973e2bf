/*
 * Fetches the seven parts of the business directory report and reshapes them for cards, charts and
 * a table. There are two independent sets of filters: one for posted businesses and visits, one
 * for interactions. A range is part of the address that is asked for, while a time frame only
 * regroups figures that are already there.
 */
import { Component, computed, inject, linkedSignal, signal } from '@angular/core';
import { EventLogService } from '../../core/usage-events/event-log.service';
import { TranslatePipe } from '../../shared/pipes/translate.pipe';
import { FunnelComponent } from '../charts/funnel.component';
import { PlotComponent } from '../charts/plot.component';
import { TopPerformingChartComponent } from '../charts/top-performing-chart.component';
import type { ChartSeries, TopPerformingItem } from '../model/figures';
import { ReportCardComponent } from '../report/report-card.component';
import { injectReportPart } from '../report/report-part';
import { lastMonths, rangeQuery } from '../report/report-range';
import { ReportComponent } from '../report/report.component';
import { type ReportColumn, ReportTableComponent } from '../tables/report-table.component';
import type {
  BusinessDirectoryOverview,
  BusinessPostMetric,
  ConversionFunnelStep,
  InteractionSeries,
} from './directory-figures';
import { groupByTimeFrame, type TimeFrame } from './group-by-time-frame';
import { GrowthComponent } from './growth.component';
import { ChartTimeFrameFilterComponent } from './time-frame-filter.component';

/**
 * Shared start of the seven addresses below.
 */
const base = '/analytics/business-directory';

/** What members post in the business directory, and what the others do with it. */
@Component({
  selector: 'business-directory',
  imports: [
    ChartTimeFrameFilterComponent,
    FunnelComponent,
    GrowthComponent,
    PlotComponent,
    ReportCardComponent,
    ReportComponent,
    ReportTableComponent,
    TopPerformingChartComponent,
    TranslatePipe,
  ],
  templateUrl: './business-directory.component.html',
})
export class AnalyticsBusinessDirectoryComponent {
  protected readonly range = signal(lastMonths(6));
  protected readonly timeFrame = signal<TimeFrame>('month');
  /**
   * Takes over the starting value of `range` once. After that the two are separate, and changing
   * one leaves the other alone.
   */
  protected readonly interactionsRange = signal(this.range());
  protected readonly interactionsTimeFrame = signal<TimeFrame>('month');

  protected readonly overview = injectReportPart<BusinessDirectoryOverview>(() => `${base}/overview`);
  /**
   * The address is passed as a function so that it is worked out from the current `range`, not
   * from the one at construction.
   */
  protected readonly postedBusinesses = injectReportPart<ChartSeries[]>(
    () => `${base}/posted-businesses${rangeQuery(this.range())}`,
  );
  protected readonly uniqueVisits = injectReportPart<ChartSeries[]>(
    () => `${base}/unique-visits${rangeQuery(this.range())}`,
  );
  /**
   * The address holds no range, so the chosen months have no influence on this part.
   */
  protected readonly distributionCategory = injectReportPart<TopPerformingItem[]>(
    () => `${base}/distribution-category`,
  );
  protected readonly conversionFunnel = injectReportPart<ConversionFunnelStep[]>(() => `${base}/conversion-funnel`);
  protected readonly postMetrics = injectReportPart<BusinessPostMetric[]>(() => `${base}/post-metrics`);
  /**
   * Names no business: the answer is narrowed down to one later, in `interactions`.
   */
  protected readonly postInteractions = injectReportPart<InteractionSeries[]>(
    () => `${base}/post-interactions${rangeQuery(this.interactionsRange())}`,
  );
  /**
   * Holds the same objects as the fields above, so it must stay below them, as fields are
   * initialized in order. A part added above has to be listed here too.
   */
  protected readonly parts = [
    this.overview,
    this.postedBusinesses,
    this.uniqueVisits,
    this.distributionCategory,
    this.conversionFunnel,
    this.postMetrics,
    this.postInteractions,
  ];

  /**
   * Before the figures arrive both cards already exist with their titles, and `total` and `growth`
   * are undefined. The keys 7, 14 and 30 are the numbers of days that each growth figure looks
   * back.
   */
  protected readonly overviewCards = computed(() => {
    const figures = this.overview.value();
    return [
      {
        title: 'Businesses',
        subTitle: 'In the directory today',
        total: figures?.numberOfBusinessPosts,
        growth: figures && {
          7: figures.growthBusinessPostsLastSevenDays,
          14: figures.growthBusinessPostsLastFourteenDays,
          30: figures.growthBusinessPostsLastThirtyDays,
        },
      },
      {
        title: 'Visitors',
        subTitle: 'Members who have ever opened the directory',
        total: figures?.uniqueViewsAllTime,
        growth: figures && {
          7: figures.growthUniqueViewsLastSevenDays,
          14: figures.growthUniqueViewsLastFourteenDays,
          30: figures.growthUniqueViewsLastThirtyDays,
        },
      },
    ];
  });
  /**
   * Depends on the time frame as well as on the figures, so switching from months to another frame
   * regroups without a new address.
   */
  protected readonly posted = computed(() => groupByTimeFrame(this.postedBusinesses.value(), this.timeFrame()));
  protected readonly visits = computed(() => groupByTimeFrame(this.uniqueVisits.value(), this.timeFrame()));
  /**
   * Stays undefined until the funnel has loaded, which keeps "not there yet" apart from an empty
   * funnel.
   */
  protected readonly steps = computed(() =>
    this.conversionFunnel.value()?.map(({ funnelGroup, numberOfUsers, percentFromTheTotal }) => ({
      name: funnelGroup,
      value: numberOfUsers,
      share: percentFromTheTotal,
    })),
  );
  /** More categories want the whole width. */
  protected readonly hasManyCategories = computed(() => (this.distributionCategory.value()?.length ?? 0) > 6);

  /**
   * Starts with the first row and can be set to another one. When the post metrics change, the
   * choice falls back to the first row, so it cannot point at a row from an older answer. An empty
   * list gives undefined.
   */
  protected readonly selectedPostMetric = linkedSignal(() => this.postMetrics.value()?.[0]);
  /**
   * Recomputed when the interactions, their time frame or the selected business changes. Without a
   * selected row, the id passed on is undefined.
   */
  protected readonly interactions = computed(() =>
    groupByTimeFrame(
      this.postInteractions.value(),
      this.interactionsTimeFrame(),
      this.selectedPostMetric()?.businessID,
    ),
  );

  /**
   * Each `value` function picks its cell out of a row. Only the conversion rate carries a unit.
   */
  protected readonly columns: ReportColumn<BusinessPostMetric>[] = [
    { title: 'Business', value: ({ businessName }) => businessName },
    { title: 'Category', value: ({ category }) => category },
    { title: 'Posted by', value: ({ createdBy }) => createdBy },
    { title: 'Affiliation', value: ({ userTypeDesc }) => userTypeDesc },
    { title: 'Unique views', value: ({ uniqueViewsOffer }) => uniqueViewsOffer },
    { title: 'Offer claims', value: ({ offerClaims }) => offerClaims },
    { title: 'Private messages', value: ({ privateMessageToUser }) => privateMessageToUser },
    { title: 'Conversion', value: ({ conversionRate }) => conversionRate, unit: '%' },
  ];

  /**
   * Logged once for each time the component is created, not again when a filter changes.
   */
  constructor() {
    inject(EventLogService).log('adminend', 'insights_view_BD_analytics');
  }
}
