/*
 * Loads the rules for joining a group together with its administrators, lets them be edited in one
 * form and saves the edits over whatever is stored by then. read() feeds the stored resource, from
 * which both form and before are derived. save() reads once more, lays the difference between
 * before and the sent values over the fresh data and sends the result. finish() then checks
 * whether the user may still be here, and show() brings the stored data into the same form while
 * keeping what was typed meanwhile.
 */
import { Component, computed, inject, linkedSignal, signal } from '@angular/core';
import { rxResource } from '@angular/core/rxjs-interop';
import { ReactiveFormsModule, Validators } from '@angular/forms';
import { MatIcon } from '@angular/material/icon';
import { Router } from '@angular/router';
import { EMPTY, finalize, forkJoin, map, type Observable, switchMap } from 'rxjs';
import { failureIsTold } from '../../../core/feedback/failure-is-told';
import { NoticesService } from '../../../core/feedback/notices.service';
import { addressOfGroup, injectGroupOfPage } from '../../../core/groups/group-data';
import { GroupHeaderService } from '../../../core/groups/group-header.service';
import { GroupsService } from '../../../core/groups/groups.service';
import { UsersService } from '../../../core/member/users.service';
import { changesOver, saysTheSame } from '../../../core/saving/changes-over';
import { injectReadBeforeSaving } from '../../../core/saving/read-before-saving';
import { settle } from '../../../core/saving/settle';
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
import { locationControl } from '../../form/group-form';
import { GroupAdminService } from '../group-admin.service';
import {
  keyOfEntry,
  type MembersForm,
  membersFormOf,
  membersOf,
  type MembersValues,
  type StoredMembers,
} from './members-form';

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
  private readonly notices = inject(NoticesService);
  private readonly currentUser = inject(UsersService).currentUser;
  private readonly router = inject(Router);
  private readonly ask = injectAsk();
  private readonly readBeforeSaving = injectReadBeforeSaving();
  private readonly group = injectGroupOfPage();

  protected readonly searchableUsers = inject(SearchableUsersService);
  /**
   * While the page has no group the params are undefined, and the resource then stays idle instead
   * of calling read().
   */
  protected readonly stored = rxResource({
    params: () => this.group()?.groupId,
    stream: ({ params: groupId }) => this.read(groupId),
  });
  /**
   * Each new value of stored builds a whole new form and drops what was typed. That is why show()
   * alters the existing controls after saving and leaves stored alone.
   */
  protected readonly form = computed(() => (this.stored.hasValue() ? membersFormOf(this.stored.value()) : undefined));
  /** What the form said when it was filled or saved last. */
  private readonly before = linkedSignal(() =>
    this.stored.hasValue() ? membersFormOf(this.stored.value()).getRawValue() : undefined,
  );
  protected readonly userFilters = computed(() => this.filtersFor(GroupTaggableUsersType.UsersForEdit));
  protected readonly adminFilters = computed(() => this.filtersFor(GroupTaggableUsersType.UsersForCreate));
  protected readonly isSaving = signal(false);

  constructor() {
    protectChanges(() => Boolean(this.form()?.dirty));
  }

  /** New administrators can do everything here, so that is asked first. */
  protected async save(): Promise<void> {
    const form = this.form()!;
    // Closing the question without approval counts as no, and nothing has been sent or changed by
    // then.
    if (form.controls.groupAdmins.dirty && !(await this.askAboutAdmins())) {
      return;
    }
    const id = this.group()!.groupId;
    // Taken after the question, this snapshot is what goes out; show() later holds the form
    // against it to see what was typed since.
    const sent = form.getRawValue();
    this.isSaving.set(true);
    // All three sides pass through membersOf so that they have the same shape; the stored data
    // goes through a form first, which also drops options nobody can choose any more. If before
    // has administrators 5 and 6, sent has 5 and someone else has added 8 meanwhile, 6 goes while
    // 5 and 8 remain.
    this.readBeforeSaving(this.read(id))
      .pipe(
        map((stored) =>
          changesOver(
            membersOf(membersFormOf(stored).getRawValue()),
            membersOf(this.before()!),
            membersOf(sent),
            keyOfEntry,
          ),
        ),
        switchMap(({ groupAdmins, ...filters }) =>
          this.groupAdminService.updateGroupFilters({
            id,
            ...filters,
            groupAdminIds: groupAdmins.map((admin) => admin.id),
          }),
        ),
        finalize(() => this.isSaving.set(false)),
      )
      .subscribe({
        next: () => {
          // The next save is measured from here. Left at the old values, before would make these
          // edits count as new changes again.
          this.before.set(settle(form, sent) as MembersValues);
          this.notices.tell('SettingsHaveBeenSaved');
          this.finish(form, sent);
        },
        error: failureIsTold,
      });
  }

  private read(groupId: number): Observable<StoredMembers> {
    // forkJoin answers once all three requests are complete, and one failure fails the whole read,
    // so a form is never filled from half the data.
    return forkJoin({
      filters: this.groupAdminService.getGroupFilters(groupId),
      options: this.groupsService.getAllActiveAdditionalSettings(),
      admins: this.groupAdminService.getGroupAdmins(groupId),
    });
  }

  /** Whoever has given up looking after it goes. In an initiative that takes more: the whole volunteer portal's right. */
  private finish(form: MembersForm, sent: MembersValues): void {
    const { isSchoolAdmin } = this.currentUser()!;
    const group = this.group()!;
    this.groupHeaderService
      .getGroupHeaderData(group.groupId, true)
      .pipe(
        switchMap(({ isGroupAdmin }) => {
          // Either right is enough to stay. Otherwise EMPTY ends the stream, so show() does not
          // run on a page that is being left.
          if (isSchoolAdmin || isGroupAdmin) {
            return this.read(group.groupId);
          }
          void this.router.navigateByUrl(group.isVolunteer ? '/volunteer/members' : `${addressOfGroup(group)}/members`);
          return EMPTY;
        }),
      )
      .subscribe({ next: (stored) => this.show(form, sent, stored), error: failureIsTold });
  }

  /**
   * Whoever was added by name is a member now, others may have named administrators, and the back end may have tidied the
   * places. What was written here since it was sent stays.
   */
  private show(form: MembersForm, sent: MembersValues, stored: StoredMembers): void {
    const storedForm = membersFormOf(stored);
    const shown = storedForm.getRawValue();
    const before = settle(form, sent, shown) as MembersValues;
    // The field has a rule of its own, which stays.
    form.controls.groupAdmins[stored.admins.length ? 'addValidators' : 'removeValidators'](Validators.required);
    // Adding or removing a validator does not check the field again by itself, so its validity
    // would stay that of the old rule until the next edit.
    form.controls.groupAdmins.updateValueAndValidity();
    const { location } = form.controls.rules.controls;
    const places = shown.rules.location;
    // A text that is no place yet is not valid.
    if (location.valid && saysTheSame(location.getRawValue(), sent.rules.location)) {
      // Rows are reused where they exist and created beyond that: with one row and three stored
      // places, the first row takes a new value and two are added.
      places.forEach((place, index) => {
        const field = location.at(index) ?? locationControl();
        field.setValue(place);
        location.setControl(index, field);
      });
      // An index of -1 means the last row, so three rows and one place lead to two removals.
      while (location.length > places.length) {
        location.removeAt(-1);
      }
      // The places just shown become the starting point too; otherwise the next save would take
      // the back end's tidying for an edit.
      before.rules.location = places;
    }
    this.before.set(before);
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
