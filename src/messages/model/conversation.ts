import type { VideoCall } from '../../calls/model/video-call';
import type { UserOnlineStatus } from '../../core/member/user-online-status';
import type { PrivateMessageType } from '../../shared/private-message/private-message-type';

export enum ConversationListFilter {
  All,
  Unread,
}

/** The other party of a conversation, or somebody found for a new one. */
export interface ParticipantUserInfo {
  id: number;
  firstName?: string | null;
  lastName?: string | null;
  photoUrl?: string | null;
  companyName?: string | null;
  jobTitle?: string | null;
  /** Translation ids. */
  affiliations?: readonly (number | string)[] | null;
  status?: UserOnlineStatus | null;
}

export interface MessageAttachment {
  link: string;
  name: string;
  previewUrl?: string | null;
  /** Names the kind of file: documents, too, can have a preview. */
  type?: string | null;
}

/** One message between two members. The text is markup. */
export interface PrivateMessage {
  id: number;
  text?: string | null;
  time: string;
  /** Written by the other party. */
  isIncoming: boolean;
  privateMessageTypeId?: PrivateMessageType | null;
  attachments?: readonly MessageAttachment[] | null;
  /** Only on a message that announces a video call. */
  call?: VideoCall | null;
}

/** What a member and another one have written to each other. */
export interface ChatConversation {
  participantUsersInfo: ParticipantUserInfo;
  /** The latest ones, oldest first. */
  privateMessages: readonly PrivateMessage[];
  isRead: boolean;
}
