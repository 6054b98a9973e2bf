/** Conversations hold markup. What was typed into a plain field keeps its letters there, "<" too, and its lines. */
export const markupOf = (text: string): string =>
  text
    .replace(/&/g, '&amp;')
    .replace(/</g, '&lt;')
    .replace(/>/g, '&gt;')
    .replace(/\r\n?|\n/g, '<br />');
