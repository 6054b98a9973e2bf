/** How two members meet. */
export enum MeetingType {
  GoogleHangouts,
  Skype,
  Phone,
  InPerson,
  VideoChat,
}
