/*
 * Answers the requests around private messages: listing and reading conversations, writing,
 * marking as read, deleting for oneself and finding somebody to write to. The conversations
 * themselves live in the neighbouring module, which is filled with first messages as this one
 * loads. A new message is checked, stored, announced to the browsers of both members and, if the
 * receiver is not online, sent by mail as well. Marking and deleting concern one side, so they are
 * announced to that member alone.
 */
import { VideoCallStatus } from '../../../src/calls/model/video-call-status.ts';
import { ZnUserNotificationSettingType } from '../../../src/core/notifications/zn-user-notification-setting-type.ts';
import { PrivacySettingType } from '../../../src/profile/model/privacy-setting-type.ts';
import { PrivateMessageType } from '../../../src/shared/private-message/private-message-type.ts';
import { noteActivity } from '../../community/activity.ts';
import { fullName, members, personById } from '../../community/people.ts';
import type { Person } from '../../community/person.ts';
import { admits } from '../../community/privacy.ts';
import { matches, searchPeople } from '../../community/search.ts';
import { clientLink } from '../../outside/mail/mail.ts';
import { Failure } from '../../server/answers.ts';
import type { Feature } from '../../server/feature.ts';
import { isOnline, push } from '../../server/live/browsers.ts';
import { sliceOf } from '../../server/paging.ts';
import { flag, kindOf, number, optional, record, text, type Shape } from '../../server/shape.ts';
import type { UploadedFile } from '../../server/uploads.ts';
import { notifyByMail } from '../user-settings/notification-settings.ts';
import { callRoutes } from './calls.ts';
import {
  addMessage,
  affiliationsOf,
  attachmentOf,
  conversationFor,
  conversationsOf,
  findConversation,
  messageFor,
  otherOf,
  participant,
  seenBy,
} from './conversations.ts';
import { writeFirstMessages } from './first-messages.ts';
import { tell } from './tell.ts';
import { texts } from './texts.ts';

/**
 * The body of a new message. A callId makes it the announcement of a video call, and a textIntro
 * is put in front of the text.
 */
interface NewMessage {
  participantUserId: number;
  privateMessageTypeId: PrivateMessageType;
  text: string | null;
  textIntro?: string;
  callId?: string | null;
}

/**
 * The cast is needed because textIntro and callId belong to the type but are not named in the
 * record.
 */
const known = record({
  participantUserId: number,
  privateMessageTypeId: kindOf<PrivateMessageType>(PrivateMessageType),
  text: optional(text()),
}) as unknown as Shape<NewMessage>;

/** Senders write the names of the fields with either initial. */
const message: Shape<NewMessage> = (value, name) =>
  known(
    Object.fromEntries(
      Object.entries(value ?? {}).map(([key, field]) => [key[0]!.toLowerCase() + key.slice(1), field]),
    ),
    name,
  );

const paging = record({ pageNumber: number, perPage: number });
/**
 * Without isRead, both read and unread conversations are listed; key narrows them by the partner's
 * name.
 */
const listQuery = record({
  privateMessagePagination: paging,
  conversationPagination: paging,
  isRead: optional(flag),
  key: optional(text(200)),
});
/**
 * sliceOf is given its paging in the form of a query, as text, while these bodies carry numbers.
 */
const asQuery = ({ pageNumber, perPage }: { pageNumber: number; perPage: number }) => ({
  pageNumber: String(pageNumber),
  perPage: String(perPage),
});

// Runs once, when the module loads, so the conversations are there before the first request.
writeFirstMessages();

