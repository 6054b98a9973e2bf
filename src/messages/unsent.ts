import { computed, inject, Service, signal } from '@angular/core';
import { ZnErrorsService } from '../core/feedback/zn-errors.service';
import type { ApiErrorBody, ApiResponseContent } from '../core/gateway/api-response';
import { MemberScope } from '../core/member/member-scope';
import { type Hold, UnsavedChangesService } from '../core/navigation/unsaved-changes.service';
import { LanguageService } from '../core/translations/language.service';
import type { Attachment } from '../shared/files/attachment';
import { notSentQuestion } from './ask-before-signing-out';
import type { MeetingType } from './invitation/meeting-type';

/** What has been written to somebody and not been sent. */
export interface Draft {
  text: string;
  files: readonly Attachment[];
  /** It has been sent, and came back. */
  hasFailed: boolean;
}

export const isWritten = ({ text, files }: Draft): boolean => text.trim().length > 0 || files.length > 0;

/** As the gateway hands it on: the server refuses with an error, or inside the envelope of its answers. */
export type SendingFailure = ApiErrorBody & Partial<ApiResponseContent<unknown>>;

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
  private readonly unsavedChanges = inject(UnsavedChangesService);

  /** By the id of the one that they are for. */
  readonly drafts = signal<Readonly<Record<number, Draft>>>({});
  readonly outgoing = signal<readonly OutgoingMessage[]>([]);
  /** What was filled in, by the id of the one who is to be invited. */
  readonly invitations = new Map<number, { form: object; type: MeetingType | null }>();
  /** Something is written to anybody. */
  readonly isAnythingWritten = computed(() => Object.values(this.drafts()).some(isWritten));
  private readonly hold: Hold = {
    mustAsk: (address) => address === '/' && (this.isAnythingWritten() || this.invitations.size > 0),
    question: notSentQuestion,
  };

  constructor() {
    inject(MemberScope).ended$.subscribe(() => {
      this.drafts.set({});
      this.outgoing.set([]);
      this.invitations.clear();
    });
  }

  /**
   * Says to whom something was not sent, and why if the server has told, for a member who is elsewhere by now. Signing out
   * would lose it, and asks.
   */
  tell(textKey: string, name: string, { httpStatusCode, error, errors = [] }: SendingFailure = {}): void {
    const reasons = httpStatusCode === 400 ? [error?.message] : errors.map(({ message }) => message);
    this.unsavedChanges.hold(this.hold);
    const text = this.languageService.mapTranslateParameter(textKey, name);
    this.errors.notifyGenericError([text, ...reasons].filter(Boolean).join(' '));
  }
}
