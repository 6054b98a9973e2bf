import { inject, Service } from '@angular/core';
import type { Observable } from 'rxjs';
import { ZnApiService } from '../gateway/zn-api.service';

export enum MessageTemplateType {
  MentoringTemplates = 0,
  WillingToHelpTemplates = 1,
}

export enum MentoringTemplateType {
  MentorTemplate = 1,
  MenteeTemplate = 2,
}

/** A message that members may start from. */
export interface UserMessageTemplate {
  /** For help: the option that it belongs to. */
  subTypeId: number;
  messageTemplateTranslation: { title: string; body: string };
}

/** The platform's templates for messages about help and mentoring. */
@Service()
export class MessageTemplatesService {
  private readonly znApiService = inject(ZnApiService);

  getUserTemplate(
    type: MessageTemplateType,
    mentoringType?: MentoringTemplateType,
  ): Observable<UserMessageTemplate[] | null> {
    const query = `messageTemplateType=${type}&mentoringTemplateType=${mentoringType ?? ''}`;
    return this.znApiService.get(`/message-templates/user-message-templates?${query}`);
  }
}
