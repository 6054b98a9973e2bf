import { Component, computed, inject, signal } from '@angular/core';
import { MentorshipItemType } from '../../core/offers/mentorship-item-type';
import { EventLogService } from '../../core/usage-events/event-log.service';
import { TranslatePipe } from '../../shared/pipes/translate.pipe';
import { CsvDownloadComponent } from '../../shared/widgets/csv-download.component';
import { quarterColours } from '../charts/chart-colours';
import { DoughnutComponent } from '../charts/doughnut.component';
import { FormatNumberPipe } from '../charts/format-number.pipe';
import { PlotComponent } from '../charts/plot.component';
import { TopPerformingGroupChartComponent } from '../charts/top-performing-group-chart.component';
import { growthSeries } from '../charts/totals';
import { CountryMapsComponent } from '../map/country-maps.component';
import type { CountryUserCount, YearOfGrowth } from '../model/figures';
import { ReportCardComponent } from '../report/report-card.component';
import { injectReportPart, type ReportPart } from '../report/report-part';
import { ReportComponent } from '../report/report.component';
import type { GivingOverview, HelpQuestion, MentoringQuestion } from './giving-figures';
import { offeredAndSought, weighHelp, weighMentoring } from './weigh-questions';

const base = '/analytics/willing-to-give';

/** How many members help and mentor each other, or would like to, and where they are. */
@Component({
  selector: 'willing-to-give',
  imports: [
    CountryMapsComponent,
    CsvDownloadComponent,
    DoughnutComponent,
    FormatNumberPipe,
    PlotComponent,
    ReportCardComponent,
    ReportComponent,
    TopPerformingGroupChartComponent,
    TranslatePipe,
  ],
  templateUrl: './willing-to-give.component.html',
})
export class WillingToGiveComponent {
  protected readonly quarterColours = quarterColours;
  protected readonly offeredAndSought = offeredAndSought;
  protected readonly helpOptions = [
    { id: 0, titleKey: 'all' },
    { id: MentorshipItemType.OfferHelp, titleKey: 'willingToHelp' },
    { id: MentorshipItemType.OfferMentoring, titleKey: 'willingToBeMentor' },
  ];
  protected readonly helpTypeId = signal(0);
  protected readonly helpTitle = computed(() => this.helpOptions.find(({ id }) => id === this.helpTypeId())!.titleKey);
  private readonly helpTypes = computed(() =>
    (this.helpTypeId() ? [this.helpTypeId()] : [MentorshipItemType.OfferHelp, MentorshipItemType.OfferMentoring])
      .map((id) => `helpTypeIds=${id}`)
      .join('&'),
  );
  protected readonly potentialCsvUrl = computed(() => `${base}/potential-help/csv?${this.helpTypes()}`);

  protected readonly overview = injectReportPart<GivingOverview>(() => `${base}/overview?${this.helpTypes()}`);
  protected readonly helpGrowth = injectReportPart<YearOfGrowth[]>(() => `${base}/help-growth?${this.helpTypes()}`);
  protected readonly seekingHelpGrowth = this.part<YearOfGrowth[]>('/seeking-help-growth');
  protected readonly willingToHelpQuestions = this.part<HelpQuestion[]>('/help-questions');
  protected readonly mentoringQuestions = this.part<MentoringQuestion[]>('/mentoring-questions');
  protected readonly maps = [
    { title: 'Offer help', path: '/help-map' },
    { title: 'Offer mentoring', path: '/mentoring-map' },
    { title: 'Look for help', path: '/seeking-help-map' },
    { title: 'Look for mentoring', path: '/seeking-mentoring-map' },
  ].map(({ title, path }) => ({
    title,
    part: this.part<CountryUserCount[]>(path),
    csvUrl: `${base}/offering-map/csv`,
  }));
  protected readonly parts = [
    this.overview,
    this.helpGrowth,
    this.seekingHelpGrowth,
    this.willingToHelpQuestions,
    this.mentoringQuestions,
    ...this.maps.map(({ part }) => part),
  ];

  protected readonly growths = [
    { title: 'Willing to give, by quarter', part: this.helpGrowth },
    { title: 'Looking for help, by quarter', part: this.seekingHelpGrowth },
  ].map((growth) => ({ ...growth, series: computed(() => growthSeries(growth.part.value() ?? [])) }));

  /** Those who could give and do not yet stand beside those who do. */
  protected readonly distribution = computed(() => {
    const { usersAbleToGive = 0, usersWillingToGive = 0 } = this.overview.value() ?? {};
    return [
      { name: 'Willing', value: usersWillingToGive },
      { name: 'Not yet', value: usersAbleToGive - usersWillingToGive },
    ];
  });

  protected readonly questions = [
    {
      title: 'Kinds of help',
      part: this.willingToHelpQuestions,
      rows: computed(() => weighHelp(this.willingToHelpQuestions.value() ?? [])),
    },
    {
      title: 'Kinds of mentoring',
      part: this.mentoringQuestions,
      rows: computed(() => weighMentoring(this.mentoringQuestions.value() ?? [])),
    },
  ];

  constructor() {
    inject(EventLogService).log('adminend', 'insights_view_Giving_Back_analytics');
  }

  private part<T>(path: string): ReportPart<T> {
    return injectReportPart<T>(() => base + path);
  }
}
