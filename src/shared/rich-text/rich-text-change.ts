/** What the member has written so far. */
export interface RichTextChange {
  /** The HTML. */
  content: string;
  /** Characters of the plain text. */
  textLength: number;
}
