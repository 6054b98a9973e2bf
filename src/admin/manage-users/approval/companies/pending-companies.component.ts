/*
 * Lists the companies that wait for a decision and settles those that are selected. The service
 * owns the companies and the details typed into the rows; `list` adds search and selection on top.
 * `approve` and `delete` both ask first and then go through `settle`, which sends the decision and
 * logs it.
 */
import { Component, inject } from '@angular/core';
import { MatIcon } from '@angular/material/icon';
import { UserApprovalStatus } from '../../../../core/member/user-approval-status';
import { EventLogService } from '../../../../core/usage-events/event-log.service';
import { injectAsk } from '../../../../shared/dialogs/ready-made/ask';
import { FormattedDatePipe } from '../../../../shared/pipes/formatted-date.pipe';
import { TranslatePipe } from '../../../../shared/pipes/translate.pipe';
import { ChoosePageComponent } from '../../../../shared/tables/choose-page.component';
import { ChooseRowComponent } from '../../../../shared/tables/choose-row.component';
import { SearchedList } from '../../../../shared/tables/searched-list';
import { SearchedTableComponent } from '../../../../shared/tables/searched-table.component';
import { protectChanges } from '../../../../shared/unsaved-changes/protect-changes';
import { EntitySelectorComponent } from '../entity-selector.component';
import { CompanyExternalIdComponent } from './company-external-id.component';
import { CompanyLocationComponent } from './company-location.component';
import type { CompanyRecord } from './company-record';
import { PendingCompaniesService } from './pending-companies.service';

/** Companies that members have added, to complete, admit or delete. */
@Component({
  selector: 'pending-companies',
  imports: [
    ChoosePageComponent,
    ChooseRowComponent,
    CompanyExternalIdComponent,
    CompanyLocationComponent,
    EntitySelectorComponent,
    FormattedDatePipe,
    MatIcon,
    SearchedTableComponent,
    TranslatePipe,
  ],
  templateUrl: './pending-companies.component.html',
})
export class PendingCompaniesComponent {
  private readonly pendingCompaniesService = inject(PendingCompaniesService);
  private readonly eventLogService = inject(EventLogService);
  private readonly ask = injectAsk();

  /**
   * The rows come from the signal of the service, the same service that the fields for id and
   * address in each row write to.
   */
  protected readonly list = new SearchedList<CompanyRecord>({
    source: this.pendingCompaniesService.companies,
    read: () => this.pendingCompaniesService.getCompanies(UserApprovalStatus.Pending),
    nameOf: ({ name }) => name,
  });

  /**
   * The service is asked to reload whenever this page is created, so that what it may still hold
   * from an earlier visit is not relied upon.
   */
  constructor() {
    this.pendingCompaniesService.reload();
    // Passed as a function, so that the question is answered when somebody is about to leave and
    // not now.
    protectChanges(() => this.pendingCompaniesService.hasUnsavedDetails());
  }

  protected download(): void {
    this.pendingCompaniesService.downloadCompanies(UserApprovalStatus.Pending);
  }

  /**
   * Nothing is sent unless the question is confirmed. Its wording depends on the selection at the
   * time of asking: one company gets the singular, two or more the plural.
   */
  protected async approve(): Promise<void> {
    const isConfirmed = await this.ask({
      dialogContentKey:
        this.list.selection.count() > 1
          ? 'areYouSureYouWantToApproveTheseCompanies'
          : 'areYouSureYouWantToApproveThisCompany',
      approveButtonTextKey: 'approve',
    });
    if (isConfirmed) {
      this.settle('approve', UserApprovalStatus.Approved, 'approvalDone');
    }
  }

  /**
   * Runs like `approve`, but the dialog is marked as a warning. Deleting is a decision too: the
   * companies are sent with the status `Deleted`.
   */
  protected async delete(): Promise<void> {
    const isConfirmed = await this.ask({
      dialogContentKey:
        this.list.selection.count() > 1
          ? 'areYouSureYouWantToDeleteTheseCompanies'
          : 'areYouSureYouWantToDeleteThisCompany',
      approveButtonTextKey: 'delete',
      isWarning: true,
    });
    if (isConfirmed) {
      this.settle('delete', UserApprovalStatus.Deleted, 'deletionDone');
    }
  }

  /**
   * `action` ends up in the name of the usage event, so 'approve' logs `company_pending_approve`;
   * `doneKey` is the text for the decision once made.
   */
  private settle(action: string, status: UserApprovalStatus, doneKey: string): void {
    // Read once, before the decision, so that the request and the event name the same companies
    // even if the selection changes in between.
    const ids = this.list.selection.ids();
    this.list.decide(ids, {
      // The service takes whole records, not ids, so the first argument is passed over.
      send: (_, companies) => this.pendingCompaniesService.UpdatePendingCompanies(companies, status),
      doneKey,
    });
    // Logged right after the decision is handed over, without waiting here for its outcome.
    this.eventLogService.log('adminend', `company_pending_${action}`, { target: `Companies ID: ${ids.join()}` });
  }
}
