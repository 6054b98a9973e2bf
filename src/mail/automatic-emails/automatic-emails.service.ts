import { inject, Service } from '@angular/core';
import type { Observable } from 'rxjs';
import { askedFor, falseIsAnAnswer, inTime, type RequestOptions } from '../../core/gateway/request-options';
import { ZnApiService } from '../../core/gateway/zn-api.service';
import type {
  AutomaticEmailSettingKey,
  AutomaticEmailsSettings,
  AutomaticEmailType,
} from '../model/automatic-email-settings';
import type { SendToType } from '../model/send-to-type';

/** The e-mails that the back end sends by itself. */
@Service()
export class AutomaticEmailsService {
  private readonly znApiService = inject(ZnApiService);

  getAutomaticEmailsSettings(options?: RequestOptions): Observable<AutomaticEmailsSettings> {
    return this.znApiService.get('/automatic-emails/settings', options);
  }

  /** Null switches the e-mail off. */
  updateAutomaticEmailsSettings(
    settingKeyType: AutomaticEmailSettingKey,
    value: SendToType | null,
  ): Observable<unknown> {
    return this.znApiService.put('/automatic-emails/settings', { settingKeyType, value }, inTime);
  }

  getAutomaticEmailPreview(type: AutomaticEmailType): Observable<{ subject: string; content: string } | null> {
    return this.znApiService.get(`/automatic-emails/preview/${type}`, askedFor);
  }

  sendAutomaticEmail(type: AutomaticEmailType): Observable<unknown> {
    return this.znApiService.post(`/automatic-emails/mail/${type}`, null, falseIsAnAnswer);
  }
}
