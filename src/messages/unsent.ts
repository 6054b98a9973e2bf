import { inject, Service, signal } from '@angular/core';
import { ZnErrorsService } from '../core/feedback/zn-errors.service';
import { MemberScope } from '../core/member/member-scope';
import { LanguageService } from '../core/translations/language.service';
import type { Attachment } from '../shared/files/attachment';
import type { MeetingType } from './invitation/meeting-type';

/** What has been written to somebody and not been sent. */
export interface Draft {
  text: string;
  files: readonly Attachment[];
  /** It has been sent, and came back. */
  hasFailed: boolean;
}

/** A message that is on its way. */
export interface OutgoingMessage {
  userId: number;
  text: string;
  files: readonly Attachment[];
}

/**
 * What members have written to each other and is not sent yet. It waits here until they leave: sending can fail when the
 * page that it was written on has long gone.
 */
@Service()
export class Unsent {
  private readonly errors = inject(ZnErrorsService);
  private readonly languageService = inject(LanguageService);

  /** By the id of the one that they are for. */
  readonly drafts = signal<Readonly<Record<number, Draft>>>({});
  readonly outgoing = signal<readonly OutgoingMessage[]>([]);
  /** What was filled in, by the id of the one who is to be invited. */
  readonly invitations = new Map<number, { form: object; type: MeetingType | null }>();

  constructor() {
    inject(MemberScope).ended$.subscribe(() => {
      this.drafts.set({});
      this.outgoing.set([]);
      this.invitations.clear();
    });
  }

  /** Says to whom something was not sent, for a member who is elsewhere by now. */
  tell(textKey: string, name: string): void {
    this.errors.notifyGenericError(this.languageService.mapTranslateParameter(textKey, name));
  }
}
