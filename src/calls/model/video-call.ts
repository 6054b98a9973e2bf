import type { VideoCallStatus } from './video-call-status';

/** A call between two members, as the message that announces it carries it. */
export interface VideoCall {
  /** That of the room. */
  id: string;
  /** The back end's own number, once it has stored the call. */
  entityId?: number;
  status: VideoCallStatus;
}

/** The other one in a call. */
export interface CallPartner {
  id: number;
  firstName: string;
  photoUrl?: string | null;
}

/** What the back end tells both members whenever something happens between them; the rest only for a call. */
export interface MessagesEvent {
  senderId: number;
  receiverId: number;
  senderName?: string;
  senderPhotoUrl?: string | null;
  callId?: string | null;
  callStatus?: VideoCallStatus | null;
  entityId?: number;
}
