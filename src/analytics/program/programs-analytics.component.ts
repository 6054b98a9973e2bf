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

  protected readonly words: MentoringReportWords = {
    overTime: 'Over time mentorship in platform',
    network: 'Potential Mentors',
    networkHint: 'The number of users in your program who are able to mentor',
    willing: 'Available Mentors',
    willingHint: 'The number of potential mentors in your program who are willing to mentor',
    relations: 'Relationships',
    relationsStatus: 'Relationship Status',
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
