/** Markup as elements that run nothing and load nothing. Blanks at its start stay. */
export function parseMarkup(page: Document, html: string): HTMLElement {
  const { body } = page.implementation.createHTMLDocument('');
  body.innerHTML = html;
  return body;
}
