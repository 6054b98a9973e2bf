/*
 * Picks the subject and body that belong to an approval status and mails them to the person
 * concerned. tellApprovalStatus reads the status from the person, so callers have to set it first.
 * approvalMail leaves the placeholders in the texts; they are filled only on sending.
 */
import { HorizontalMessageType as Message } from '../../../src/core/member/horizontal-message-type.ts';
import { UserApprovalStatus } from '../../../src/core/member/user-approval-status.ts';
import type { Person } from '../../community/person.ts';
import { sendMail } from '../../outside/mail/mail.ts';
import { platformMessages, type PlatformMessage } from '../../outside/mail/platform-messages.ts';
import { platform } from '../platform-settings/platform.ts';

/** Subject and text of what people are told about their registration. */
const mails: Partial<Record<UserApprovalStatus, readonly [Message, Message]>> = {
  [UserApprovalStatus.Pending]: [Message.SubjectPendingUserMessage, Message.PendingUserMessage],
  [UserApprovalStatus.Approved]: [Message.SubjectUserApprovalMessage, Message.UserApprovalMessage],
  [UserApprovalStatus.Denied]: [Message.SubjectDeniedUserMessage, Message.DeniedUserMessage],
  [UserApprovalStatus.Deleted]: [Message.SubjectDeleteUserMessage, Message.DeleteUserMessage],
};

export const approvalMessageTypes: readonly Message[] = Object.values(mails).flat();

/** In the language asked for or, where that lacks a text, in the platform's own. */
export function approvalMail(status: UserApprovalStatus, languageId: number): { subject: string; body: string } {
  // A status without a pair in mails leaves both undefined, which ends in two empty strings.
  const [subject, text] = (mails[status] ?? []).map((type) => messageIn(type, languageId));
  const picture = text?.imageGuid ? `<p><img src="${text.imageGuid}" alt="" style="max-width: 100%"></p>` : '';
  return { subject: subject?.value ?? '', body: text?.value ? picture + text.value : '' };
}

export function tellApprovalStatus(person: Person): void {
  const { subject, body } = approvalMail(person.approvalStatus, person.sharedLanguageId);
  // No mail goes out unless both parts have a text.
  if (subject && body) {
    sendMail(person, fillIn(subject, person), fillIn(body, person));
  }
}

function messageIn(type: Message, languageId: number): PlatformMessage | undefined {
  // Empty values are dropped before the language is looked for, so a blank translation counts as a
  // lacking one.
  const messages = platformMessages.filter(({ eMessageType, value }) => eMessageType === type && value);
  return messages.find(({ sharedLanguageId }) => sharedLanguageId === languageId) ?? messages[0];
}

/**
 * The replacements are functions because a plain string would have patterns such as $& expanded; a
 * name holding them comes through unchanged.
 */
const fillIn = (text: string, { firstName }: Person): string =>
  text
    .replace(/#FirstName#/gi, () => firstName)
    .replace(/#SiteName#/gi, () => platform.websiteName)
    .replace(/#HorizontalName#/gi, () => platform.name);
