import type { LocalMessages } from '../../../shared/messages/local-message';
import type { ZnMentoringMatchMemberTypeEnum } from '../../model/match-member-type';

/** Whether a relationship begins at once, or the two only hear that they fit. */
export enum ZnMentoringProcessTypeEnum {
  Started = 1,
  Suggested = 2,
}

export interface MailMessageTranslation {
  subject: string;
  bodyTitle: string;
  /** Markup. */
  bodyText: string;
}

/** The personal message to one side of a match, by language id. */
export interface MatchMailTranslations {
  mentoringProcessType: ZnMentoringProcessTypeEnum;
  mentorType: ZnMentoringMatchMemberTypeEnum.Mentor | ZnMentoringMatchMemberTypeEnum.Mentee;
  mailTranslations: Record<number, MailMessageTranslation>;
}

/** For the editor, which has its own names. The platform may have no text for some of it. */
export const toLocalMessages = (translations?: MatchMailTranslations['mailTranslations'] | null): LocalMessages =>
  Object.fromEntries(
    Object.entries(translations ?? {}).map(([languageId, { subject, bodyTitle, bodyText }]) => [
      languageId,
      { title: subject ?? '', bodyTitle: bodyTitle ?? '', content: bodyText ?? '' },
    ]),
  );

export const fromLocalMessages = (messages: LocalMessages): MatchMailTranslations['mailTranslations'] =>
  Object.fromEntries(
    Object.entries(messages).map(([languageId, { title, bodyTitle, content }]) => [
      languageId,
      { subject: title, bodyTitle, bodyText: content },
    ]),
  );
