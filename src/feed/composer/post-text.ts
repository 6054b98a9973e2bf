import { toPlainText } from '../../core/helpers/strip-html';
import { UrlHelper } from '../../core/helpers/url-helper';

/** Whether a plain field shows all of a post. A "<" that begins no tag, as in "<3", is text. */
export function isPlainText(markup: string): boolean {
  return !/<(?!br\s*\/?>)\/?[a-z]/i.test(markup);
}

/** Whether a post leads to a web page, by an address in its text or by words that are a link. */
export function hasLink(markup: string): boolean {
  return /<a [^>]*href="https?:/i.test(markup) || UrlHelper.getFirstUrl(toPlainText(markup)) !== '';
}

/** What was typed into a plain field, as markup that shows just that. */
export function fromPlainText(text: string): string {
  const escapes: Record<string, string> = { '&': '&amp;', '<': '&lt;', '>': '&gt;' };
  return text
    .trim()
    .replace(/[&<>]/g, (character) => escapes[character]!)
    .replaceAll('\n', '<br>');
}
