/** Where a member stands with an event. */
export enum RsvpRegistrationType {
  None = 0,
  Registered = 1,
  InWaitingList = 2,
}
