import type { ChartSeries } from '../model/figures';
import type { HelpQuestion, MentoringQuestion } from './giving-figures';

export const offeredAndSought = ['Offered', 'Looked for'] as const;

const weigh = (name: string, ...values: [offered: number, sought: number]): ChartSeries => ({
  name,
  series: offeredAndSought.map((side, index) => ({ name: side, value: values[index]! })),
});

/** Offered beside sought help, for the chart that weighs them against each other. */
export const weighHelp = (questions: readonly HelpQuestion[]): ChartSeries[] =>
  questions.map(({ title, offerHelp, seekHelp }) => weigh(title, offerHelp, seekHelp));

export const weighMentoring = (questions: readonly MentoringQuestion[]): ChartSeries[] =>
  questions.map(({ title, offerMentoring, seekMentoring }) => weigh(title, offerMentoring, seekMentoring));
