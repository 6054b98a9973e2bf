/*
 * Puts the shared users table on the page for pending users and hands it ManageUsersService as the
 * source of its actions. The selector inside the table leads to the other approval lists.
 */
import { Component, inject } from '@angular/core';
import { UsersTableComponent } from '../../../../shared/users-table/users-table.component';
import { EntitySelectorComponent } from '../entity-selector.component';
import { ManageUsersService } from './manage-users.service';

/** People who have registered and wait to be let in. */
@Component({
  selector: 'pending-users',
  imports: [EntitySelectorComponent, UsersTableComponent],
  template: `
    <zn-users-table class="card flush" [userBaseActions]="manageUsersService">
      <entity-selector entity="pending-users" />
    </zn-users-table>
  `,
})
export class PendingUsersComponent {
  protected readonly manageUsersService = inject(ManageUsersService);
}
