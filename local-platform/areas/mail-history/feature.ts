/*
 * Answers which mails an owner has sent, and mails the caller a table of how the platform's own
 * mails were received. Both routes start from sentBy, which picks one owner's mails, newest first.
 * The history route then cuts out the wanted page and shapes it with historyRecord, while the
 * statistic route counts what figuresOf gives for each mail. The mails and the settings are read
 * anew on each call, so nothing is cached here.
 */
import { groupOf } from '../../community/rights.ts';
import { clientLink, sendMail } from '../../outside/mail/mail.ts';
import { bare } from '../../server/answers.ts';
import type { Feature } from '../../server/feature.ts';
import { escapeHtml } from '../../server/page.ts';
import { sliceOf } from '../../server/paging.ts';
import { number, record } from '../../server/shape.ts';
import { figuresOf, sentMails, type SentMail } from '../admin-mail/sent-mails.ts';
import { horizontalSettings } from '../platform-settings/platform.ts';
import { texts } from './texts.ts';

/** What the platform and its groups have sent. */
export default {
  texts,
  routes({ admin, groupWriter }) {
    groupWriter.post(
      ['/mail/mail-history', '/groups/:groupId/mail/group-admin-messages'],
      record({ pageNumber: number, perPage: number }),
      (call) =>
        sliceOf(sentBy(groupOf(call)), {
          pageNumber: `${call.body.pageNumber}`,
          perPage: `${call.body.perPage}`,
        }).map(historyRecord),
    );
    admin.get('/mail/digest-statistic/csv', ({ me }) => {
      // Owner 0 is the platform, so mails of groups are left out. A mail with three figures, two
      // of them opened and one clicked, gives the numbers 3, 2 and 1.
      const rows = sentBy(0).map((mail) => {
        const figures = figuresOf(mail);
        const opened = figures.filter(({ isOpened }) => isOpened).length;
        const clicked = figures.filter(({ isClicked }) => isClicked).length;
        return `<tr><td>${escapeHtml(mail.subject)}</td><td>${figures.length}</td><td>${opened}</td><td>${clicked}</td></tr>`;
      });
      // The table goes by mail to whoever asked; the answer to the call itself carries nothing but
      // null.
      sendMail(
        me,
        'Your summary of sent e-mails',
        `<table><tr><th>Subject</th><th>Recipients</th><th>Opened</th><th>Followed a link</th></tr>${rows.join('')}</table><p><a href="${clientLink('/admin/mail/history')}">Sent e-mails</a></p>`,
      );
      return bare(null);
    });
  },
} satisfies Feature;

/**
 * filter makes a new array, so sorting in place leaves the order of sentMails alone.
 */
const sentBy = (ownerId: number): SentMail[] =>
  sentMails.filter(({ groupId }) => groupId === ownerId).sort((a, b) => b.sentDate.getTime() - a.sentDate.getTime());

function historyRecord({
  id,
  subject,
  sentDate,
  type,
  imageUrl,
  bodyTitle,
  messageBody,
  recipients,
}: SentMail): object {
  // Contact details are those of the present settings, not of the day of sending: changing them
  // changes what old mails show.
  const { phoneNumber, email, location } = horizontalSettings;
  return {
    id,
    subject,
    sentDate,
    type,
    recipientCount: recipients.length,
    imageUrl,
    bodyTitle,
    messageBody,
    phone: phoneNumber,
    email,
    address: location?.formattedAddress ?? '',
    supportEmail: 'support@larkmoor.example',
  };
}
