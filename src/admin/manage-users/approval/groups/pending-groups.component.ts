/*
 * Shows the pending groups in a searchable list and carries out what an administrator decides
 * about the ticked ones. A decision takes the ticked ids, asks for confirmation and then hands the
 * ids to the list together with the request to send. The list calls that request back with the ids
 * it wants sent. Loading, requests and download go through PendingGroupsService, so this class
 * holds no group data of its own besides the list.
 */
import { Component, inject } from '@angular/core';
import { rxResource } from '@angular/core/rxjs-interop';
import { MatIcon } from '@angular/material/icon';
import { RouterLink } from '@angular/router';
import { fullName } from '../../../../core/member/full-name';
import { UserApprovalStatus } from '../../../../core/member/user-approval-status';
import { EventLogService } from '../../../../core/usage-events/event-log.service';
import { injectAsk } from '../../../../shared/dialogs/ready-made/ask';
import { AvatarComponent } from '../../../../shared/people/avatar.component';
import { FormattedDatePipe } from '../../../../shared/pipes/formatted-date.pipe';
import { TranslatePipe } from '../../../../shared/pipes/translate.pipe';
import { ChoosePageComponent } from '../../../../shared/tables/choose-page.component';
import { ChooseRowComponent } from '../../../../shared/tables/choose-row.component';
import { SearchedList } from '../../../../shared/tables/searched-list';
import { SearchedTableComponent } from '../../../../shared/tables/searched-table.component';
import { EntitySelectorComponent } from '../entity-selector.component';
import { type PendingGroup, PendingGroupsService } from './pending-groups.service';

/** Groups that members have created, to admit as they are or as premium groups, or to refuse. */
@Component({
  selector: 'pending-groups',
  imports: [
    AvatarComponent,
    ChoosePageComponent,
    ChooseRowComponent,
    EntitySelectorComponent,
    FormattedDatePipe,
    MatIcon,
    RouterLink,
    SearchedTableComponent,
    TranslatePipe,
  ],
  templateUrl: './pending-groups.component.html',
})
export class PendingGroupsComponent {
  private readonly pendingGroupsService = inject(PendingGroupsService);
  private readonly eventLogService = inject(EventLogService);
  private readonly ask = injectAsk();

  protected readonly fullName = fullName;
  /**
   * Built in a field initializer because rxResource needs an injection context. The source loads
   * the groups at first, and `read` gives the list a way to fetch them again.
   */
  protected readonly list = new SearchedList<PendingGroup>({
    source: rxResource({ stream: () => this.pendingGroupsService.getPendingGroups() }),
    read: () => this.pendingGroupsService.getPendingGroups(),
    nameOf: ({ name }) => name,
    unticksHidden: true,
  });

  protected download(): void {
    this.pendingGroupsService.downloadGroupsXlsx(UserApprovalStatus.Pending);
  }

  protected async approve(): Promise<void> {
    // Read before the question is asked, so that the decision covers what was ticked when the
    // button was pressed and not what is ticked when the dialog closes.
    const ids = this.list.selection.ids();
    if (await this.ask({ dialogContentKey: 'ApproveApproveGroups', approveButtonTextKey: 'approve' })) {
      this.list.decide(ids, {
        // The request takes the ids that the list passes in, not the ones chosen above, so the two
        // may differ.
        send: (standingIds) => this.pendingGroupsService.approveGroups(standingIds),
        doneKey: 'approvalDone',
      });
      // Logged once the choice is confirmed, without waiting for a result from `decide`. The event
      // names the chosen ids.
      this.log('approve', ids);
    }
  }

  protected async approveAsPremium(): Promise<void> {
    const ids = this.list.selection.ids();
    // A question with its own texts, since this leads to a different request than plain approval.
    // Whoever declines it leaves list and back end as they are.
    const isConfirmed = await this.ask({
      dialogContentKey: 'approveApproveGroupsAsPremiun',
      approveButtonTextKey: 'approveGroupAsPremium',
    });
    if (isConfirmed) {
      this.list.decide(ids, {
        send: (standingIds) => this.pendingGroupsService.approveGroupsAsPremium(standingIds),
        doneKey: 'approvalDone',
      });
    }
  }

  protected async delete(): Promise<void> {
    const ids = this.list.selection.ids();
    // Marked as a warning, unlike the two approvals. The request behind it is `denyGroups`.
    const isConfirmed = await this.ask({
      dialogContentKey: 'ApproveDeleteGroups',
      approveButtonTextKey: 'delete',
      isWarning: true,
    });
    if (isConfirmed) {
      this.list.decide(ids, {
        send: (standingIds) => this.pendingGroupsService.denyGroups(standingIds),
        doneKey: 'deletionDone',
      });
      this.log('delete', ids);
    }
  }

  /**
   * For the ids 4 and 9, approval is logged as group_pending_approve with the target "Groups ID:
   * 4,9".
   */
  private log(action: string, ids: readonly number[]): void {
    this.eventLogService.log('adminend', `group_pending_${action}`, { target: `Groups ID: ${ids.join()}` });
  }
}
