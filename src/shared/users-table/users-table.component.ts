import { Component, computed, inject, input } from '@angular/core';
import { rxResource } from '@angular/core/rxjs-interop';
import { MatIcon } from '@angular/material/icon';
import { RouterLink } from '@angular/router';
import { tap } from 'rxjs';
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

const questions = {
  approve: {
    textKey: 'AreYouSureYouWantToApproveThisUser',
    textForManyKey: 'areYouSureYouWantToApproveTheseUsers',
  },
  deny: {
    textKey: 'AreYouSureYouWantToDenyThisUser',
    textForManyKey: 'areYouSureYouWantToDenyTheseUsers',
  },
  delete: {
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
      stream: ({ params: { host, status, id } }) => host.getUsers(status, id),
    }),
    nameOf: fullName,
  });
  protected readonly fullName = fullName;
  protected readonly isPending = computed(() => this.usersStatus() === UserApprovalStatus.Pending);

  protected download(): void {
    this.userBaseActions().DownloadUsersXlsx(this.usersStatus(), this.id());
  }

  protected async decide(action: UsersTableAction): Promise<void> {
    const ids = this.list.selection.ids();
    const { textKey, textForManyKey } = questions[action];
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
      // Nor does anybody stay ticked whom the search hides.
      this.list.takeAway(ids, this.request(action, ids).pipe(tap(() => this.list.selection.clear())));
      this.log(action, ids);
    }
  }

  private request(action: UsersTableAction, ids: readonly number[]) {
    const host = this.userBaseActions();
    if (action === 'delete' && !this.isPending()) {
      return host.DeletePendingUsers(ids, this.id());
    }
    // Somebody who was never admitted has no account to delete yet: the status says it all.
    const status = {
      approve: UserApprovalStatus.Approved,
      deny: UserApprovalStatus.Denied,
      delete: UserApprovalStatus.Deleted,
    };
    return host.UpdatePendingUsers(ids, status[action], this.id());
  }

  private log(action: UsersTableAction, ids: readonly number[]): void {
    const groupId = this.id();
    if (groupId) {
      this.eventLogService.log('userend', `group_member_${action}`, { target: ids.join(), group_id: groupId });
    } else if (this.isPending()) {
      this.eventLogService.log('adminend', `user_pending_${action}`, { target: `Users id: ${ids.join()}` });
    }
  }
}
