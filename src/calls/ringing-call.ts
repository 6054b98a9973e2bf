import type { MessagesEvent } from './model/video-call';
import type { VideoCallState } from './video-calls-state';

/** The call that rings. For the frame of all pages, on some of which nobody can be called. */
export const selectRingingCall = ({ videoCalls }: { videoCalls?: VideoCallState }): MessagesEvent | null =>
  videoCalls?.messageNotification ?? null;
