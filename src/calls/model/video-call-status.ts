/** How a call between two members stands. */
export enum VideoCallStatus {
  Started,
  DidNotAnswer,
  Active,
  Ended,
}

/** So long a call rings, in milliseconds. */
export const RINGING_TIME = 180_000;

export const isCallOver = (status: VideoCallStatus): boolean =>
  status === VideoCallStatus.Ended || status === VideoCallStatus.DidNotAnswer;
