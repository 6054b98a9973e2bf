/** The text that markup shows. It is parsed inertly: nothing in it runs or loads. */
export function stripHtml(markup: string | null | undefined): string {
  if (!markup) {
    return '';
  }
  const body = markup.slice(Math.max(markup.indexOf('<body'), 0));
  return new DOMParser().parseFromString(body, 'text/html').body.textContent;
}

/** The same with a line for each paragraph, entry or cell, and after each line break. */
export function toPlainText(markup: string | null | undefined): string {
  const blocks = /<br\s*\/?>|(<\/?(p|div|h\d|[uo]l|li|t(able|head|body|[rhd])|blockquote)\b[^>]*>\s*)+/gi;
  return stripHtml(markup?.replace(blocks, '\n')).trim();
}
