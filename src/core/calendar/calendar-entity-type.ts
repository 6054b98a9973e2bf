/** What a calendar file is made of. */
export enum CalendarEntityType {
  Event = 0,
}
