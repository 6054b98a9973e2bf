/** Where a call was started from, and what a token opens. */
export enum VideoChatEntityType {
  Messaging,
  Profile,
  Mentoring,
  ScheduledMeeting,
  Groups,
}
