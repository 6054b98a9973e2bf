/** How a call between two members stands. */
export enum VideoCallStatus {
  Started,
  DidNotAnswer,
  Active,
  Ended,
}

export const isCallOver = (status: VideoCallStatus): boolean =>
  status === VideoCallStatus.Ended || status === VideoCallStatus.DidNotAnswer;
