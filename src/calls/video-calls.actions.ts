import { createActionGroup, emptyProps, props } from '@ngrx/store';
import type { CameraStatus } from './model/camera-status';
import type { CallPartner, MessagesEvent, VideoCall } from './model/video-call';
import type { VideoCallStatus } from './model/video-call-status';
import type { VideoChatEntityType } from './model/video-chat-entity-type';

export const VideoCallsActions = createActionGroup({
  source: 'Jitsi Meet',
  events: {
    /** Asks the member whether to call somebody; `scheduledMeetingId` is the room of a planned meeting. */
    'Offer Call': props<{
      otherUser: CallPartner;
      referrer?: VideoChatEntityType | null;
      scheduledMeetingId?: string | null;
    }>(),
    /** The same for a planned meeting that has been opened before: it can be joined, or is over. */
    'Offer Meeting': props<{ otherUser: CallPartner; call: VideoCall }>(),
    /** The member answers the offer. */
    'Start Call': props<{ roomId: string }>(),
    'Join Meeting': emptyProps(),
    /** Into a call that the other one has started. */
    'Join Call': props<{ otherUser: CallPartner; call: VideoCall }>(),
    /** The back end has stored the call that this member started. */
    'Save Call': props<{ call: VideoCall }>(),
    'Update Call Status': props<{ status: VideoCallStatus }>(),
    'Update Camera Status': props<{ status: CameraStatus }>(),
    /** By the other one: they do not want to talk now, or have gone. */
    'Call Ended': props<{ status: VideoCallStatus }>(),
    'Close Call': emptyProps(),
    'Set Message Notification': props<{ notification: MessagesEvent | null }>(),
    /** The member answers the one that rings. Its conversation leads on to it, this once without a question. */
    'Accept Call': props<{ callId: string }>(),
    'Decline Call': props<{ notification: MessagesEvent }>(),
    /** The member closes the notice, and the other one goes on calling. */
    'Ignore Call': emptyProps(),
  },
});
