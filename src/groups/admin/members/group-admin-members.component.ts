import { Component, computed, inject, signal } from '@angular/core';
import { rxResource } from '@angular/core/rxjs-interop';
import { ReactiveFormsModule } from '@angular/forms';
import { MatIcon } from '@angular/material/icon';
import { Router } from '@angular/router';
import { filter, finalize, forkJoin } from 'rxjs';
import { failureIsTold } from '../../../core/feedback/failure-is-told';
import { ZnLoadingService } from '../../../core/feedback/zn-loading.service';
import { addressOfGroup, injectGroupOfPage } from '../../../core/groups/group-data';
import { GroupHeaderService } from '../../../core/groups/group-header.service';
import { GroupsService } from '../../../core/groups/groups.service';
import { UsersService } from '../../../core/member/users.service';
import { injectAsk } from '../../../shared/dialogs/ready-made/ask';
import { SaveBarComponent } from '../../../shared/form-field/save-bar.component';
import { TranslatePipe } from '../../../shared/pipes/translate.pipe';
import { protectChanges } from '../../../shared/unsaved-changes/protect-changes';
import type { AutoCompleteUserFilters } from '../../../shared/user-picker/auto-complete-user-filters';
import { AutocompleteActionType } from '../../../shared/user-picker/autocomplete-action-type';
import { AutocompleteChipsExtendedComponent } from '../../../shared/user-picker/autocomplete-chips-extended.component';
import { GroupTaggableUsersType } from '../../../shared/user-picker/group-taggable-users-type';
import { SearchableUsersService } from '../../../shared/user-picker/searchable-users.service';
import { AwaitedComponent } from '../../../shared/widgets/awaited.component';
import { AddMembersComponent } from '../../form/add-members.component';
import { groupFiltersOf } from '../../form/group-filters';
import { GroupAdminService } from '../group-admin.service';
import { membersFormOf } from './members-form';

/** Decides who becomes a member of a group without asking, and who looks after it. */
@Component({
  selector: 'group-admin-members',
  imports: [
    AddMembersComponent,
    AutocompleteChipsExtendedComponent,
    AwaitedComponent,
    MatIcon,
    ReactiveFormsModule,
    SaveBarComponent,
    TranslatePipe,
  ],
  templateUrl: './group-admin-members.component.html',
  host: { class: 'stack narrow' },
})
export class GroupAdminMembersComponent {
  private readonly groupAdminService = inject(GroupAdminService);
  private readonly groupHeaderService = inject(GroupHeaderService);
  private readonly groupsService = inject(GroupsService);
  private readonly loadingService = inject(ZnLoadingService);
  private readonly currentUser = inject(UsersService).currentUser;
  private readonly router = inject(Router);
  private readonly ask = injectAsk();
  private readonly group = injectGroupOfPage();

  protected readonly searchableUsers = inject(SearchableUsersService);
  protected readonly stored = rxResource({
    params: () => this.group()?.groupId,
    stream: ({ params: groupId }) =>
      forkJoin({
        filters: this.groupAdminService.getGroupFilters(groupId),
        options: this.groupsService.getAllActiveAdditionalSettings(),
        admins: this.groupAdminService.getGroupAdmins(groupId),
      }),
  });
  protected readonly form = computed(() => (this.stored.hasValue() ? membersFormOf(this.stored.value()) : undefined));
  protected readonly userFilters = computed(() => this.filtersFor(GroupTaggableUsersType.UsersForEdit));
  protected readonly adminFilters = computed(() => this.filtersFor(GroupTaggableUsersType.UsersForCreate));
  protected readonly isSaving = signal(false);

  constructor() {
    protectChanges(() => Boolean(this.form()?.dirty));
  }

  /** New administrators can do everything here, so that is asked first. */
  protected async save(): Promise<void> {
    const { rules, groupAdmins } = this.form()!.controls;
    if (groupAdmins.dirty && !(await this.askAboutAdmins())) {
      return;
    }
    const id = this.group()!.groupId;
    const groupAdminIds = groupAdmins.value.map((admin) => admin.id);
    this.isSaving.set(true);
    this.groupAdminService
      .updateGroupFilters({ id, ...groupFiltersOf(rules), groupAdminIds })
      .pipe(
        finalize(() => this.isSaving.set(false)),
        filter(Boolean),
      )
      .subscribe({ next: () => this.finish(groupAdminIds), error: failureIsTold });
  }

  private finish(groupAdminIds: readonly (number | string)[]): void {
    const { id, isSchoolAdmin } = this.currentUser()!;
    const group = this.group()!;
    this.form()!.controls.rules.controls.members.reset();
    this.form()!.markAsPristine();
    this.loadingService.stop('SettingsHaveBeenSaved');
    this.groupHeaderService.getGroupHeaderData(group.groupId, true).subscribe({ error: failureIsTold });
    if (!isSchoolAdmin && !groupAdminIds.some((adminId) => Number(adminId) === id)) {
      void this.router.navigateByUrl(group.isVolunteer ? '/volunteer/members' : `${addressOfGroup(group)}/members`);
    }
  }

  private askAboutAdmins(): Promise<boolean | undefined> {
    return this.ask({ dialogContentKey: 'YouSureWantAddAdmin', approveButtonTextKey: 'save' });
  }

  private filtersFor(groupTaggableUsersType: GroupTaggableUsersType): AutoCompleteUserFilters {
    return {
      autocompleteActionType: AutocompleteActionType.Groups,
      groupId: this.group()?.groupId,
      groupTaggableUsersType,
    };
  }
}
