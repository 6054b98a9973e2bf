/*
 * Builds the requests for prepared messages and hands back what the gateway answers. Reading for a
 * member goes to one fixed address, while the four board methods share `pathOf`, which picks the
 * platform's board or that of a volunteer group. The class keeps no templates, so a board on show
 * has to be read again after a change.
 */
import { inject, Service } from '@angular/core';
import { map, type Observable } from 'rxjs';
import { emptyRefuses } from '../gateway/request-options';
import { ZnApiService } from '../gateway/zn-api.service';
import type {
  MentoringTemplateType,
  MessageTemplate,
  MessageTemplateType,
  UserMessageTemplate,
} from './message-template';

/** Prepared messages: those of the platform about help and mentoring, and those of the volunteer portal's groups. */
@Service()
export class MessageTemplatesService {
  private readonly znApiService = inject(ZnApiService);

  /** What a member can start a message from. */
  getUserTemplate(
    type: MessageTemplateType,
    mentoringType?: MentoringTemplateType,
  ): Observable<UserMessageTemplate[] | null> {
    // Type 0 is still sent, because only the mentoring type is tested for being there; its values
    // start at 1.
    const query = `messageTemplateType=${type}${mentoringType ? `&mentoringTemplateType=${mentoringType}` : ''}`;
    return this.znApiService.get(`/message-templates/user-message-templates?${query}`);
  }

  getMessageTemplateBoard(groupId?: number): Observable<MessageTemplate[]> {
    // A null answer becomes an empty list, so callers can loop without a check.
    return this.znApiService.get<MessageTemplate[] | null>(pathOf(groupId)).pipe(map((templates) => templates ?? []));
  }

  /** Gives the id of the new template. */
  createMessageTemplate(template: MessageTemplate, groupId?: number): Observable<number> {
    return this.znApiService.post(pathOf(groupId), template, emptyRefuses);
  }

  updateMessageTemplate(template: MessageTemplate, groupId?: number): Observable<unknown> {
    // The id in the path comes from the template itself, so it must be stored already: 0 would ask
    // for `/message-templates/0`.
    return this.znApiService.put(`${pathOf(groupId)}/${template.localizedItemId}`, template, emptyRefuses);
  }

  deleteMessageTemplate(templateId: number, groupId?: number): Observable<unknown> {
    return this.znApiService.delete(`${pathOf(groupId)}/${templateId}`, emptyRefuses);
  }
}

/**
 * Group 7 gives `/volunteers/7/message-templates`; no group, or 0, gives `/message-templates`.
 */
const pathOf = (groupId?: number): string => `${groupId ? `/volunteers/${groupId}` : ''}/message-templates`;
