export interface ZoomMeeting {
  startUrl: string;
  joinUrl: string;
}
