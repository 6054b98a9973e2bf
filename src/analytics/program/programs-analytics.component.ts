/*
 * Shows the general mentoring report for a single program, by giving it the address below which
 * that program's figures stand and the names to use for its files.
 */
import { Component, input } from '@angular/core';
import type { MentoringReportWords } from '../mentoring/mentoring-report-words';
import { MentoringReportComponent } from '../mentoring/mentoring-report.component';

/** The mentoring within a program. */
@Component({
  selector: 'programs-analytics',
  imports: [MentoringReportComponent],
  template: `<mentoring-report [base]="'/mentoring-programs/' + programId() + '/analytics'" [words]="words" />`,
})
export class ProgramsAnalyticsComponent {
  readonly programId = input.required<string>();

  /**
   * One object for the life of the component, so a new program id changes the address and leaves
   * this input as it was.
   */
  protected readonly words: MentoringReportWords = {
    name: 'mentoring programs',
    files: {
      report: 'mentoring-program-analytics.pdf',
      overview: 'mentoring-program-network.csv',
      messages: 'mentoring-program-messages.csv',
      relations: 'mentoring-program-relationships.csv',
      analysis: 'mentors-mentees-program-analysis.csv',
    },
  };
}
