/*
 * Reads and saves the settings of one member, either with the login or with a token. In token mode
 * the paths end in /jwt and the token travels in a header. Both are worked out anew for each call
 * from the two public fields, so these have to be set before the first request.
 */
import { HttpHeaders } from '@angular/common/http';
import { inject, Service } from '@angular/core';
import { map, type Observable } from 'rxjs';
import { falseIsAnAnswer, type RequestOptions } from '../../core/gateway/request-options';
import { ZnApiService } from '../../core/gateway/zn-api.service';
import type { ZnUserNotificationSettingType } from '../../core/notifications/zn-user-notification-setting-type';
import type { ZnUserNotificationChannel } from './user-notification-channel';
import {
  mapToNotificationsModel,
  type NotificationsAnswer,
  type UserNotificationSettingsSection,
} from './user-notification-settings';

/** Which notifications reach a member, and where. */
@Service()
export class NotificationsService {
  private readonly znApiService = inject(ZnApiService);

  /** The token of an e-mail's link stands in for the login. Only the page behind such links sets it, for its own instance. */
  useJwt = false;
  /**
   * Without effect while useJwt is false.
   */
  jwt = '';

  getNotificationsModel(userId: number): Observable<UserNotificationSettingsSection[]> {
    return this.znApiService
      .get<NotificationsAnswer | null>(`/user-settings/${userId}/notifications${this.apiUrlSuffix}`, this.apiOptions)
      .pipe(map(mapToNotificationsModel));
  }

  updateEntry(
    value: boolean,
    type: ZnUserNotificationSettingType,
    userId: number,
    channel: ZnUserNotificationChannel,
  ): Observable<unknown> {
    // User 7 and channel 2 give /user-settings/7/notifications/2, followed by /jwt in token mode.
    const path = `/user-settings/${userId}/notifications/${channel}${this.apiUrlSuffix}`;
    // Spreading undefined adds nothing, so with a login only falseIsAnAnswer is left.
    return this.znApiService.post(path, { type, value }, { ...this.apiOptions, ...falseIsAnAnswer });
  }

  private get apiUrlSuffix(): string {
    return this.useJwt ? '/jwt' : '';
  }

  private get apiOptions(): RequestOptions | undefined {
    return this.useJwt ? { headers: new HttpHeaders({ jwt: this.jwt }) } : undefined;
  }
}
