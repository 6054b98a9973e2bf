/*
 * Shows the mails held in memory as pages and hands out the platform's message texts as data. The
 * mail list is shared with `sendMail`, which puts new entries at the front, so lists run from
 * newest to oldest.
 */
import { bare } from '../../server/answers.ts';
import type { Feature } from '../../server/feature.ts';
import { escapeHtml, page } from '../../server/page.ts';
import { found } from '../../server/records.ts';
import { mails, type Mail } from './mail.ts';
import { platformMessages } from './platform-messages.ts';

/** The mails that the platform would have sent, and the texts that they are made of. */
export default {
  routes({ open }) {
    open.get('/Messages', ({ query }) => {
      const types = (query['messageTypeIds'] ?? '').split(',').map(Number);
      const language = Number(query['sharedLanguageId']);
      const messages = platformMessages.filter(({ eMessageType }) => types.includes(eMessageType));
      const inLanguage = messages.filter(({ sharedLanguageId }) => sharedLanguageId === language);
      // The fallback covers the whole answer, not each type: if one of two types has a text in the
      // language, only that one is returned. With no text in it, or no language given, the texts
      // in all languages are.
      return inLanguage.length > 0 ? inLanguage : messages;
    });
    open.get('/mail', ({ query }) => mailbox(mails.filter(({ to }) => !query['to'] || to === query['to'])));
    // The first match is the newest mail; without one the answer is null.
    open.get('/mail/latest', ({ query }) => bare(mails.find(({ to }) => !query['to'] || to === query['to']) ?? null));
    open.get('/mail/:id', ({ id }) => {
      const mail = found(mails, id());
      return page(
        mail.subject,
        `<p class="soft">To ${escapeHtml(mail.to)}, ${when(mail)}</p><hr>${mail.body}<p><a href="/mail">All mails</a></p>`,
      );
    });
  },
} satisfies Feature;

function mailbox(list: readonly Mail[]): object {
  const rows = list.map(
    (mail) =>
      `<tr><td><a href="/mail/${mail.id}">${escapeHtml(mail.subject)}</a></td><td>${escapeHtml(mail.to)}</td><td>${when(mail)}</td></tr>`,
  );
  return page(
    'Mails',
    rows.length > 0
      ? `<table><tr><th>Subject</th><th>To</th><th>Sent</th></tr>${rows.join('')}</table>`
      : '<p>No mails yet. Registering, a forgotten password or an invitation sends one.</p>',
  );
}

/**
 * Gives the time of day only, in the 24-hour form.
 */
const when = ({ sent }: Mail): string => sent.toLocaleTimeString('en-GB');
