import { Component, computed, input, signal } from '@angular/core';
import { TranslatePipe } from '../../shared/pipes/translate.pipe';
import { CsvDownloadComponent } from '../../shared/widgets/csv-download.component';
import { formatNumber } from '../charts/format-number';
import { FunnelComponent } from '../charts/funnel.component';
import { PlotComponent } from '../charts/plot.component';
import { totalOf } from '../charts/totals';
import { CountryMapsComponent } from '../map/country-maps.component';
import type { ChartSeries, CountryUserCount, NamedValue } from '../model/figures';
import { RangeFieldsComponent } from '../report/range-fields.component';
import { ReportCardComponent } from '../report/report-card.component';
import { bothOf, csvOf, injectReportPart, type ReportPart } from '../report/report-part';
import { lastMonths, rangeQuery } from '../report/report-range';
import { ReportComponent } from '../report/report.component';
import type {
  MentoringFunnelData,
  MentoringOverviewData,
  MentoringPotentialItem,
  MentoringUserStats,
  MessagesSeries,
  RelationDescription,
} from './mentoring-figures';
import { type MentoringPotential, MentoringPotentialTableComponent } from './mentoring-potential-table.component';
import { MentoringRelationStatusOverviewComponent } from './mentoring-relation-status-overview.component';
import type { MentoringReportWords } from './mentoring-report-words';
import { MentoringUserTableComponent } from './mentoring-user-table.component';

/** Who mentors whom, and who could: of the whole platform or of one program. */
@Component({
  selector: 'mentoring-report',
  imports: [
    CountryMapsComponent,
    CsvDownloadComponent,
    FunnelComponent,
    MentoringPotentialTableComponent,
    MentoringRelationStatusOverviewComponent,
    MentoringUserTableComponent,
    PlotComponent,
    RangeFieldsComponent,
    ReportCardComponent,
    ReportComponent,
    TranslatePipe,
  ],
  templateUrl: './mentoring-report.component.html',
  styles: `
    .both {
      justify-self: end;
    }
  `,
})
export class MentoringReportComponent {
  /** The address below which the back end has the figures. */
  readonly base = input.required<string>();
  readonly words = input.required<MentoringReportWords>();
  /** Of the page, if the report is all of it. */
  readonly pageTitle = input<string>();

  protected readonly totalOf = totalOf;
  protected readonly range = signal(lastMonths(6));

  protected readonly overview = this.part<MentoringOverviewData>('/overview');
  protected readonly messages = this.part<MessagesSeries[]>('/messaging');
  protected readonly relations = this.part<ChartSeries[]>('/relations');
  protected readonly funnel = this.datedPart<MentoringFunnelData>('/potential-funnel');
  private readonly mentors = this.datedPart<MentoringUserStats[]>('/mentors');
  private readonly mentees = this.datedPart<MentoringUserStats[]>('/mentees');
  protected readonly people = [
    { title: 'Requests by mentor', userType: 'Mentors', part: this.mentors },
    { title: 'Requests by mentee', userType: 'Mentees', part: this.mentees },
  ];
  protected readonly relationsStatus = bothOf(
    this.datedPart<NamedValue[]>('/relations-status'),
    this.datedPart<RelationDescription[]>('/relations-description'),
  );
  protected readonly potential: Record<MentoringPotential, ReportPart<MentoringPotentialItem[]>> = {
    'mentors-industry-potential': this.datedPart('/mentors-industry-potential'),
    'mentees-industry-potential': this.datedPart('/mentees-industry-potential'),
    'mentees-location-potential': this.datedPart('/mentees-location-potential'),
    'mentors-location-potential': this.datedPart('/mentors-location-potential'),
  };
  private readonly mentorsMap = this.datedPart<CountryUserCount[]>('/mentors-map');
  private readonly mentoredMap = this.datedPart<CountryUserCount[]>('/mentored-map');

  protected readonly parts = [
    this.overview,
    this.messages,
    this.relations,
    this.funnel,
    this.mentors,
    this.mentees,
    this.relationsStatus,
    ...Object.values(this.potential),
    this.mentorsMap,
    this.mentoredMap,
  ];

  protected readonly messagesSubTitle = computed(() => {
    const average = this.messages.value()?.reduce((sum, { avg }) => sum + (avg ?? NaN), 0) ?? NaN;
    return Number.isNaN(average) ? undefined : `${formatNumber(average)} on average`;
  });
  protected readonly steps = computed(() => {
    const figures = this.funnel.value();
    return (
      figures && [
        { name: 'Available to mentor', value: figures.numberOfUsersWillingToMentor },
        { name: 'Requests sent', value: figures.requestsSent, share: figures.percentProceedReqSent },
        {
          name: 'Active relationships',
          value: figures.activeRelationships,
          share: figures.percentProceedActiveRelationships,
        },
      ]
    );
  });
  protected readonly maps = computed(() => [
    { title: 'Mentors', part: this.mentorsMap, csvUrl: this.mentorsMap.csvUrl(), fileName: 'mentors-map.csv' },
    { title: 'Mentees', part: this.mentoredMap, csvUrl: this.datedCsv('/mentees-map'), fileName: 'mentees-map.csv' },
  ]);

  /** Some files have another name than their figures. */
  protected datedCsv(path: string): string {
    return csvOf(this.base() + path + rangeQuery(this.range()));
  }

  private part<T>(path: string): ReportPart<T> {
    return injectReportPart<T>(() => this.base() + path);
  }

  private datedPart<T>(path: string): ReportPart<T> {
    return injectReportPart<T>(() => this.base() + path + rangeQuery(this.range()));
  }
}
