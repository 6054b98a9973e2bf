import type { ZnMentoringMatchMemberTypeEnum } from '../../mentoring/model/match-member-type';

/** What administrators write for. */
export enum AdminMessageType {
  RegularMessage = 0,
  /** Invites to a survey. */
  SurveyMessage = 1,
}

/** The words of a message in one language. */
export interface AdminMessageTranslation {
  subject: string;
  /** A heading above the text. */
  bodyTitle: string;
  /** Markup. */
  bodyText: string;
}

/** By the id of the language. */
export type AdminMessageTranslations = Record<string, AdminMessageTranslation>;

/** The message that the back end keeps while it is being written: one for the platform, and one for each group. */
export interface AdminMessageDto {
  id: number;
  /** Recipients never see it. */
  internalName: string | null;
  replyEmailAddress: string | null;
  /** Of the banner. */
  imageUrl: string | null;
  adminMessageTranslations: AdminMessageTranslations | null;
}

/** The button that leads from the e-mail to a survey, and who of a mentoring program gets it. */
export interface AdminMessageTemplateData {
  mentoringRecipients: ZnMentoringMatchMemberTypeEnum | null;
  templateButtonText: string;
  /** Without a scheme, which the back end adds. */
  templateButtonLink: string;
}

/** A message on its way: to its recipients, to those who test it, or only into a preview. */
export interface AdminMessageDtoForSend {
  id: number;
  messageType: AdminMessageType;
  groupId?: number;
  isSendToAllGroupMembers: boolean;
  /** Null unless it is a test. */
  testRecipientEmails: string[] | null;
  imageUrl: string | null;
  internalName: string;
  adminMessageTranslations: AdminMessageTranslations;
  replyEmailAddress: string;
  isSendTest: boolean;
  /** Null until a mailing list is chosen, -1 where none is needed; programs have no lists. */
  recipientsListId?: number | null;
  templateData?: AdminMessageTemplateData;
}

/** One field of the kept message. */
export interface AdminMessageFieldPatch {
  id: number;
  key: 'internalName' | 'replyEmailAddress';
  value: string;
}

export interface AdminMessagePreview {
  /** The whole e-mail, with placeholders such as "#FirstName#". */
  mainContent: string;
  /** How many people get it when it is sent. */
  recipientsTotalCount: number;
}
