import { PrivateMessageType } from '../../../src/shared/private-message/private-message-type.ts';
import type { PrivateMessage } from '../../../src/shared/private-message/private-messages.service.ts';
import { fullName, personById } from '../../community/people.ts';
import { clientLink, sendMail } from '../../outside/mail/mail.ts';
import type { Feature } from '../../server/feature.ts';
import { escapeHtml } from '../../server/page.ts';
import { kindOf, number, record, text, type Shape } from '../../server/shape.ts';

const message = record({
  participantUserId: number,
  privateMessageTypeId: kindOf<PrivateMessageType>(PrivateMessageType),
  text: text(),
}) as Shape<PrivateMessage>;

/** What members write to one another. They read it in their mail. */
export default {
  routes({ get, post }) {
    post('/private-messages/insert', message, ({ me, body, files }) => {
      const words = escapeHtml(body.text.replace(/<[^>]*>/g, ' '));
      const attached = files.map(({ name }) => `<li>${escapeHtml(name)}</li>`).join('');
      const link = `<p><a href="${clientLink(`/user/${me.id}`)}">${escapeHtml(fullName(me))}</a></p>`;
      const subject = `${fullName(me)} ${body.textIntro ?? 'writes to you'}`;
      sendMail(personById(body.participantUserId), subject, `<p>${words}</p><ul>${attached}</ul>${link}`);
      return true;
    });
    get('/message-templates/user-message-templates', () => []);
  },
} satisfies Feature;
