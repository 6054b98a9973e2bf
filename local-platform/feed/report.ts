/*
 * Turns a report about a post or comment into a mail for each member who is a school
 * administrator. Nothing is stored here, so without such a member the report leaves no trace, yet
 * the answer is still true.
 */
import { FeedEntityType } from '../../src/feed/model/feed-enums.ts';
import { fullName, members } from '../community/people.ts';
import { clientLink, sendMail } from '../mail/mail.ts';
import type { Call } from '../server/feature.ts';
import { escapeHtml } from '../server/page.ts';
import { commentById, postById } from './posts.ts';

interface Report {
  subject: string;
  messageBody: string;
  itemId: number;
  itemType: FeedEntityType;
}

/** Somebody found a post or comment inappropriate: the administrators read it in their mail. */
export function sendReport({ me, body, files }: Call<Report>): boolean {
  const { subject, messageBody, itemId, itemType } = body;
  const isPost = itemType === FeedEntityType.Post;
  // The item type decides where the id is looked up, as any type other than Post is treated as a
  // comment.
  const { text } = isPost ? postById(itemId) : commentById(itemId);
  const link = isPost ? `<p><a href="${clientLink(`/feed/${itemId}`)}">Open the post</a></p>` : '';
  // The mail names the attached files without carrying their contents.
  const attached = files.map(({ name }) => `<li>${escapeHtml(name)}</li>`).join('');
  for (const admin of members().filter(({ isSchoolAdmin }) => isSchoolAdmin)) {
    sendMail(
      admin,
      subject,
      `<p>${escapeHtml(messageBody)}</p><blockquote>${escapeHtml(text)}</blockquote>${link}<ul>${attached}</ul><p>${escapeHtml(fullName(me))}</p>`,
    );
  }
  return true;
}
