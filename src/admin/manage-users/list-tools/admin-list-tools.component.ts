import { Component, computed, inject, signal } from '@angular/core';
import { rxResource } from '@angular/core/rxjs-interop';
import { UserApprovalStatus } from '../../../core/member/user-approval-status';
import { TranslatePipe } from '../../../shared/pipes/translate.pipe';
import { DeniedAndDeletedUsersComponent } from '../../../shared/users-table/denied-and-deleted-users.component';
import { DownloadPrepopUsersDialogComponent } from '../../../shared/widgets/download-prepop-users-dialog.component';
import { ManageUsersService } from '../approval/users/manage-users.service';
import { CountedListComponent } from './counted-list.component';
import { ListToolsService } from './list-tools.service';
import { PrepopulatedListsComponent } from './prepopulated-lists.component';
import { RegisteredUsersExportComponent } from './registered-users-export.component';

const { Deleted, Denied } = UserApprovalStatus;

/** The platform's lists of people, groups and companies that need no decision. */
@Component({
  selector: 'admin-list-tools',
  imports: [
    CountedListComponent,
    DeniedAndDeletedUsersComponent,
    DownloadPrepopUsersDialogComponent,
    PrepopulatedListsComponent,
    RegisteredUsersExportComponent,
    TranslatePipe,
  ],
  template: `
    <section class="card stack">
      <h2>{{ 'DataDownload' | translate }}</h2>
      <div class="line far">
        <counted-list icon="person" labelKey="registered" [count]="counts()?.registeredUsersCount" />
        <registered-users-export (mailed)="isFileOnItsWay.set(true)" />
      </div>
    </section>

    <prepopulated-lists [counts]="counts()" (changed)="answer.reload()" (mailed)="isFileOnItsWay.set(true)" />
    <zn-download-prepop-users-dialog [showIcon]="true" [(shouldShow)]="isFileOnItsWay" />

    <h2>{{ 'deniedAndDeleted' | translate }}</h2>
    <div class="halves">
      <section class="card stack">
        <zn-denied-and-deleted-users [extendedUserActions]="manageUsersService" />
        <counted-list
          icon="delete"
          labelKey="deletedInLists"
          [count]="counts()?.deletedUsersCount"
          [isFile]="true"
          (download)="downloadUsers()"
        />
      </section>
      <div class="stack">
        <section class="card stack">
          <h2>{{ 'groups' | translate }}</h2>
          <counted-list
            icon="not_interested"
            labelKey="denied"
            [count]="counts()?.deniedGroupsCount"
            [isFile]="true"
            (download)="downloadGroups()"
          />
        </section>
        <section class="card stack">
          <h2>{{ 'companies' | translate }}</h2>
          <counted-list
            icon="delete"
            labelKey="deletedInLists"
            [count]="counts()?.deletedCompaniesCount"
            [isFile]="true"
            (download)="downloadCompanies()"
          />
        </section>
      </div>
    </div>
  `,
  host: { class: 'stack narrow' },
})
export class AdminListToolsComponent {
  private readonly listToolsService = inject(ListToolsService);
  protected readonly manageUsersService = inject(ManageUsersService);

  protected readonly answer = rxResource({ stream: () => this.manageUsersService.getListToolsCounts() });
  protected readonly counts = computed(() => (this.answer.hasValue() ? this.answer.value() : null));
  protected readonly isFileOnItsWay = signal(false);

  protected downloadUsers(): void {
    this.listToolsService.download(`/User/Download/${Deleted}`, 'Deleted Users.csv');
  }

  protected downloadGroups(): void {
    this.listToolsService.download(`/groups/download/${Denied}`, 'Denied groups.csv');
  }

  protected downloadCompanies(): void {
    this.listToolsService.download(`/Companies/Download/${Deleted}`, 'Deleted Companies.csv');
  }
}
