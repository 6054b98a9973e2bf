/** A moment as pages hold it: a date, or the text that the back end answered. */
export type DateValue = Date | string | null | undefined;
