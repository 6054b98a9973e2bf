import { inject } from '@angular/core';
import { RedirectCommand, type ResolveFn, Router } from '@angular/router';
import { ZnErrorsService } from '../core/feedback/zn-errors.service';
import { UsersService } from '../core/member/users.service';
import { orErrorPage } from '../core/navigation/or-error-page';
import { LanguageService } from '../core/translations/language.service';
import type { PrivacySetting } from '../profile/model/privacy-setting';
import type { AccountModel } from './account/account-model';
import { AccountService } from './account/account.service';
import { NotificationsService } from './notifications/notifications.service';
import type { UserNotificationSettingsSection } from './notifications/user-notification-settings';
import { settingsUserId } from './user-settings.guards';
import { type AdminPrivacySettings, UserSettingsService } from './user-settings.service';

const isViewerAdmin = (): boolean => Boolean(inject(UsersService).currentUser()?.isSchoolAdmin);

export const userIdResolver: ResolveFn<number> = (route) => {
  const id = settingsUserId(route);
  if (Number.isNaN(id)) {
    inject(ZnErrorsService).notifyGenericError(inject(LanguageService).translate('InvalidIdentityError'));
    return new RedirectCommand(inject(Router).parseUrl('/errors/404'));
  }
  return id;
};

/** Whether these are the settings of an administrator who may stay out of the directory; only administrators know. */
export const pureAdminResolver: ResolveFn<boolean> = (route) =>
  isViewerAdmin() && orErrorPage(inject(UserSettingsService).canChooseToAppearInDirectory(settingsUserId(route)));

export const accountModelResolver: ResolveFn<AccountModel> = () =>
  orErrorPage(inject(AccountService).getAccountModel());

export const notificationsModelResolver: ResolveFn<UserNotificationSettingsSection[]> = (route) =>
  orErrorPage(inject(NotificationsService).getNotificationsModel(settingsUserId(route)));

export const privacySettingsResolver: ResolveFn<(PrivacySetting | null)[]> = (route) =>
  orErrorPage(inject(UserSettingsService).getPrivacySettings(settingsUserId(route)));

export const adminPrivacySettingsResolver: ResolveFn<AdminPrivacySettings> = (route) =>
  isViewerAdmin()
    ? orErrorPage(inject(UserSettingsService).getAdminPrivacySettings(settingsUserId(route)))
    : { appearInDirectory: false };
