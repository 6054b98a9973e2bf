import { inject, Service } from '@angular/core';
import { forkJoin, map, type Observable } from 'rxjs';
import type { ApiResponse } from '../core/gateway/api-response';
import { RestApiService } from '../core/gateway/rest-api.service';
import type { PrivacySetting } from './model/privacy-setting';
import { PrivacySettingAnswerType } from './model/privacy-setting-answer-type';
import { PrivacySettingType } from './model/privacy-setting-type';
import { RequestStatus } from './model/request-status';

/** Whether the signed-in member may use one of the ways to reach somebody. */
export interface ConnectionAvailability {
  privacySettingType: PrivacySettingType;
  isAllowed: boolean;
}

/** What other members' privacy settings allow the signed-in one. Whatever can't be found out is not allowed. */
@Service()
export class PrivacySettingsService {
  private readonly restApiService = inject(RestApiService);

  loadConnectionTypesAvailability(userId: number | string): Observable<ConnectionAvailability[]> {
    return forkJoin([
      this.read<(PrivacySetting | null)[]>(`/user-settings/${userId}/privacy`),
      this.read<RequestStatus>(`/mentoring-relations/active/${userId}`),
    ]).pipe(
      map(([settings, relationship]) => {
        const admitted = [
          PrivacySettingAnswerType.All,
          ...(relationship === RequestStatus.Current ? [PrivacySettingAnswerType.MentoringRelationships] : []),
        ];
        return (settings ?? []).map((setting, privacySettingType) => ({
          privacySettingType,
          isAllowed: admitted.some((answer) => answer === setting?.privacySettingAnswerType),
        }));
      }),
    );
  }

  isGoogleCalendarInvitationsAllowed(userId: number): Observable<boolean> {
    return this.loadConnectionTypesAvailability(userId).pipe(
      map((list) =>
        list.some(
          ({ privacySettingType, isAllowed }) => privacySettingType === PrivacySettingType.GoogleCalendar && isAllowed,
        ),
      ),
    );
  }

  private read<T>(path: string): Observable<T | null> {
    return this.restApiService
      .get<ApiResponse<T | null> | null>(path)
      .pipe(map(({ data }) => data?.content?.data ?? null));
  }
}
