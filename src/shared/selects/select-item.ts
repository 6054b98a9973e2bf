/** An entry of `zn-select`. */
export interface SelectItem {
  id: number | string;
  title?: string | null;
  /** Shown when there is no title. */
  value?: string | null;
}
