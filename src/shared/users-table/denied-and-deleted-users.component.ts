import { Component, computed, input, signal, viewChild } from '@angular/core';
import { rxResource } from '@angular/core/rxjs-interop';
import { MatIcon } from '@angular/material/icon';
import { UserApprovalStatus } from '../../core/member/user-approval-status';
import { DialogComponent } from '../dialogs/dialog.component';
import { TranslatePipe } from '../pipes/translate.pipe';
import type { ApprovalScope, UserBaseActions } from './user-base-actions';
import { UsersTableComponent, type UsersTableAction } from './users-table.component';

/** How many people were refused, on the platform or in a group, with the way to admit or delete them after all. */
@Component({
  selector: 'zn-denied-and-deleted-users',
  imports: [DialogComponent, MatIcon, TranslatePipe, UsersTableComponent],
  template: `
    <h2>{{ 'usersTitle' | translate }}</h2>
    <p class="line">
      <mat-icon class="i">not_interested</mat-icon>
      <span
        ><b>{{ deniedUsersCount() }}</b> {{ 'denied' | translate }}</span
      >
    </p>
    @if (deniedUsersCount() !== 0) {
      <div class="line">
        @if (!shouldHideManageDenied()) {
          <button type="button" class="btn" aria-haspopup="dialog" (click)="manage()">
            <mat-icon class="i">build</mat-icon>{{ 'manage' | translate }}
          </button>
        }
        @if (!shouldHideDownloadDenied()) {
          <button type="button" class="btn quiet" (click)="download()">
            <mat-icon class="i">file_download</mat-icon>{{ 'download' | translate }}
          </button>
        }
      </div>
    }
    <zn-dialog
      [fullSize]="true"
      [hasControlsSection]="false"
      [hasXButton]="true"
      [title]="'deniedUsers' | translate"
      [(shouldShow)]="showDeniedUsers"
    >
      @if (wasManaged()) {
        <zn-users-table
          [actions]="deniedActions"
          [canDownload]="false"
          [id]="id()"
          [userBaseActions]="extendedUserActions()"
          [usersStatus]="deniedStatus"
        />
      }
    </zn-dialog>
  `,
  host: { class: 'stack' },
})
export class DeniedAndDeletedUsersComponent {
  readonly extendedUserActions = input.required<UserBaseActions>();
  /** The group whose people these are. */
  readonly id = input<ApprovalScope>(null);
  readonly shouldHideManageDenied = input(false);
  readonly shouldHideDownloadDenied = input(false);

  protected readonly deniedStatus = UserApprovalStatus.Denied;
  protected readonly deniedActions: readonly UsersTableAction[] = ['approve', 'delete'];
  protected readonly showDeniedUsers = signal(false);
  /** From then on the list keeps its search and ticks while the dialog is closed. */
  protected readonly wasManaged = signal(false);
  private readonly table = viewChild(UsersTableComponent);

  private readonly counts = rxResource({
    params: () => ({ host: this.extendedUserActions(), id: this.id() }),
    stream: ({ params: { host, id } }) => host.getListToolsCounts(id),
  });
  /** Nothing until it is known. */
  protected readonly deniedUsersCount = computed(() =>
    this.counts.hasValue() ? this.counts.value()?.deniedUsersCount : undefined,
  );

  protected manage(): void {
    this.table()?.readAnew();
    this.wasManaged.set(true);
    this.showDeniedUsers.set(true);
  }

  protected download(): void {
    this.extendedUserActions().DownloadUsersXlsx(UserApprovalStatus.Denied, this.id());
  }
}
