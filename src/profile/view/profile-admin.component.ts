/*
 * Holds an administrator's form over one member's unique id, birthday and notes, beside actions
 * that take effect by themselves: approval, administrator rights and deletion. The form copies the
 * profile when it is made, and hasChanges measures it against the page's profile. A save reads the
 * stored profile first, lays the changes over it, stores the result, reads again and lets takeOver
 * bring the answer into the form. Notes go through this as objects whose identity lasts while
 * their content changes, and number gives ids to the new ones.
 */
import { Component, computed, inject, linkedSignal, signal, type WritableSignal } from '@angular/core';
import { FormControl, FormsModule, ReactiveFormsModule } from '@angular/forms';
import { MatDialog } from '@angular/material/dialog';
import { MatIcon } from '@angular/material/icon';
import { MatInput } from '@angular/material/input';
import { Router, RouterLink } from '@angular/router';
import { finalize, switchMap, tap } from 'rxjs';
import { AdminSettingsService } from '../../admin/settings/admins/admin-settings.service';
import { dayOf, writtenDay } from '../../core/dates/calendar-day';
import { ZnDateTimeService } from '../../core/dates/zn-date-time.service';
import { failureIsTold } from '../../core/feedback/failure-is-told';
import { NoticesService } from '../../core/feedback/notices.service';
import { ZnErrorsService } from '../../core/feedback/zn-errors.service';
import { UserApprovalStatus } from '../../core/member/user-approval-status';
import { injectHasGoneOn } from '../../core/navigation/has-gone-on';
import { changesOver } from '../../core/saving/changes-over';
import { injectReadBeforeSaving } from '../../core/saving/read-before-saving';
import { HorizontalSettingsService } from '../../core/settings/horizontal-settings.service';
import { LanguageService } from '../../core/translations/language.service';
import { EventLogService } from '../../core/usage-events/event-log.service';
import { DateFieldComponent } from '../../shared/date-range/date-field.component';
import { injectAsk } from '../../shared/dialogs/ready-made/ask';
import { FocusDirective } from '../../shared/directives/focus.directive';
import { ListItemAnimationDirective } from '../../shared/directives/list-item-animation.directive';
import { FORM_FIELD } from '../../shared/form-field/form-field';
import { EditDeleteMenuBuilder } from '../../shared/menus/edit-delete-menu-builder';
import { ItemMenuComponent } from '../../shared/menus/item-menu.component';
import { FormattedDatePipe } from '../../shared/pipes/formatted-date.pipe';
import { TranslatePipe } from '../../shared/pipes/translate.pipe';
import { SwitchComponent } from '../../shared/small-controls/switch.component';
import { protectChanges } from '../../shared/unsaved-changes/protect-changes';
import { nameOf } from '../model/profile-fields';
import type { AdminNote, UserProfile } from '../model/user-profile';
import { type AdminData, UserProfileService } from '../user-profile.service';
import { noteChanges } from './note-changes';
import { ProfilePage } from './profile-page';

const NOTE_LENGTH = 400;

/** Two new notes may look alike: each is told by itself, and holds what it says. */
interface WrittenNote {
  /**
   * The object stays the same while its content is replaced, so opened, deleteNote and the map of
   * a running save can go by identity even for a note that has no id.
   */
  content: WritableSignal<AdminNote>;
}

const birthdayOf = ({ dateOfBirth }: UserProfile): Date | null => (dateOfBirth ? dayOf(dateOfBirth) : null);

const writtenBirthday = (day: Date | null): string | null => day && writtenDay(day);

/**
 * Puts a profile into the form in which data is sent, with the same rules as writtenData: an empty
 * unique id becomes null and the birthday goes through a Date and back. Otherwise mere spelling
 * would count as a change.
 */
const storedData = (profile: UserProfile): AdminData => ({
  dateOfBirth: writtenBirthday(birthdayOf(profile)),
  uniqueId: profile.uniqueId || null,
  adminNotes: profile.adminNotes,
});

