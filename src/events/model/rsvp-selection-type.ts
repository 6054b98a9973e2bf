/** What a member wants to change about a registration. */
export enum RsvpSelectionType {
  Going = 0,
  NotGoing = 1,
  OnWaitingList = 2,
  LeaveWaitingList = 3,
}
