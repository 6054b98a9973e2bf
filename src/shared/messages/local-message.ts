/** A message in one language. */
export interface LocalMessage {
  /** The subject. */
  title: string;
  bodyTitle: string;
  /** The HTML. */
  content: string;
  /** The design that the content was made from, as the designer's own text. */
  metadata?: string;
}

export const emptyMessage = (): LocalMessage => ({ title: '', bodyTitle: '', content: '' });

/** A message in every language, by shared language id. */
export type LocalMessages = Record<number, LocalMessage>;
