/** For the statistics: whether a camera was on during a call. */
export enum CameraStatus {
  Off,
  On,
  LimitedTimeOnly,
}