/** What administrators see of a member and do for one. Each member has a form of their own. */
@Component({
  selector: 'profile-admin',
  imports: [
    DateFieldComponent,
    FocusDirective,
    FORM_FIELD,
    FormattedDatePipe,
    FormsModule,
    ItemMenuComponent,
    ListItemAnimationDirective,
    MatIcon,
    MatInput,
    ReactiveFormsModule,
    RouterLink,
    SwitchComponent,
    TranslatePipe,
  ],
  templateUrl: './profile-admin.component.html',
  styleUrls: ['./topics.scss', './profile-admin.component.scss'],
})
export class ProfileAdminComponent {
  private readonly dialog = inject(MatDialog);
  private readonly router = inject(Router);
  private readonly hasGoneOn = injectHasGoneOn();
  private readonly ask = injectAsk();
  private readonly readBeforeSaving = injectReadBeforeSaving();
  private readonly userProfileService = inject(UserProfileService);
  private readonly adminSettingsService = inject(AdminSettingsService);
  private readonly notices = inject(NoticesService);
  private readonly znErrorsService = inject(ZnErrorsService);
  private readonly languageService = inject(LanguageService);
  private readonly znDateTimeService = inject(ZnDateTimeService);
  private readonly eventLogService = inject(EventLogService);
  private readonly horizontalSettings = inject(HorizontalSettingsService).horizontalSettings;
  protected readonly page = inject(ProfilePage);

  protected readonly Status = UserApprovalStatus;
  protected readonly noteLength = NOTE_LENGTH;
  protected readonly profile = this.page.profile;
  protected readonly isSaving = signal(false);
  private readonly isDeleted = signal(false);
  protected readonly dateFormat = computed(() => (this.horizontalSettings()?.dateFormat ?? 'DD/MM/YYYY').toUpperCase());

  // What is typed here counts once it is saved.
  protected readonly uniqueId = signal(this.profile().uniqueId ?? '');
  /**
   * Takes the birthday once, as the signals around it take theirs; later profiles reach the form
   * through takeOver, so a change elsewhere on the page does not wipe what is being written.
   */
  protected readonly dateOfBirth = new FormControl(birthdayOf(this.profile()));
  protected readonly notes = signal<readonly WrittenNote[]>(
    this.profile().adminNotes.map((note) => ({ content: signal(note) })),
  );
  protected readonly noteMenu = computed(() =>
    EditDeleteMenuBuilder.buildEditDeleteMenu(
      this.languageService.translate('edit'),
      this.languageService.translate('delete'),
    ),
  );
  /** The note that is being written. */
  protected readonly opened = signal<WrittenNote | null>(null);

  /** As the administrator left it, until the back end has answered. */
  protected readonly isAdminShown = linkedSignal(computed(() => this.profile().isAdmin));
  private readonly mayManageAdmins = computed(() => Boolean(this.page.viewer()?.canManageAdmins));
  /**
   * Making an administrator is not held back here, taking the rights away needs canManageAdmins. A
   * viewer without it who turns the switch on therefore cannot turn it off again.
   */
  protected readonly isToggleAdminSwitchDisabled = computed(() => this.profile().isAdmin && !this.mayManageAdmins());
  protected readonly shouldShowDeleteButton = computed(
    () =>
      this.profile().approvalStatus === UserApprovalStatus.Approved &&
      !this.page.isMine() &&
      (!this.profile().isAdmin || this.mayManageAdmins()),
  );

  constructor() {
    protectChanges(() => !this.isDeleted() && this.hasChanges());
  }

  protected updateApprovalStatus(approvalStatus: UserApprovalStatus): void {
    const { id } = this.profile();
    this.userProfileService.updateApprovalStatus(approvalStatus, id).subscribe({
      next: () => {
        this.page.change(id, { approvalStatus });
        this.notices.tell('UpdateSuccessful');
      },
      error: failureIsTold,
    });
  }

  /** Administrators lose their rights first, where all of them are listed. */
  protected async deleteUserOrAdmin(): Promise<void> {
    const { id, isAdmin } = this.profile();
    if (isAdmin) {
      void this.router.navigateByUrl('/admin/settings/admins');
      return;
    }
    const { DeleteUserDialogComponent } = await import('./delete-user-dialog.component');
    // Cancelling gives an empty string and a click beside the dialog undefined; neither is true,
    // so nothing is deleted. The choice about the email is read after closing, when the checkbox
    // has its last state.
    this.dialog
      .open<unknown, ProfilePage, boolean>(DeleteUserDialogComponent, { data: this.page, width: '400px' })
      .afterClosed()
      .subscribe((isConfirmed) => isConfirmed && this.deleteUser(id, this.page.isDeletionTold()));
  }

