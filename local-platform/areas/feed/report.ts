import { FeedEntityType } from '../../../src/feed/model/feed-enums.ts';
import { fullName, members } from '../../community/people.ts';
import { clientLink, sendMail } from '../../outside/mail/mail.ts';
import type { Call } from '../../server/feature.ts';
import { escapeHtml } from '../../server/page.ts';
import { commentById, pageOf, photoById, postById } from './posts.ts';
import { kindOf, number, record, words, type Shape } from '../../server/shape.ts';

interface Report {
  subject: string;
  messageBody: string;
  itemId: number;
  itemType: FeedEntityType;
}

export const report: Shape<Report> = record({
  subject: words(200),
  messageBody: words(),
  itemId: number,
  itemType: kindOf<FeedEntityType>(FeedEntityType),
});

/** Somebody found a post or comment inappropriate: the administrators read it in their mail. */
export function sendReport({ me, body, files }: Call<Report>): boolean {
  const { subject, messageBody, itemId, itemType } = body;
  const { text, page } = reported(itemType, itemId);
  const quote = text && `<blockquote>${escapeHtml(text.replace(/<[^>]*>/g, ' '))}</blockquote>`;
  const link = `<p><a href="${clientLink(page)}">Have a look</a></p>`;
  const attached = files.map(({ name }) => `<li>${escapeHtml(name)}</li>`).join('');
  for (const admin of members().filter(({ isSchoolAdmin }) => isSchoolAdmin)) {
    sendMail(
      admin,
      subject,
      `<p>${escapeHtml(messageBody)}</p>${quote}${link}<ul>${attached}</ul><p>${escapeHtml(fullName(me))}</p>`,
    );
  }
  return true;
}

function reported(type: FeedEntityType, id: number): { text: string; page: string } {
  switch (type) {
    case FeedEntityType.Comment: {
      const comment = commentById(id);
      return { text: comment.text, page: pageOf(comment) };
    }
    case FeedEntityType.Photo:
      return { text: photoById(id).text, page: `/photos-albums/photos/${id}` };
    default:
      return { text: postById(id).text, page: `/feed/${id}` };
  }
}
