import { ZnMentoringMatchMemberTypeEnum } from '../../model/match-member-type';
import type { LocalMessages } from '../../../shared/messages/local-message';
import {
  fromLocalMessages,
  type MatchMailTranslations,
  toLocalMessages,
  type ZnMentoringProcessTypeEnum,
} from '../model/match-mail';

/** The personal message to the mentor or to the mentee, while it is written. The editor changes the texts in place. */
export interface SideMessage {
  side: MatchMailTranslations['mentorType'];
  texts: LocalMessages;
}

const { Mentor, Mentee } = ZnMentoringMatchMemberTypeEnum;

/** The mentee's message comes first. */
export const messagesOf = (defaults: readonly MatchMailTranslations[]): SideMessage[] =>
  ([Mentee, Mentor] as const).map((side) => ({
    side,
    texts: toLocalMessages(defaults.find(({ mentorType }) => mentorType === side)?.mailTranslations),
  }));

export const mailTexts = (
  messages: readonly SideMessage[],
  mentoringProcessType: ZnMentoringProcessTypeEnum,
): MatchMailTranslations[] =>
  messages.map(({ side, texts }) => ({
    mentoringProcessType,
    mentorType: side,
    mailTranslations: fromLocalMessages(texts),
  }));
