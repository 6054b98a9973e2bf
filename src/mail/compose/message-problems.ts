import { isEmail } from '../../core/validators/email-rule';
import type { AdminMessageDtoForSend } from '../model/admin-message';

/** What a message is written for: its recipients, a look at it, or those who test it. */
export type MessageAction = 'send' | 'preview' | 'test';

/** The parts of the form. */
export type MessagePanel = 'recipients' | 'message' | 'from' | 'test';

/** Something that is missing or wrong, and where. */
export interface MessageProblem {
  field: 'list' | 'roles' | 'subject' | 'bodyText' | 'buttonText' | 'reply' | 'testers';
  panel: MessagePanel;
  textKey: string;
  /** Only the default language lacks it; the others may well have it. */
  isOfDefaultLanguage?: true;
}

interface Rule extends MessageProblem {
  /** Without them it holds for all. */
  actions?: readonly MessageAction[];
  isBroken: (message: AdminMessageDtoForSend, defaultLanguageId: number, testers: number) => boolean | undefined;
}

const rules: readonly Rule[] = [
  {
    field: 'list',
    panel: 'recipients',
    textKey: 'chooseList',
    actions: ['send'],
    isBroken: ({ isSendToAllGroupMembers, recipientsListId }) => !isSendToAllGroupMembers && recipientsListId === null,
  },
  {
    field: 'roles',
    panel: 'recipients',
    textKey: 'surveys_RequiredRecipients',
    actions: ['send', 'preview'],
    isBroken: ({ recipientsListId, templateData }) =>
      recipientsListId === undefined && templateData?.mentoringRecipients === null,
  },
  {
    field: 'subject',
    panel: 'message',
    textKey: 'requiredSubject',
    isOfDefaultLanguage: true,
    isBroken: ({ adminMessageTranslations }, languageId) => !adminMessageTranslations[languageId]?.subject.trim(),
  },
  {
    field: 'bodyText',
    panel: 'message',
    textKey: 'requiredContent',
    isOfDefaultLanguage: true,
    isBroken: ({ adminMessageTranslations }, languageId) => !adminMessageTranslations[languageId]?.bodyText,
  },
  {
    field: 'bodyText',
    panel: 'message',
    textKey: 'pictureNotUploaded',
    isBroken: ({ adminMessageTranslations }) => textWithNewPicture(adminMessageTranslations) !== undefined,
  },
  {
    field: 'buttonText',
    panel: 'message',
    textKey: 'surveys_RequiredTemplateButtonText',
    isBroken: ({ templateData }) => templateData && !templateData.templateButtonText.trim(),
  },
  {
    field: 'reply',
    panel: 'from',
    textKey: 'emailIsRequired',
    actions: ['send'],
    isBroken: ({ replyEmailAddress }) => !replyEmailAddress,
  },
  {
    field: 'reply',
    panel: 'from',
    textKey: 'emailFormatIsIncorrect',
    actions: ['send'],
    isBroken: ({ replyEmailAddress }) => !isEmail(replyEmailAddress),
  },
  {
    field: 'testers',
    panel: 'test',
    textKey: 'emailIsRequired',
    actions: ['test'],
    isBroken: (_, __, testers) => testers === 0,
  },
  {
    field: 'testers',
    panel: 'test',
    textKey: 'emailFormatIsIncorrect',
    actions: ['test'],
    isBroken: ({ testRecipientEmails }, _, testers) => testers > 0 && !testRecipientEmails?.length,
  },
];

/** None is a GIF of one pixel, which only kept the place of a picture. */
const NEW_PICTURE = /src="data:(?!image\/gif;base64,R0lGOD[dl]hAQABA)/;

/** The language of a text with a picture that has no address yet. The editor gives it one, and has to show it for that. */
export function textWithNewPicture(texts: AdminMessageDtoForSend['adminMessageTranslations']): string | undefined {
  return Object.keys(texts).find((languageId) => NEW_PICTURE.test(texts[languageId]?.bodyText ?? ''));
}

/**
 * Why a message cannot go out yet. Only the default language has to be complete: it stands in for the others. The message
 * lacks the addresses with mistakes, which count among the `testers`.
 */
export function problemsOf(
  action: MessageAction,
  message: AdminMessageDtoForSend,
  defaultLanguageId: number,
  testers: number,
): MessageProblem[] {
  return rules.filter(
    ({ actions, isBroken }) => (actions?.includes(action) ?? true) && isBroken(message, defaultLanguageId, testers),
  );
}
