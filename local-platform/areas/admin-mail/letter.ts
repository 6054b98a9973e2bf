import type { AdminMessageTemplateData, AdminMessageTranslations } from '../../../src/mail/model/admin-message.ts';
import { EmailMessageType } from '../../../src/mail/model/email-message-type.ts';
import type { Person } from '../../community/person.ts';
import { sendMail } from '../../outside/mail/mail.ts';
import { escapeHtml } from '../../server/page.ts';
import { settings } from '../../server/settings.ts';
import { languages } from '../platform-settings/languages.ts';
import { horizontalSettings, platform } from '../platform-settings/platform.ts';
import { keepSentMail } from './sent-mails.ts';

export interface Letter {
  subject: string;
  /** Markup. */
  html: string;
}

interface Message {
  adminMessageTranslations: AdminMessageTranslations;
  imageUrl?: string | null;
  templateData?: AdminMessageTemplateData | null;
}

/** The e-mail in a language, or in the default one where that language has no texts. Placeholders are still in it. */
export function letterOf(message: Message, languageId?: number): Letter {
  const { subject, bodyTitle, bodyText } = textsIn(message, languageId);
  const { imageUrl, templateData } = message;
  const button = templateData
    ? `<p><a href="${escapeHtml(addressOf(templateData.templateButtonLink))}" style="display:inline-block;padding:10px 20px;border-radius:10px;background:#0050a0;color:#fff;text-decoration:none">${escapeHtml(templateData.templateButtonText)}</a></p>`
    : '';
  return { subject, html: letterHtml({ imageUrl, title: bodyTitle, body: bodyText + button }) };
}

/** How every e-mail of the platform looks. The body is markup. */
export const letterHtml = ({
  imageUrl,
  title,
  body,
}: {
  imageUrl?: string | null;
  title?: string;
  body: string;
}): string =>
  `<div dir="auto" style="max-width:618px;margin:0 auto;font:16px/1.5 Roboto,system-ui,sans-serif;color:#2b2622;overflow-wrap:anywhere">
${imageUrl ? `<img src="${escapeHtml(imageUrl)}" alt="" style="display:block;width:100%;aspect-ratio:618/182;object-fit:cover;border-radius:12px">` : ''}
${title ? `<h1 style="font-size:22px;line-height:1.3">${escapeHtml(title)}</h1>` : ''}
${body}
<p style="margin-top:32px;font-size:13px;color:#6b635b">#SiteName# · ${escapeHtml(horizontalSettings.email ?? '')}</p></div>`;

/** Sends it to each of them in their own language, and remembers that. */
export function sendLetters(
  message: Message,
  recipients: readonly Person[],
  { groupId, listId }: { groupId: number; listId: number | null },
): void {
  for (const person of recipients) {
    sendLetter(message, person.email, person.firstName, person.sharedLanguageId);
  }
  const { subject, bodyTitle, bodyText } = textsIn(message);
  keepSentMail(
    {
      groupId,
      listIds: listId === null ? [] : [listId],
      type: EmailMessageType.AdminMessage,
      subject,
      imageUrl: message.imageUrl ?? '',
      bodyTitle,
      messageBody: bodyText,
      sentDate: new Date(),
    },
    recipients,
  );
}

export function sendLetter(message: Message, email: string, firstName: string, languageId?: number): void {
  const { subject, html } = filled(letterOf(message, languageId), firstName);
  sendMail(email, subject, html);
}

/** The letter as somebody gets it, without placeholders. */
export function filled({ subject, html }: Letter, firstName: string): Letter {
  const fill = (text: string): string =>
    text
      .replace(/#SiteName#/gi, () => platform.websiteName)
      .replace(/#FirstName#/gi, () => firstName)
      .replace(/#HorizontalName#/gi, () => platform.name);
  return { subject: fill(subject), html: fill(html) };
}

function textsIn({ adminMessageTranslations: translations }: Message, languageId = 0) {
  const defaultId = languages.find(({ isDefault }) => isDefault)!.sharedLanguageId;
  const own = translations[languageId];
  return own?.subject && own.bodyText ? own : translations[defaultId]!;
}

/** The client names the host alone. */
const addressOf = (link: string): string => link.replace(/^(https?:\/\/)?[^/]+/, settings.clientUrl);
