import { inject, Service } from '@angular/core';
import { map, type Observable } from 'rxjs';
import { askedFor } from '../../../core/gateway/request-options';
import { ZnApiService } from '../../../core/gateway/zn-api.service';
import type { UserApprovalStatus } from '../../../core/member/user-approval-status';
import type { HorizontalMessage, HorizontalMessageToSave } from './automatic-mail';

/** The texts of the mails about registrations. */
@Service()
export class AutomaticMailsService {
  private readonly znApiService = inject(ZnApiService);

  getMessages(): Observable<HorizontalMessage[]> {
    return this.znApiService
      .get<HorizontalMessage[] | null>('/Messages/approval-settings')
      .pipe(map((messages) => messages ?? []));
  }

  /** Answers the record as it is stored, or as it was sent where the back end answers none. */
  updateMessage(message: HorizontalMessageToSave): Observable<HorizontalMessage> {
    return this.znApiService
      .post<HorizontalMessage | null>('/Messages', message)
      .pipe(map((stored) => stored ?? message));
  }

  /** The whole mail as HTML, made of what is stored. */
  getPreview(status: UserApprovalStatus, sharedLanguageId: number): Observable<string> {
    return this.znApiService.get(
      `/GeneralSettings/approval-settings/status/${status}/preview/language/${sharedLanguageId}`,
      askedFor,
    );
  }
}
