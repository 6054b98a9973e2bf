/** Unit of a relative time span. Durations are written with the first letter of its name. */
export enum PeriodType {
  Days = 0,
  Weeks = 1,
  Months = 2,
}
