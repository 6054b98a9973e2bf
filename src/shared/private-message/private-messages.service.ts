import { inject, Service } from '@angular/core';
import type { Observable } from 'rxjs';
import { falseIsAnAnswer } from '../../core/gateway/request-options';
import { ZnApiService } from '../../core/gateway/zn-api.service';
import type { PrivateMessageType } from './private-message-type';

export interface NewPrivateMessage {
  participantUserId: number;
  privateMessageTypeId: PrivateMessageType;
  /** Markup. Files may go without. */
  text?: string;
  /** What stands above the text in the conversation. */
  textIntro?: string;
  /** The kind of help that the message is about. */
  additionalSettingId?: number;
}

/** Writes to one member, with or without files. */
@Service()
export class PrivateMessagesService {
  private readonly znApiService = inject(ZnApiService);

  /** Any answer says that it was sent. Whoever needs the message as it is stored asks for more. */
  send(message: NewPrivateMessage, files: readonly File[] = [], options = falseIsAnAnswer): Observable<unknown> {
    const form = new FormData();
    form.append('PrivateMessageForPostDto', JSON.stringify(message));
    files.forEach((file) => form.append(`file_${file.name}`, file, file.name));
    return this.znApiService.post('/private-messages/insert', form, options);
  }
}
