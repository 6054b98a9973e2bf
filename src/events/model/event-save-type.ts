/** Who gets an e-mail about a changed event. */
export enum EventSaveType {
  All = 1,
  NewAudience = 2,
  None = 3,
}
