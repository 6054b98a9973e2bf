import { Component, computed, inject } from '@angular/core';
import { rxResource } from '@angular/core/rxjs-interop';
import { MatDialog } from '@angular/material/dialog';
import { MatIcon } from '@angular/material/icon';
import { RouterLink } from '@angular/router';
import { filter, type Observable } from 'rxjs';
import { MobileService } from '../../../core/device/mobile.service';
import { failureIsTold } from '../../../core/feedback/failure-is-told';
import { NoticesService } from '../../../core/feedback/notices.service';
import { ZnErrorsService } from '../../../core/feedback/zn-errors.service';
import { fullName } from '../../../core/member/full-name';
import { UsersService } from '../../../core/member/users.service';
import { ZnAuthService } from '../../../core/sign-in/zn-auth.service';
import { LanguageService } from '../../../core/translations/language.service';
import { EventLogService } from '../../../core/usage-events/event-log.service';
import { injectAsk } from '../../../shared/dialogs/ready-made/ask';
import { PageHeadComponent } from '../../../shared/page-layout/page-head.component';
import { AvatarComponent } from '../../../shared/people/avatar.component';
import { FormattedDatePipe } from '../../../shared/pipes/formatted-date.pipe';
import { TranslatePipe } from '../../../shared/pipes/translate.pipe';
import { SwitchComponent } from '../../../shared/small-controls/switch.component';
import { AwaitedComponent } from '../../../shared/widgets/awaited.component';
import { AdminSettingsService } from './admin-settings.service';
import { AdminsSettingsDialogComponent } from './admins-settings-dialog.component';
import type { InvitedSchoolAdmin, SchoolAdmin } from './school-admin';

/** Who administers the platform, and who was asked to. */
@Component({
  selector: 'admins-settings',
  imports: [
    AvatarComponent,
    AwaitedComponent,
    FormattedDatePipe,
    MatIcon,
    PageHeadComponent,
    RouterLink,
    SwitchComponent,
    TranslatePipe,
  ],
  templateUrl: './admins-settings.component.html',
  host: { class: 'stack' },
})
export class AdminsSettingsComponent {
  private readonly adminSettingsService = inject(AdminSettingsService);
  private readonly eventLogService = inject(EventLogService);
  private readonly languageService = inject(LanguageService);
  private readonly znErrorsService = inject(ZnErrorsService);
  private readonly dialog = inject(MatDialog);
  private readonly notices = inject(NoticesService);
  private readonly returnUrl = inject(ZnAuthService).redirectUrl;
  private readonly ask = injectAsk();
  private readonly user = inject(UsersService).currentUser;

  protected readonly isMobile = inject(MobileService).isMobileModeOn;
  protected readonly canManage = computed(() => Boolean(this.user()?.canManageAdmins));
  protected readonly admins = rxResource({ stream: () => this.adminSettingsService.getSchoolAdmins() });
  protected readonly invited = rxResource({
    params: () => this.canManage() || undefined,
    stream: () => this.adminSettingsService.getInvitedSchoolAdmins(),
  });

  protected invite(): void {
    this.dialog
      .open<AdminsSettingsDialogComponent, never, boolean>(AdminsSettingsDialogComponent, { width: '400px' })
      .afterClosed()
      .pipe(filter(Boolean))
      .subscribe(() => {
        this.notices.tell('invitationHasBeenSent');
        this.invited.reload();
      });
  }

  /** The switch follows the finger and goes back when the change was refused. */
  protected allowManaging(admin: SchoolAdmin, canManageAdmins: boolean): void {
    const show = (value: boolean) => this.replaceAdmin({ ...admin, canManageAdmins: value });
    show(canManageAdmins);
    this.logStatus(admin, canManageAdmins);
    this.adminSettingsService.updateSchoolAdmin({ ...admin, canManageAdmins }).subscribe({
      next: () => this.notices.tell('updateSuccessful'),
      error: () => show(!canManageAdmins),
    });
  }

