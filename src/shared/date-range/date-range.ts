/** A period of whole days, each at 00:00 UTC; null stands for no limit. */
export interface DateRange {
  startDate: Date | null;
  endDate: Date | null;
}

/** One end of a period as the back end takes it, such as "2026-03-05". */
export const dayText = (day: Date | null): string | null => day?.toISOString().slice(0, 10) ?? null;