/** What members write to one another, and the calls between them. */
export default {
  texts,
  routes(routes) {
    const { get, post, signedIn } = routes;
    // The word delete is reserved and cannot name a variable.
    const del = routes.delete;
    callRoutes(routes);
    // Counts conversations with something unread, not single messages.
    signedIn.get(
      '/private-messages/get-messages-amount',
      ({ me }) => conversationsOf(me.id).filter(({ unreadBy }) => unreadBy.has(me.id)).length,
    );
    post('/private-messages/get', listQuery, ({ me, body }) => list(me, body));
    post('/private-messages/search', listQuery, ({ me, body }) => list(me, body));
    post(
      '/private-messages/get-conversation',
      record({ privateMessagePagination: paging, UserId: number }),
      ({ me, body }) => {
        const conversation = findConversation(me.id, body.UserId);
        // Pages are counted from the newest message, but each page reads oldest first. With 80
        // messages and 20 to a page, the first page holds numbers 61 to 80, in that order; hence
        // the turn before and after the slice. Without a conversation the list is empty and counts
        // as read.
        const latestFirst = conversation ? seenBy(conversation, me.id).toReversed() : [];
        return {
          privateMessages: sliceOf(latestFirst, asQuery(body.privateMessagePagination))
            .toReversed()
            .map((sent) => messageFor(sent, me.id)),
          isRead: !conversation?.unreadBy.has(me.id),
        };
      },
    );
    post('/private-messages/insert', message, ({ me, body, files }) => write(me, body, files));
    post('/private-messages/update', record({ ParticipantUserId: number, isRead: flag }), ({ me, body }) => {
      const unreadBy = findConversation(me.id, body.ParticipantUserId)?.unreadBy;
      // Acts when the stored state differs from the wanted one: unread and to be read, or read and
      // to be unread. A repeated request changes nothing and sends no event.
      if (unreadBy && unreadBy.has(me.id) === body.isRead) {
        if (body.isRead) {
          unreadBy.delete(me.id);
        } else {
          unreadBy.add(me.id);
        }
        // Goes to the member's own browsers, so that other open windows follow. The partner is not
        // told.
        push('messages', { senderId: body.ParticipantUserId, receiverId: me.id }, [me.id]);
      }
      return true;
    });
    del('/private-messages/:userId', ({ me, id }) => {
      const conversation = findConversation(me.id, id('userId'));
      // Notes the last message instead of removing any, because the partner still sees the same
      // list. A later message has a higher id and brings the conversation back.
      conversation?.deletedUpTo.set(me.id, conversation.messages.at(-1)!.id);
      conversation?.unreadBy.delete(me.id);
      push('messages', { senderId: id('userId'), receiverId: me.id }, [me.id]);
      return true;
    });
    // The filter comes before the paging, so that members who cannot be written to leave no gaps
    // in a page.
    post('/User/search', record({ text: text(200), pageNumber: number, perPage: number }), ({ me, body }) =>
      sliceOf(
        searchPeople(members(), body.text).filter(
          (person) => person.id !== me.id && admits(person, me, PrivacySettingType.Messages),
        ),
        asQuery(body),
      ).map(participant),
    );
    get('/User/affiliations/:userId', ({ id }) =>
      affiliationsOf(personById(id('userId'))).map((eTranslationId) => ({ eTranslationId })),
    );
  },
} satisfies Feature;

function list(
  me: Person,
  { isRead, conversationPagination, privateMessagePagination, key }: ReturnType<typeof listQuery>,
): object[] {
  // Wanting read ones (isRead true) keeps the conversations where the member is not in unreadBy;
  // false keeps the others. Both filters run before the paging.
  const found = conversationsOf(me.id)
    .filter(({ unreadBy }) => isRead == null || unreadBy.has(me.id) !== isRead)
    .filter((conversation) => matches(fullName(personById(otherOf(conversation, me.id))), key ?? ''));
  // Of the message paging, the size alone is used here: each conversation shows its latest
  // messages, and older pages come from get-conversation.
  return sliceOf(found, asQuery(conversationPagination)).map((conversation) =>
    conversationFor(conversation, me.id, privateMessagePagination.perPage),
  );
}

function write(me: Person, body: NewMessage, files: readonly UploadedFile[]): object {
  const person = personById(body.participantUserId);
  // The receiver's id comes with the request, so the privacy setting is checked here too and not
  // just in the member search.
  if (person.id === me.id || !admits(person, me, PrivacySettingType.Messages)) {
    throw new Failure(401, 'This member does not take messages.');
  }
  // Spaces do not count as words, and neither does a textIntro alone. A call may come without
  // either words or files.
  if (!body.text?.trim() && !files.length && !body.callId) {
    throw new Failure(400, 'A message needs words or a file.');
  }
  // Empty parts drop out before joining, so a line break appears only between two real parts, and
  // a message without words is stored with null. An entity number is used up only when there is a
  // call.
  const sent = addMessage(me.id, person.id, {
    privateMessageTypeId: body.privateMessageTypeId,
    text: [body.textIntro, body.text].filter(Boolean).join('<br />') || null,
    attachments: files.map(attachmentOf),
    ...(body.callId && { call: { id: body.callId, entityId: nextCall++, status: VideoCallStatus.Started } }),
  });
  noteActivity(me, 'message');
  tell(sent);
  // Whoever has no browser open reads it in the mail.
  if (!isOnline(person.id)) {
    const attached = sent.attachments.map(({ name }) => `<li>${name.replace(/</g, '&lt;')}</li>`).join('');
    const link = `<p><a href="${clientLink(`/messages/${me.id}`)}">Answer</a></p>`;
    // Other tags become spaces, which keeps the words around them apart, while line breaks stay,
    // such as the one between intro and text.
    const words = (sent.text ?? '').replace(/<(?!br)[^>]*>/g, ' ');
    const letter = `<p>${words}</p><ul>${attached}</ul>${link}`;
    notifyByMail(person, ZnUserNotificationSettingType.SentYouMessage, `${fullName(me)} writes to you`, letter);
  }
  return messageFor(sent, me.id);
}

/**
 * Declared below write, which is fine since write first runs on a request, when the module has
 * loaded. The first messages use 1 and 2 for their calls, well below this start.
 */
let nextCall = 100;
