/** How the platform's members put something into their calendar. */
export enum CalendarType {
  /** Through a link into the web calendar. */
  Google = 0,
  /** With a calendar file. */
  Manual = 1,
}
