/** A period of whole days, each at 00:00 UTC; null stands for no limit. */
export interface DateRange {
  startDate: Date | null;
  endDate: Date | null;
}
