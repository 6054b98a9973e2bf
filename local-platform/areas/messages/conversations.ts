/*
 * Keeps private messages in memory and shapes them for the member who asks. Two members share one
 * conversation, which addMessage creates with their first message and extends from then on. What
 * differs between the two sits beside the messages: who has something unread, and up to which
 * message each has deleted. Reading goes through seenBy, which applies the deletion, and then
 * messageFor, which adds the direction.
 */
import type { VideoCall } from '../../../src/calls/model/video-call.ts';
import type { MessageAttachment, PrivateMessage } from '../../../src/messages/model/conversation.ts';
import { PrivateMessageType } from '../../../src/shared/private-message/private-message-type.ts';
import { personById } from '../../community/people.ts';
import type { Person } from '../../community/person.ts';
import { userCard } from '../../community/cards.ts';
import { picture } from '../../community/pictures/addresses.ts';
import { storeFile, type UploadedFile } from '../../server/uploads.ts';
import { userTypes } from '../platform-settings/user-types.ts';

/** One message as it is kept; each of the two sees it from their side. */
export interface Message {
  /**
   * Counts up across all conversations, so a higher id means a later addition; deletedUpTo depends
   * on that.
   */
  id: number;
  fromId: number;
  toId: number;
  privateMessageTypeId: PrivateMessageType;
  /**
   * Null when the message consists of files or a call.
   */
  text: string | null;
  /**
   * ISO text in UTC, so comparing two of them as text also orders them by time.
   */
  time: string;
  attachments: MessageAttachment[];
  call?: VideoCall;
  /** When the call was over. */
  ended?: string;
}

/** What two members have written to each other, oldest first. */
export interface Conversation {
  /**
   * In the order of the first message's sender and receiver, not sorted. Use otherOf to find the
   * partner.
   */
  personIds: readonly [number, number];
  messages: Message[];
  /** Who has something unread here. */
  unreadBy: Set<number>;
  /** The last message that somebody has deleted; later ones start anew. */
  deletedUpTo: Map<number, number>;
}

/**
 * An entry gets its first message in the same call that creates it, so the last message of a kept
 * conversation can be read without a check.
 */
const conversations = new Map<string, Conversation>();
let nextId = 1;

/**
 * Gives the same key whichever member comes first: 12 and 5, or 5 and 12, both become 5-12.
 */
const keyOf = (a: number, b: number): string => [a, b].sort((x, y) => x - y).join('-');

/**
 * Expects myId to be one of the two; for anybody else it gives the first.
 */
export const otherOf = ({ personIds: [a, b] }: Conversation, myId: number): number => (a === myId ? b : a);

/**
 * After a deletion up to message 14, message 15 is the first to show again. Without a deletion the
 * limit is 0, and ids start at 1.
 */
export const seenBy = ({ messages, deletedUpTo }: Conversation, myId: number): Message[] =>
  messages.filter(({ id }) => id > (deletedUpTo.get(myId) ?? 0));

export const findConversation = (a: number, b: number): Conversation | undefined => conversations.get(keyOf(a, b));

/** Of everybody, also what members have deleted for themselves. */
export const allMessages = (): Message[] => [...conversations.values()].flatMap(({ messages }) => messages);

/** The latest first. */
export const conversationsOf = (myId: number): Conversation[] =>
  [...conversations.values()]
    .filter((conversation) => conversation.personIds.includes(myId) && seenBy(conversation, myId).length > 0)
    .sort((a, b) => b.messages.at(-1)!.time.localeCompare(a.messages.at(-1)!.time));

/**
 * Appends without sorting by time, so whoever passes times of their own has to add the oldest
 * first.
 */
export function addMessage(
  fromId: number,
  toId: number,
  details: Partial<Pick<Message, 'privateMessageTypeId' | 'text' | 'attachments' | 'call' | 'ended' | 'time'>>,
): Message {
  const key = keyOf(fromId, toId);
  const conversation: Conversation = conversations.get(key) ?? {
    personIds: [fromId, toId],
    messages: [],
    unreadBy: new Set(),
    deletedUpTo: new Map(),
  };
  conversations.set(key, conversation);
  // The details come last in order to replace the defaults, the time among them.
  const message = {
    id: nextId++,
    fromId,
    toId,
    privateMessageTypeId: PrivateMessageType.Users,
    text: null,
    attachments: [],
    time: new Date().toISOString(),
    ...details,
  };
  conversation.messages.push(message);
  conversation.unreadBy.add(toId);
  // Writing an answer counts as having read what came before.
  conversation.unreadBy.delete(fromId);
  return message;
}

/** Pictures show themselves, and of some documents there is a picture, too. */
export function attachmentOf(file: UploadedFile): MessageAttachment {
  // An image serves as its own preview, a PDF gets the general picture of a page, and other files
  // have none.
  const link = storeFile(file);
  if (file.type.startsWith('image/')) {
    return { name: file.name, type: 'image', link, previewUrl: link };
  }
  const previewUrl = file.type === 'application/pdf' ? picture('page') : null;
  return { name: file.name, type: 'document', link, previewUrl };
}

/**
 * Leaves out toId and says instead whether the message came in for this reader.
 */
export const messageFor = ({ toId, ...message }: Message, myId: number): PrivateMessage => ({
  ...message,
  isIncoming: toId === myId,
});

/** A member as the other party of a conversation. */
export const participant = (person: Person) => ({
  ...userCard(person),
  affiliations: affiliationsOf(person),
});

/**
 * The result follows the order of userTypes, not that of the member's own list.
 */
export const affiliationsOf = ({ userTypeIds }: Person) =>
  userTypes.filter(({ id }) => userTypeIds.includes(id)).map(({ eTranslationId }) => eTranslationId);

/**
 * Takes the newest messages, up to the page size, and keeps them oldest first.
 */
export const conversationFor = (conversation: Conversation, myId: number, pageSize: number) => ({
  participantUsersInfo: [participant(personById(otherOf(conversation, myId)))],
  privateMessages: seenBy(conversation, myId)
    .slice(-pageSize)
    .map((message) => messageFor(message, myId)),
  isRead: !conversation.unreadBy.has(myId),
});
