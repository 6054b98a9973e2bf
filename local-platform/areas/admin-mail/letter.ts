import type { AdminMessageTemplateData, AdminMessageTranslations } from '../../../src/mail/model/admin-message.ts';
import { EmailMessageType } from '../../../src/mail/model/email-message-type.ts';
import type { Person } from '../../community/person.ts';
import { sendMail } from '../../outside/mail/mail.ts';
import { escapeHtml } from '../../server/page.ts';
import { settings } from '../../server/settings.ts';
import { languages } from '../platform-settings/languages.ts';
import { horizontalSettings, platform } from '../platform-settings/platform.ts';
import { keepSentMail } from './sent-mails.ts';

interface Message {
  adminMessageTranslations: AdminMessageTranslations;
  imageUrl?: string | null;
  templateData?: AdminMessageTemplateData | null;
}

/** The e-mail in a language, or in the default one where that language has no texts. Placeholders are still in it. */
export function letterOf(message: Message, languageId?: number): { subject: string; html: string } {
  const { subject, bodyTitle, bodyText } = textsIn(message, languageId);
  const { imageUrl, templateData } = message;
  const button = templateData
    ? `<p><a href="${escapeHtml(addressOf(templateData.templateButtonLink))}" style="display:inline-block;padding:10px 20px;border-radius:10px;background:#0050a0;color:#fff;text-decoration:none">${escapeHtml(templateData.templateButtonText)}</a></p>`
    : '';
  return {
    subject,
    html: `<div dir="auto" style="max-width:618px;margin:0 auto;font:16px/1.5 Roboto,system-ui,sans-serif;color:#2b2622;overflow-wrap:anywhere">
${imageUrl ? `<img src="${escapeHtml(imageUrl)}" alt="" style="display:block;width:100%;border-radius:12px">` : ''}
${bodyTitle ? `<h1 style="font-size:22px;line-height:1.3">${escapeHtml(bodyTitle)}</h1>` : ''}
${bodyText}${button}
<p style="margin-top:32px;font-size:13px;color:#6b635b">#SiteName# · ${escapeHtml(horizontalSettings.email ?? '')}</p></div>`,
  };
}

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
      listId,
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
  const { subject, html } = letterOf(message, languageId);
  const fill = (text: string): string =>
    text
      .replace(/#SiteName#/gi, platform.websiteName)
      .replace(/#FirstName#/gi, firstName)
      .replace(/#HorizontalName#/gi, platform.name);
  sendMail(email, fill(subject), fill(html));
}

function textsIn({ adminMessageTranslations: translations }: Message, languageId = 0) {
  const defaultId = languages.find(({ isDefault }) => isDefault)!.sharedLanguageId;
  const own = translations[languageId];
  return own?.subject && own.bodyText ? own : translations[defaultId]!;
}

/** The client names the host alone. */
const addressOf = (link: string): string => link.replace(/^(https?:\/\/)?[^/]+/, settings.clientUrl);