  protected allowManagingLater(invitation: InvitedSchoolAdmin, canManageAdmins: boolean): void {
    const show = (value: boolean) =>
      this.invited.update((all) =>
        all?.map((entry) => (entry.id === invitation.id ? { ...entry, canManageAdmins: value } : entry)),
      );
    show(canManageAdmins);
    this.logStatus(invitation, canManageAdmins);
    this.adminSettingsService.updateInvitedAdmin({ ...invitation, canManageAdmins }).subscribe({
      next: () => this.notices.tell('updateSuccessful'),
      error: () => show(!canManageAdmins),
    });
  }

  protected sendAgain({ id }: InvitedSchoolAdmin): void {
    this.follow(this.adminSettingsService.revokeAdminInvitation({ id, returnUrl: this.returnUrl }), () =>
      this.notices.tell('invitationHasBeenResent'),
    );
  }

  protected removeInvitation(invitation: InvitedSchoolAdmin): void {
    this.follow(this.adminSettingsService.deleteInvitedSchoolAdmin(invitation), () => {
      this.invited.update((all) => all?.filter(({ id }) => id !== invitation.id));
      this.notices.tell('invitationHasBeenRemoved');
    });
  }

  /** Who belongs to another affiliation as well can stay a member. */
  protected async remove(admin: SchoolAdmin): Promise<void> {
    const dialogTitle = fullName(admin);
    if (admin.isOtherUserTypesExist) {
      const keepsAccount = await this.ask({
        dialogTitle,
        dialogContentKey: 'DeleteThisAccountOrRemoveAdminRights',
        approveButtonTextKey: 'RemoveAdminRights',
        cancelButtonTextKey: 'DeleteUserAccount',
        hasXButton: true,
      });
      if (keepsAccount) {
        this.removeRights(admin);
      }
      if (keepsAccount !== false) {
        return;
      }
    }
    const isSure = await this.ask({
      dialogTitle,
      dialogContent: ['AreYouSureYouWantToDeleteThisAccount', 'ThisWillDeleteTheAccountPermanently']
        .map((key) => this.languageService.translate(key))
        .join(' '),
      dialogCaptionKey: 'IfYouWantToRemoveTheUsersAdminRightsAssignAnAffiliation',
      approveButtonTextKey: 'Delete',
      isWarning: true,
    });
    if (isSure) {
      this.eventLogService.log('adminend', 'admin_delete', { target: `Delete admin id: ${admin.id}` });
      this.follow(this.adminSettingsService.removeSchoolAdmin(admin.id), () => this.dropAdmin(admin));
    }
  }

  /** Reports count it on phones only. */
  private logStatus({ id }: SchoolAdmin | InvitedSchoolAdmin, canManageAdmins: boolean): void {
    if (this.isMobile()) {
      this.eventLogService.log('adminend', 'admin_status_edit', {
        target: `Admin id: ${id}`,
        status: canManageAdmins ? 'on' : 'off',
      });
    }
  }

  private removeRights(admin: SchoolAdmin): void {
    this.follow(this.adminSettingsService.removeSchoolAdminRights(admin.id), (outcome) => {
      if (outcome?.isSuccess !== false) {
        this.dropAdmin(admin);
      } else {
        this.znErrorsService.notifyZnResponseError(outcome?.errors ?? []);
      }
    });
  }

  private replaceAdmin(admin: SchoolAdmin): void {
    this.admins.update((all) => all?.map((entry) => (entry.id === admin.id ? admin : entry)));
  }

  private dropAdmin(admin: SchoolAdmin): void {
    this.admins.update((all) => all?.filter(({ id }) => id !== admin.id));
  }

  /** The gateway has told the administrator of a failure; everything stays as it was. */
  private follow<T>(request: Observable<T>, whenDone: (answer: T) => void): void {
    request.subscribe({ next: whenDone, error: failureIsTold });
  }
}
