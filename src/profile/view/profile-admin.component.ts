import { Component, computed, inject, linkedSignal, signal } from '@angular/core';
import { FormsModule } from '@angular/forms';
import { MatDialog } from '@angular/material/dialog';
import { MatIcon } from '@angular/material/icon';
import { Router, RouterLink } from '@angular/router';
import { finalize } from 'rxjs';
import { AdminSettingsService } from '../../admin/settings/admins/admin-settings.service';
import { failureIsTold } from '../../core/feedback/failure-is-told';
import { ZnErrorsService } from '../../core/feedback/zn-errors.service';
import { ZnLoadingService } from '../../core/feedback/zn-loading.service';
import { UserApprovalStatus } from '../../core/member/user-approval-status';
import { LanguageService } from '../../core/translations/language.service';
import { EventLogService } from '../../core/usage-events/event-log.service';
import { injectAsk } from '../../shared/dialogs/ready-made/ask';
import { FormattedDatePipe } from '../../shared/pipes/formatted-date.pipe';
import { TranslatePipe } from '../../shared/pipes/translate.pipe';
import { SwitchComponent } from '../../shared/small-controls/switch.component';
import { nameOf } from '../model/profile-fields';
import type { AdminNote } from '../model/user-profile';
import { UserProfileService } from '../user-profile.service';
import { ProfilePage } from './profile-page';

const NOTE_LENGTH = 400;

/** What administrators see of a member and do for one. */
@Component({
  selector: 'profile-admin',
  imports: [FormattedDatePipe, FormsModule, MatIcon, RouterLink, SwitchComponent, TranslatePipe],
  templateUrl: './profile-admin.component.html',
  styleUrls: ['./topics.scss', './profile-admin.component.scss'],
})
export class ProfileAdminComponent {
  private readonly dialog = inject(MatDialog);
  private readonly router = inject(Router);
  private readonly ask = injectAsk();
  private readonly userProfileService = inject(UserProfileService);
  private readonly adminSettingsService = inject(AdminSettingsService);
  private readonly loadingService = inject(ZnLoadingService);
  private readonly znErrorsService = inject(ZnErrorsService);
  private readonly languageService = inject(LanguageService);
  private readonly eventLogService = inject(EventLogService);
  protected readonly page = inject(ProfilePage);

  protected readonly Status = UserApprovalStatus;
  protected readonly noteLength = NOTE_LENGTH;
  protected readonly profile = this.page.profile;
  protected readonly isSaving = signal(false);

  // What is typed here counts once it is saved.
  protected readonly uniqueId = linkedSignal(() => this.profile().uniqueId ?? '');
  protected readonly dateOfBirth = linkedSignal(() => this.profile().dateOfBirth?.slice(0, 10) ?? '');
  protected readonly notes = linkedSignal<readonly AdminNote[]>(() => this.profile().adminNotes);
  /** The position of the note that is being written. */
  protected readonly openNote = signal<number | null>(null);

  /** As the administrator left it, until the back end has answered. */
  protected readonly isAdminShown = linkedSignal(() => this.profile().isAdmin);
  private readonly mayManageAdmins = computed(() => Boolean(this.page.viewer()?.canManageAdmins));
  protected readonly isToggleAdminSwitchDisabled = computed(() => this.profile().isAdmin && !this.mayManageAdmins());
  protected readonly shouldShowDeleteButton = computed(
    () =>
      this.profile().approvalStatus === UserApprovalStatus.Approved &&
      !this.page.isMine() &&
      (!this.profile().isAdmin || this.mayManageAdmins()),
  );

  protected updateApprovalStatus(approvalStatus: UserApprovalStatus): void {
    this.userProfileService.updateApprovalStatus(approvalStatus, this.profile().id).subscribe({
      next: () => {
        this.page.change({ approvalStatus });
        this.loadingService.stop('UpdateSuccessful');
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
    this.dialog
      .open<unknown, string, { sendNotification: boolean }>(DeleteUserDialogComponent, {
        data: nameOf(this.profile()),
        width: '400px',
      })
      .afterClosed()
      .subscribe((answer) => answer && this.deleteUser(id, answer.sendNotification));
  }

  protected async toggleAdmin(isAdmin: boolean): Promise<void> {
    const { id } = this.profile();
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
        if (outcome?.isSuccess) {
          this.page.change({ isAdmin });
          this.loadingService.stop('UpdateSuccessful');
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

  protected addNote(): void {
    const viewer = this.page.viewer()!;
    this.openNote.set(this.notes().length);
    this.notes.update((notes) => [
      ...notes,
      {
        text: '',
        modifiedUserId: viewer.id,
        modifiedUserFullName: `${viewer.firstName} ${viewer.lastName}`,
        modifiedDate: new Date().toISOString(),
      },
    ]);
    this.markChanged();
  }

  protected writeNote(at: number, text: string): void {
    this.notes.update((notes) => notes.map((note, index) => (index === at ? { ...note, text } : note)));
    this.markChanged();
  }

  protected deleteNote(at: number): void {
    this.openNote.set(null);
    this.notes.update((notes) => notes.filter((_, index) => index !== at));
    this.markChanged();
  }

  protected markChanged(): void {
    const { uniqueId, dateOfBirth, adminNotes } = this.profile();
    this.page.hasUnsavedData.set(
      this.uniqueId() !== (uniqueId ?? '') ||
        this.dateOfBirth() !== (dateOfBirth?.slice(0, 10) ?? '') ||
        JSON.stringify(this.notes().filter(({ text }) => text.trim())) !== JSON.stringify(adminNotes),
    );
  }

  protected onSaveAdminData(): void {
    const { id, uniqueId: previousId } = this.profile();
    const uniqueId = this.uniqueId().trim() || null;
    const data = {
      dateOfBirth: this.dateOfBirth() ? `${this.dateOfBirth()}T00:00:00Z` : null,
      uniqueId,
      adminNotes: this.notes().filter(({ text }) => text.trim()),
    };
    this.isSaving.set(true);
    this.userProfileService
      .updateAdminData(data, id)
      .pipe(finalize(() => this.isSaving.set(false)))
      .subscribe({
        next: () => {
          this.openNote.set(null);
          this.page.hasUnsavedData.set(false);
          this.loadingService.stop('UpdateSuccessful');
          const name = previousId ? 'profile_update_unique_id' : 'profile_insert_unique_id';
          this.eventLogService.log('adminend', name, { target: String(id), keywords: uniqueId ?? '' });
          this.readAgain(id);
        },
        error: failureIsTold,
      });
  }

  /** New notes have got their numbers: a later save must not store them twice. */
  private readAgain(id: number): void {
    this.userProfileService.getUserProfile(id).subscribe({
      next: (profile) => profile && this.page.change(profile),
      error: failureIsTold,
    });
  }

  private deleteUser(id: number, sendNotification: boolean): void {
    const name = nameOf(this.profile());
    this.userProfileService.deleteUser(id, sendNotification).subscribe({
      next: () => {
        void this.router.navigateByUrl('/feed');
        this.loadingService.stop(`${this.languageService.translate('deleted')} ${name}`);
      },
      error: failureIsTold,
    });
  }
}