  protected async toggleAdmin(isAdmin: boolean): Promise<void> {
    const { id } = this.profile();
    // Moves the switch ahead of the answer. A refusal in the dialog, an answer of failure and an
    // error each set it back by hand: profile().isAdmin has not changed by then, so the linked
    // signal would not fall back by itself.
    this.isAdminShown.set(isAdmin);
    const isConfirmed = await this.ask({
      dialogTitleKey: isAdmin ? 'warning' : 'pleaseNote',
      dialogContentKey: isAdmin
        ? 'userProfile_AssignUserAsPlatformAdminWarningText'
        : 'userProfile_RemoveUserFromPlatformAdminWarningText',
      approveButtonTextKey: 'proceed',
    });
    if (!isConfirmed) {
      this.isAdminShown.set(!isAdmin);
      return;
    }
    const request$ = isAdmin
      ? this.adminSettingsService.addPlatformAdminRights(id)
      : this.adminSettingsService.removeSchoolAdminRights(id);
    request$.subscribe({
      next: (outcome) => {
        // Only an outcome that says false is a failure; an empty answer, or one without isSuccess,
        // counts as done.
        if (outcome?.isSuccess !== false) {
          this.page.change(id, { isAdmin });
          this.notices.tell('UpdateSuccessful');
          const name = isAdmin ? 'user_profile_change_user_to_admin' : 'user_profile_change_admin_to_user';
          this.eventLogService.log('userend', name, { target: { userId: id } });
        } else {
          this.isAdminShown.set(!isAdmin);
          this.znErrorsService.notifyZnResponseError(outcome?.errors ?? []);
        }
      },
      error: () => this.isAdminShown.set(!isAdmin),
    });
  }

  /**
   * Compares dates by their time, since two Date objects are never identical. With 'Sings' stored
   * under 1, an edit or a deletion leaves 0 stored notes found instead of 1, which is a change; a
   * new blank note beside it is none, as it will not be sent.
   */
  private hasChanges(): boolean {
    const { uniqueId, adminNotes } = storedData(this.profile());
    const notes = this.notes().map(({ content }) => content());
    const isStored = ({ id, text }: AdminNote) => adminNotes.some((note) => note.id === id && note.text === text);
    return (
      this.writtenId() !== uniqueId ||
      this.dateOfBirth.value?.getTime() !== birthdayOf(this.profile())?.getTime() ||
      notes.filter(isStored).length !== adminNotes.length ||
      notes.some((note) => note.text.trim() && !isStored(note))
    );
  }

  /** Notes in which nothing was written go. */
  protected openNote(opened: WrittenNote | null): void {
    this.opened.set(opened);
    // The opened note is kept though blank, or one just added by addNote would vanish before a
    // word is written.
    this.notes.update((notes) => notes.filter((note) => note === opened || note.content().text.trim()));
  }

  protected addNote(): void {
    const note = { content: signal(this.byViewer({ text: '' })) };
    this.notes.update((notes) => [...notes, note]);
    this.openNote(note);
  }

  protected writeNote({ content }: WrittenNote, text: string): void {
    // Only the id survives: whoever types becomes the note's author as of now.
    content.update(({ id }) => this.byViewer({ id, text }));
  }

  /** A stored note that was emptied, or says the same as before, is as it was. */
  protected leaveNote({ content }: WrittenNote): void {
    const { id, text } = content();
    const stored = id && this.profile().adminNotes.find((other) => other.id === id);
    if (stored && ['', stored.text.trim()].includes(text.trim())) {
      // Puts back the whole note, since writeNote has already replaced its author and date.
      content.set(stored);
    }
  }

  protected deleteNote(deleted: WrittenNote): void {
    this.notes.update((notes) => notes.filter((note) => note !== deleted));
  }

  /** What is written while the data is on its way goes with the next save. */
  protected onSaveAdminData(): void {
    this.dateOfBirth.markAsTouched();
    if (this.dateOfBirth.invalid) {
      return;
    }
    // Has to come before the notes are gathered, so that blank ones are not sent.
    this.openNote(null);
    const { id } = this.profile();
    // The state the form started from. Together with what is stored and what was written it shows
    // which changes were made here.
    const before = storedData(this.profile());
    // Remembers what each note said when the save began; its signal may move on during the
    // requests, and ids found later still reach the right note.
    const sentNotes = new Map(this.notes().map((note) => [note, note.content()]));
    const sent = this.writtenData();
    this.isSaving.set(true);
    this.readBeforeSaving(this.userProfileService.getUserProfile(id))
      .pipe(
        switchMap((profile) => {
          const stored = storedData(profile);
          // An earlier save may have been stored though its answer was lost.
          this.number(sentNotes, stored.adminNotes);
          // If the form began with 'K-1 ' and no birthday, sent 'K-20', and somebody has stored
          // 1990-05-01 meanwhile, the data has both 'K-20' and that birthday.
          const data = changesOver(stored, before, { ...sent, adminNotes: [...sentNotes.values()] });
          return this.userProfileService.updateAdminData(data, id).pipe(
            tap(() => {
              // Told here rather than at the end, because the data is stored even if the reading
              // that follows fails.
              this.notices.tell('UpdateSuccessful');
              this.logSave(id, data, stored);
            }),
          );
        }),
        // New notes have got their numbers: a later save must not store them twice.
        switchMap(() => this.userProfileService.getUserProfile(id)),
        finalize(() => this.isSaving.set(false)),
      )
      .subscribe({
        next: (profile) => {
          if (profile) {
            this.number(sentNotes, profile.adminNotes);
            // Only the id, just found by number, is added, so that words typed during the save
            // stay.
            sentNotes.forEach(({ id }, { content }) => content.update((written) => ({ ...written, id })));
            this.takeOver(profile, { ...sent, adminNotes: [...sentNotes.values()] });
          }
        },
        error: failureIsTold,
      });
  }

