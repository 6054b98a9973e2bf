import type { ChartSeries } from '../model/figures';
import type { HelpQuestion, MentoringQuestion } from './giving-figures';

/** Offered beside sought help, for the chart that weighs them against each other. */
export const weighHelp = (questions: readonly HelpQuestion[]): ChartSeries[] =>
  questions.map(({ title, offerHelp, seekHelp }) => ({
    name: title,
    series: [
      { name: 'offer help', value: offerHelp },
      { name: 'seek help', value: seekHelp },
    ],
  }));

export const weighMentoring = (questions: readonly MentoringQuestion[]): ChartSeries[] =>
  questions.map(({ title, offerMentoring, seekMentoring }) => ({
    name: title,
    series: [
      { name: 'offer mentoring', value: offerMentoring },
      { name: 'seek mentoring', value: seekMentoring },
    ],
  }));
