import { stripHtml } from '../../core/helpers/strip-html';

/** What a plain field shows of a post: paragraphs and line breaks become lines. */
export function toPlainText(markup: string): string {
  return stripHtml(markup.replace(/<br\s*\/?>/gi, '\n').replace(/<\/(p|div|li|h\d)>(?!\s*$)/gi, '\n')).trim();
}

/** Whether a plain field shows all of a post. A "<" that begins no tag, as in "<3", is text. */
export function isPlainText(markup: string): boolean {
  return !/<(?!br\s*\/?>)\/?[a-z]/i.test(markup);
}

/** What was typed into a plain field, as markup that shows just that. */
export function fromPlainText(text: string): string {
  const escapes: Record<string, string> = { '&': '&amp;', '<': '&lt;', '>': '&gt;' };
  return text
    .trim()
    .replace(/[&<>]/g, (character) => escapes[character]!)
    .replaceAll('\n', '<br>');
}
