/** Whom an event invites. */
export enum EventInvitationType {
  NoInvitation = 1,
  All = 2,
  ByCriteria = 3,
}
