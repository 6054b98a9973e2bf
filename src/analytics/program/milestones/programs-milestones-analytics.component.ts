/*
 * Loads the milestone figures of a program in eight separate parts and hands them to the cards of
 * its report. The addresses are built from signals, so a new program id asks for all parts again,
 * and a new range for those whose address carries it. The parts are made while the component is
 * constructed, and the lists that gather them come after them.
 */
import { Component, computed, input, signal } from '@angular/core';
import { CsvDownloadComponent } from '../../../shared/widgets/csv-download.component';
import { TopPerformingChartComponent } from '../../charts/top-performing-chart.component';
import { TopPerformingGroupChartComponent } from '../../charts/top-performing-group-chart.component';
import type { ChartSeries, TopPerformingItem } from '../../model/figures';
import { RangeFieldsComponent } from '../../report/range-fields.component';
import { ReportCardComponent } from '../../report/report-card.component';
import { csvOf, injectReportPart, type ReportPart } from '../../report/report-part';
import { lastMonths, rangeQuery } from '../../report/report-range';
import { ReportComponent } from '../../report/report.component';
import type { IncompleteMilestone, MilestoneByDate, MilestonesOverview, PendingMilestone } from './milestone-figures';
import { MilestonesDateBreakdownComponent } from './milestones-date-breakdown.component';

/** What the pairs of a program have done of its milestones, by when and by whom. */
@Component({
  selector: 'programs-milestones-analytics',
  imports: [
    CsvDownloadComponent,
    MilestonesDateBreakdownComponent,
    RangeFieldsComponent,
    ReportCardComponent,
    ReportComponent,
    TopPerformingChartComponent,
    TopPerformingGroupChartComponent,
  ],
  templateUrl: './programs-milestones-analytics.component.html',
})
export class ProgramsMilestonesAnalyticsComponent {
  readonly programId = input.required<string>();

  protected readonly range = signal(lastMonths(6));
  /**
   * Computed and not a plain string, because a required input cannot be read yet while the fields
   * are being set up.
   */
  private readonly base = computed(() => `/mentoring-programs/${this.programId()}/analytics/milestones`);

  /**
   * Asked for without a range, so its total stays the same when the period changes.
   */
  protected readonly overview = injectReportPart<MilestonesOverview>(() => `${this.base()}/overview`);
  protected readonly breakdown = this.part<ChartSeries[]>('/breakdown');
  protected readonly dateBreakdown = this.part<MilestoneByDate[]>('/date-breakdown');
  protected readonly topMentors = this.part<TopPerformingItem[]>('/mentors');
  protected readonly topMentees = this.part<TopPerformingItem[]>('/mentees');
  protected readonly popularMilestones = this.part<TopPerformingItem[]>('/popular');
  protected readonly pendingMilestones = this.part<PendingMilestone[]>('/pending');
  protected readonly incompleteMilestones = this.part<IncompleteMilestone[]>('/incomplete');
  /**
   * Has to stand below the parts, as it takes the objects themselves: a field set further down
   * would still be undefined here. A new part belongs in this list as well.
   */
  protected readonly parts = [
    this.overview,
    this.breakdown,
    this.dateBreakdown,
    this.topMentors,
    this.topMentees,
    this.popularMilestones,
    this.pendingMilestones,
    this.incompleteMilestones,
  ];

  protected readonly people = [
    { title: 'Mentors', hint: 'Those with the most completed milestones', part: this.topMentors },
    { title: 'Mentees', hint: 'Those with the most completed milestones', part: this.topMentees },
  ];
  /**
   * Turns a plain number into a chart row with a single point: { name: 'Goal', value: 3, label:
   * 'x' } becomes { name: 'Goal', label: 'x', series: [{ name: 'Goal', value: 3 }] }. Stays
   * undefined until the figures are there.
   */
  protected readonly pending = computed(() =>
    this.pendingMilestones.value()?.map(({ name, value, label }) => ({ name, label, series: [{ name, value }] })),
  );
  protected readonly incompleteColours = ['var(--chart-2)', 'var(--line)'];

  /** What the bars of each row stand for. */
  protected titlesOf(rows: readonly ChartSeries[]): string[] {
    // Read from the first row alone, so the other rows need the same points in the same order. No
    // rows give no titles.
    return rows[0]?.series.map(({ name }) => name) ?? [];
  }

  /**
   * Puts the file's ending before the query: '/popular' ends as /popular/csv?from=…&to=….
   */
  protected csv(path: string): string {
    return csvOf(this.addressOf(path));
  }

  private addressOf(path: string): string {
    return this.base() + path + rangeQuery(this.range());
  }

  /**
   * For field initialisers only, since injectReportPart calls inject. The address goes in as a
   * function so that it is read late, and again when the range changes.
   */
  private part<T>(path: string): ReportPart<T> {
    return injectReportPart<T>(() => this.addressOf(path));
  }
}
