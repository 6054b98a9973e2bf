import { createFeature, createReducer, createSelector, on } from '@ngrx/store';
import { selectGroupVideoChatRoomId } from '../core/app-state/app-state';
import { AppActions } from '../core/app-state/app.actions';
import type { CallPartner, MessagesEvent, VideoCall } from './model/video-call';
import { isCallOver, VideoCallStatus } from './model/video-call-status';
import { VideoChatEntityType } from './model/video-chat-entity-type';
import { VideoCallsActions } from './video-calls.actions';

/** What the window of a call shows. */
export type CallView = 'start' | 'join' | 'meeting' | 'ended' | 'left' | 'notAnswered' | 'meetingOver';

/** The call between this member and another one. */
export interface VideoCallState {
  /** Null while there is no window. */
  view: CallView | null;
  otherUser: CallPartner | null;
  /** The one being rung, held or last ended. */
  call: VideoCall | null;
  /** This member called, and nobody may answer. */
  isCaller: boolean;
  isAnswerAwaited: boolean;
  referrer: VideoChatEntityType | null;
  /** Room of a planned meeting, to use in place of a new one. */
  scheduledMeetingId: string | null;
  /** Somebody calls. */
  messageNotification: MessagesEvent | null;
  /** The member has answered this one, and is on the way to it. */
  acceptedCallId: string | null;
  /** Those that the member has accepted, declined or ignored. They ring no more. */
  heardCallIds: readonly string[];
  /** Those that have ended. On a slow line the member may still be on the way to one. */
  overCallIds: readonly string[];
}

const initialState: VideoCallState = {
  view: null,
  otherUser: null,
  call: null,
  isCaller: false,
  isAnswerAwaited: false,
  referrer: null,
  scheduledMeetingId: null,
  messageNotification: null,
  acceptedCallId: null,
  heardCallIds: [],
  overCallIds: [],
};

/** One call ends before the next begins; a notice that rings stays. */
const without = ({ messageNotification, heardCallIds, overCallIds }: VideoCallState): VideoCallState => ({
  ...initialState,
  messageNotification,
  heardCallIds,
  overCallIds,
});

const silenced = (state: VideoCallState): VideoCallState => ({
  ...state,
  messageNotification: null,
  heardCallIds: [...state.heardCallIds, state.messageNotification?.callId ?? ''],
});

export const videoCallsFeature = createFeature({
  name: 'videoCalls',
  reducer: createReducer(
    initialState,
    on(VideoCallsActions.offerCall, (state, { otherUser, referrer = null, scheduledMeetingId = null }) => ({
      ...without(state),
      view: 'start' as const,
      otherUser,
      referrer,
      scheduledMeetingId,
    })),
    on(VideoCallsActions.offerMeeting, (state, { otherUser, call }) => ({
      ...without(state),
      view: isCallOver(call.status) ? ('meetingOver' as const) : ('join' as const),
      otherUser,
      call,
      referrer: VideoChatEntityType.ScheduledMeeting,
    })),
    on(VideoCallsActions.startCall, (state, { roomId }) => ({
      ...state,
      view: 'meeting' as const,
      call: { id: roomId, status: VideoCallStatus.Started },
      isCaller: true,
      isAnswerAwaited: true,
    })),
    on(VideoCallsActions.joinMeeting, (state) => ({ ...state, view: 'meeting' as const, isAnswerAwaited: true })),
    on(VideoCallsActions.joinCall, (state, { otherUser, call }) => ({
      ...without(state),
      view: state.overCallIds.includes(call.id) ? ('left' as const) : ('meeting' as const),
      otherUser,
      call,
    })),
    on(VideoCallsActions.saveCall, (state, { call }) =>
      // The member may have hung up, or called somebody else, before the back end answered.
      state.call?.id === call.id ? { ...state, call: { ...call, status: state.call.status } } : state,
    ),
    on(VideoCallsActions.updateCallStatus, (state, { status }) => ({
      ...state,
      call: state.call && { ...state.call, status },
      isAnswerAwaited: false,
      ...(isCallOver(status) && { view: status === VideoCallStatus.Ended ? 'ended' : 'notAnswered' }),
    })),
    on(VideoCallsActions.callEnded, (state, { status }) => ({
      ...state,
      call: state.call && { ...state.call, status },
      isAnswerAwaited: false,
      view: state.isCaller && status === VideoCallStatus.DidNotAnswer ? ('notAnswered' as const) : ('left' as const),
    })),
    on(VideoCallsActions.closeCall, without),
    on(AppActions.serverSentEvent, (state, { event: { name, data } }) => {
      const { callId, callStatus } = (name === 'messages' && data ? data : {}) as Partial<MessagesEvent>;
      if (!callId) {
        return state;
      }
      // The room of a planned meeting can ring again.
      const others = state.overCallIds.filter((id) => id !== callId);
      return { ...state, overCallIds: isCallOver(callStatus!) ? [...others, callId] : others };
    }),
    on(VideoCallsActions.setMessageNotification, (state, { notification }) => ({
      ...state,
      messageNotification: notification,
    })),
    on(VideoCallsActions.acceptCall, (state, { callId }) => ({ ...silenced(state), acceptedCallId: callId })),
    on(VideoCallsActions.declineCall, VideoCallsActions.ignoreCall, silenced),
  ),
  extraSelectors: ({ selectView }) => ({
    /** One call is held until it is hung up, also a group's: no other one begins meanwhile. */
    selectIsInCall: createSelector(
      selectView,
      selectGroupVideoChatRoomId,
      (view, groupRoomId) => view === 'meeting' || Boolean(groupRoomId),
    ),
  }),
});
