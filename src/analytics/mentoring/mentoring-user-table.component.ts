import { Component, computed, inject, input } from '@angular/core';
import { LanguageService } from '../../core/translations/language.service';
import { type ReportColumn, ReportTableComponent } from '../tables/report-table.component';
import type { MentoringUserStats } from './mentoring-figures';

/** Mentors or mentees, with what became of their requests. */
@Component({
  selector: 'mentoring-user-table',
  imports: [ReportTableComponent],
  template: `
    <zn-report-table
      [columns]="columns()"
      [isSortable]="false"
      [pageSizes]="[5, 10, 20]"
      [pageSize]="5"
      [rows]="users()"
    />
  `,
})
export class MentoringUserTableComponent {
  private readonly languageService = inject(LanguageService);

  readonly users = input.required<readonly MentoringUserStats[]>();
  /** Heads the column of names. */
  readonly userType = input.required<string>();

  protected readonly columns = computed((): ReportColumn<MentoringUserStats>[] => [
    { title: this.userType(), value: ({ userName }) => userName, person: (user) => user },
    { title: this.languageService.translate('Requests'), value: ({ totalRequests }) => totalRequests },
    {
      title: this.languageService.translate('Approved'),
      value: ({ approvedRequests }) => approvedRequests,
      share: ({ approvedRequestsPercentage }) => approvedRequestsPercentage,
    },
    {
      title: this.languageService.translate('Denied'),
      value: ({ deniedRequests }) => deniedRequests,
      share: ({ deniedRequestsPercentage }) => deniedRequestsPercentage,
    },
    {
      title: this.languageService.translate('Canceled'),
      value: ({ canceledRequests }) => canceledRequests,
      share: ({ canceledRequestsPercentage }) => canceledRequestsPercentage,
    },
    {
      title: this.languageService.translate('Completed'),
      value: ({ completedMentorship }) => completedMentorship,
      share: ({ completedMentorshipPercentage }) => completedMentorshipPercentage,
    },
    {
      title: this.languageService.translate('Pending'),
      value: ({ pendingRequests }) => pendingRequests,
      share: ({ pendingRequestsPercentage }) => pendingRequestsPercentage,
    },
  ]);
}
