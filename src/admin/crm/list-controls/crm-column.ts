/** A detail of a change: a column of the table, and a line of the card that phones show in its place. */
export interface CrmColumn<T> {
  titleKey: string;
  text: (entry: T) => string;
  /** Says more than the text. */
  hint?: (entry: T) => string;
}
