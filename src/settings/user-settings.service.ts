import { inject, Service } from '@angular/core';
import { map, type Observable } from 'rxjs';
import { emptyRefuses, falseIsAnAnswer } from '../core/gateway/request-options';
import { ZnApiService } from '../core/gateway/zn-api.service';
import type { PrivacySetting } from '../profile/model/privacy-setting';
import type { PrivacySettingAnswerType } from '../profile/model/privacy-setting-answer-type';
import type { PrivacySettingType } from '../profile/model/privacy-setting-type';

/** What administrators set for their own profiles. */
export interface AdminPrivacySettings {
  appearInDirectory: boolean;
}

/** A member's language and privacy. */
@Service()
export class UserSettingsService {
  private readonly znApiService = inject(ZnApiService);

  updateCurrentUserLanguage(languageId: number): Observable<unknown> {
    return this.znApiService.post(`/UserProfile/UpdateLanguage/${languageId}`, null, emptyRefuses);
  }

  /** By `PrivacySettingType`; null where the member has never answered. */
  getPrivacySettings(userId: number): Observable<(PrivacySetting | null)[]> {
    return this.znApiService
      .get<(PrivacySetting | null)[] | null>(`/user-settings/${userId}/privacy`)
      .pipe(map((settings) => settings ?? []));
  }

  updatePrivacySetting(
    userId: number,
    setting: PrivacySettingType,
    answer: PrivacySettingAnswerType,
  ): Observable<unknown> {
    return this.znApiService.put(`/user-settings/${userId}/privacy`, {
      PrivacySettingType: setting,
      PrivacySettingAnswerType: answer,
    });
  }

  /** Only administrators choose whether the directory shows them. */
  canChooseToAppearInDirectory(userId: number): Observable<boolean> {
    return this.znApiService.get(`/admin-settings/display-appear-in-directory/${userId}`).pipe(map(Boolean));
  }

  getAdminPrivacySettings(userId: number): Observable<AdminPrivacySettings> {
    return this.znApiService
      .get<AdminPrivacySettings | null>(`/admin-settings/${userId}`)
      .pipe(map((settings) => settings ?? { appearInDirectory: false }));
  }

  updateAppearInDirectory(userId: number, appearInDirectory: boolean): Observable<unknown> {
    return this.znApiService.put(`/admin-settings/appear-in-directory/${userId}`, appearInDirectory, falseIsAnAnswer);
  }
}
