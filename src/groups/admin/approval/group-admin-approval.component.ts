/*
 * Puts a table with the actions to approve and deny above the list of those denied and deleted.
 * Both parts receive the same group id and the same service, through which their actions run.
 * Nothing is rendered until the group is known, and another id builds both parts anew.
 */
import { Component, computed, inject } from '@angular/core';
import { injectGroupOfPage } from '../../../core/groups/group-data';
import { GroupHeaderService } from '../../../core/groups/group-header.service';
import { TranslatePipe } from '../../../shared/pipes/translate.pipe';
import { DeniedAndDeletedUsersComponent } from '../../../shared/users-table/denied-and-deleted-users.component';
import { UsersTableComponent, type UsersTableAction } from '../../../shared/users-table/users-table.component';
import { GroupAdminService } from '../group-admin.service';

/** People who have asked to be let into a group, and those who were refused. */
@Component({
  selector: 'group-admin-approval',
  imports: [DeniedAndDeletedUsersComponent, TranslatePipe, UsersTableComponent],
  template: `
    @if (group()?.groupId; as id) {
      <!-- What is searched for and ticked in one group stays with that group. -->
      @for (groupId of [id]; track groupId) {
        <zn-users-table
          class="card flush"
          [actions]="actions"
          [canDownload]="false"
          [id]="groupId"
          [isSubgroupExist]="hasSubgroups()"
          [userBaseActions]="groupAdminService"
        />
        <h2>{{ 'deniedAndDeleted' | translate }}</h2>
        <zn-denied-and-deleted-users
          class="card"
          [extendedUserActions]="groupAdminService"
          [id]="groupId"
          [shouldHideDownloadDenied]="true"
        />
      }
    }
  `,
  host: { class: 'stack' },
})
export class GroupAdminApprovalComponent {
  /**
   * Read inside hasSubgroups, which therefore follows the header as it changes. A missing count is
   * taken as 0, and a group marked as volunteer yields false whatever the count is.
   */
  private readonly groupHeader = inject(GroupHeaderService).groupHeader;

  protected readonly groupAdminService = inject(GroupAdminService);
  /**
   * May be empty at first. The template waits for its id, and hasSubgroups then goes by the
   * header's count alone.
   */
  protected readonly group = injectGroupOfPage();
  protected readonly actions: readonly UsersTableAction[] = ['approve', 'deny'];
  /** Whoever is refused leaves them too. Initiatives are open to others than the portal's volunteers. */
  protected readonly hasSubgroups = computed(
    () => !this.group()?.isVolunteer && (this.groupHeader().subgroupsCount ?? 0) > 0,
  );
}
