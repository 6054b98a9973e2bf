import { inject, Service } from '@angular/core';
import { map, type Observable } from 'rxjs';
import { ZnApiService } from '../../core/gateway/zn-api.service';
import { PrivacySettingType } from '../../profile/model/privacy-setting-type';

/** Whether the signed-in member may use one of the ways to reach somebody. */
export interface ConnectionAvailability {
  privacySettingType: PrivacySettingType;
  isAllowed: boolean;
}

/** What other members' privacy settings allow the signed-in one. */
@Service()
export class PrivacySettingsService {
  private readonly znApiService = inject(ZnApiService);

  loadConnectionTypesAvailability(userId: number | string): Observable<ConnectionAvailability[] | null> {
    return this.znApiService.get(`/user-settings/${userId}/privacy/allowed`);
  }

  isGoogleCalendarInvitationsAllowed(userId: number): Observable<boolean> {
    return this.loadConnectionTypesAvailability(userId).pipe(
      map((list) =>
        Boolean(
          list?.some(
            ({ privacySettingType, isAllowed }) =>
              privacySettingType === PrivacySettingType.GoogleCalendar && isAllowed,
          ),
        ),
      ),
    );
  }
}