  private writtenData(): AdminData {
    return {
      dateOfBirth: writtenBirthday(this.dateOfBirth.value),
      uniqueId: this.writtenId(),
      adminNotes: this.notes().map(({ content }) => content()),
    };
  }

  /** Without blanks around it, unless it was stored with them. */
  private writtenId(): string | null {
    const { uniqueId } = this.profile();
    // With 'K-1 ' stored and untouched, the blank stays and nothing counts as changed; 'K-20 '
    // typed anew gives 'K-20', and an empty field gives null as in storedData.
    return (this.uniqueId() === uniqueId ? uniqueId : this.uniqueId().trim()) || null;
  }

  private number(sentNotes: Map<WrittenNote, AdminNote>, stored: readonly AdminNote[]): void {
    // Each id is given out once: of two new notes that both say 'Cooks', with 6 and 8 stored under
    // those words, the first gets 6 and the second 8.
    const knownIds = new Set([...sentNotes.values()].map((note) => note.id));
    for (const [note, sent] of sentNotes) {
      const id = sent.id ?? stored.find((other) => other.text === sent.text && !knownIds.has(other.id))?.id;
      knownIds.add(id);
      sentNotes.set(note, { ...sent, id });
    }
  }

  /** What others have changed comes into view, and what was written here since it was sent stays. */
  private takeOver(profile: UserProfile, sent: AdminData): void {
    // Has to be read before the page takes the new profile, as writtenId goes by the known one.
    const written = this.writtenData();
    const shown = changesOver(storedData(profile), sent, written);
    // Compares trimmed values and leaves the field alone when they agree, so a blank at the end of
    // what is being typed is not taken away.
    if (shown.uniqueId !== written.uniqueId) {
      this.uniqueId.set(shown.uniqueId ?? '');
    }
    if (shown.dateOfBirth !== written.dateOfBirth) {
      this.dateOfBirth.setValue(birthdayOf(profile));
    }
    this.notes.update((notes) =>
      shown.adminNotes.map((content) => {
        // Keeps the object a note already has, so that opened still points to it; a note without
        // an id is known by its content object.
        const known = notes.find(
          (note) => note.content() === content || (content.id && note.content().id === content.id),
        );
        known?.content.set(content);
        return known ?? { content: signal(content) };
      }),
    );
    this.page.change(profile.id, profile);
  }

  private byViewer(note: Pick<AdminNote, 'id' | 'text'>): AdminNote {
    const { id, firstName, lastName } = this.page.viewer()!;
    return {
      ...note,
      modifiedUserId: id,
      modifiedUserFullName: `${firstName} ${lastName}`,
      modifiedDate: new Date().toISOString(),
    };
  }

  private logSave(id: number, { uniqueId, adminNotes }: AdminData, before: AdminData): void {
    // Goes by what was stored just before: replacing 'K-1 ' is an update, a first id an insertion.
    const name = before.uniqueId ? 'profile_update_unique_id' : 'profile_insert_unique_id';
    this.eventLogService.log('adminend', name, { target: String(id), keywords: uniqueId ?? '' });
    // The comparison is with the profile read right before the save, so notes that others added or
    // edited in the meantime are not told as this administrator's.
    this.eventLogService.log('adminend', 'profile_admin_note_save', {
      target: noteChanges(before.adminNotes, adminNotes, this.page.viewer()!.id, (moment) =>
        this.znDateTimeService.getFormattedDate(moment),
      ),
    });
  }

  private deleteUser(id: number, sendNotification: boolean): void {
    const name = nameOf(this.profile());
    this.userProfileService.deleteUser(id, sendNotification).subscribe({
      next: () => {
        // Comes before navigating, or the guard for unsaved changes could hold up the way out.
        this.isDeleted.set(true);
        if (!this.hasGoneOn()) {
          void this.router.navigateByUrl('/feed');
        }
        this.notices.tell(`${this.languageService.translate('deleted')} ${name}`);
      },
      error: failureIsTold,
    });
  }
}
