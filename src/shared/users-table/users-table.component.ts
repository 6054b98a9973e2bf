import { Component, computed, inject, input } from '@angular/core';
import { rxResource } from '@angular/core/rxjs-interop';
import { MatIcon } from '@angular/material/icon';
import { RouterLink } from '@angular/router';
import type { Observable } from 'rxjs';
import { injectGroupOfPage } from '../../core/groups/group-data';
import { fullName } from '../../core/member/full-name';
import { UserApprovalStatus } from '../../core/member/user-approval-status';
import { LanguageService } from '../../core/translations/language.service';
import { EventLogService } from '../../core/usage-events/event-log.service';
import { injectAsk } from '../dialogs/ready-made/ask';
import { AvatarComponent } from '../people/avatar.component';
import { FormattedDatePipe } from '../pipes/formatted-date.pipe';
import { TranslatePipe } from '../pipes/translate.pipe';
import { ChoosePageComponent } from '../tables/choose-page.component';
import { ChooseRowComponent } from '../tables/choose-row.component';
import { SearchedList } from '../tables/searched-list';
import { SearchedTableComponent } from '../tables/searched-table.component';
import type { ApprovalScope, UserApprovalItem, UserBaseActions } from './user-base-actions';

export type UsersTableAction = 'approve' | 'deny' | 'delete';

const decisions = {
  approve: {
    doneKey: 'approvalDone',
    textKey: 'AreYouSureYouWantToApproveThisUser',
    textForManyKey: 'areYouSureYouWantToApproveTheseUsers',
  },
  deny: {
    doneKey: 'denialDone',
    textKey: 'AreYouSureYouWantToDenyThisUser',
    textForManyKey: 'areYouSureYouWantToDenyTheseUsers',
  },
  delete: {
    doneKey: 'deletionDone',
    textKey: 'AreYouSureYouWantToDeleteThisUser',
    textForManyKey: 'areYouSureYouWantToDeleteTheseUsers',
  },
};

/**
 * The people of one approval status, on the platform or in a group, to admit, refuse or delete in bulk. What stands
 * inside it is shown before the search.
 */
@Component({
  selector: 'zn-users-table',
  imports: [
    AvatarComponent,
    ChoosePageComponent,
    ChooseRowComponent,
    FormattedDatePipe,
    MatIcon,
    RouterLink,
    SearchedTableComponent,
    TranslatePipe,
  ],
  templateUrl: './users-table.component.html',
  styles: `
    :host {
      display: block;
    }
  `,
})
export class UsersTableComponent {
  private readonly ask = injectAsk();
  private readonly eventLogService = inject(EventLogService);
  private readonly group = injectGroupOfPage();
  protected readonly languageService = inject(LanguageService);

  readonly userBaseActions = input.required<UserBaseActions>();
  readonly usersStatus = input(UserApprovalStatus.Pending);
  /** The group whose people these are. */
  readonly id = input<ApprovalScope>(null);
  readonly actions = input<readonly UsersTableAction[]>(['approve', 'deny', 'delete']);
  readonly canDownload = input(true);
  /** The group has groups inside it, which a refused member leaves too. */
  readonly isSubgroupExist = input(false);

  protected readonly list = new SearchedList<UserApprovalItem>({
    source: rxResource({
      params: () => ({ host: this.userBaseActions(), status: this.usersStatus(), id: this.id() }),
      stream: () => this.getUsers(),
    }),
    read: () => this.getUsers(),
    nameOf: fullName,
  });
  protected readonly fullName = fullName;
  protected readonly isPending = computed(() => this.usersStatus() === UserApprovalStatus.Pending);

  /** Others may have decided about the same people. */
  readAnew(): void {
    this.list.source.reload();
  }

  protected download(): void {
    this.userBaseActions().DownloadUsersXlsx(this.usersStatus(), this.id());
  }

  protected async decide(action: UsersTableAction): Promise<void> {
    const ids = this.list.selection.ids();
    const { doneKey, textKey, textForManyKey } = decisions[action];
    const isConfirmed = await this.ask({
      dialogContentKey:
        action === 'deny' && this.id() && this.isSubgroupExist()
          ? 'areYouSureYouWantToDenyTheseUsersWithinSubgroups'
          : ids.length > 1
            ? textForManyKey
            : textKey,
      approveButtonTextKey: action,
      isWarning: action === 'delete',
    });
    if (isConfirmed) {
      // Nobody stays ticked whom the search hides.
      this.list.selection.forget([...this.list.selection.ticked()].filter((id) => !ids.includes(id)));
      this.list.decide(ids, { send: this.requestFor(action), doneKey });
      this.log(action, ids);
    }
  }

  private getUsers(): Observable<UserApprovalItem[]> {
    return this.userBaseActions().getUsers(this.usersStatus(), this.id());
  }

  /** For the people on show now: the table may belong to another group by the time that it leaves. */
  private requestFor(action: UsersTableAction): (ids: readonly number[]) => Observable<unknown> {
    const [host, id] = [this.userBaseActions(), this.id()];
    // Somebody who was never admitted has no account to delete yet: the status says it all.
    const status = {
      approve: UserApprovalStatus.Approved,
      deny: UserApprovalStatus.Denied,
      delete: this.isPending() ? UserApprovalStatus.Deleted : null,
    }[action];
    return (ids) => (status === null ? host.DeletePendingUsers(ids, id) : host.UpdatePendingUsers(ids, status, id));
  }

  private log(action: UsersTableAction, ids: readonly number[]): void {
    const target = ids.join();
    if (!this.id()) {
      if (this.isPending()) {
        this.eventLogService.log('adminend', `user_pending_${action}`, { target: `Users id: ${target}` });
      }
      return;
    }
    // What is decided for the volunteer portal, which has no id in its addresses, is not recorded.
    const { isVolunteer, isInitiative } = this.group() ?? {};
    if (!isVolunteer || isInitiative) {
      this.eventLogService.log('userend', `group_member_${action}`, { target, group_id: String(this.id()) });
    }
  }
}
