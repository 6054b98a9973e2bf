import type { VideoCallState } from './video-calls-state';

/** Whether a call has a window. For the root page, which is there before the state of the calls is. */
export const selectIsCallShown = ({ videoCalls }: { videoCalls?: VideoCallState }): boolean =>
  Boolean(videoCalls?.view);
