import DOMPurify from 'dompurify';

/** What the designer leaves to the browser. Links open beside the survey, where they cannot take answers with them. */
const additions = `<base target="_blank"><style>
  ::-webkit-scrollbar { width: 3px; height: 3px; }
  textarea { resize: none; }
  [type='submit'] { cursor: pointer; }
</style>`;

/**
 * The page with a survey's form, for a frame of the client's own origin: nothing that its author put into it can run
 * there. Null without a form.
 */
export function surveyPage(htmlContent: string | null | undefined): string | null {
  // Names of fields may be those of a document's own properties: no script is there to be misled by them.
  const page = DOMPurify(window).sanitize(htmlContent ?? '', {
    WHOLE_DOCUMENT: true,
    RETURN_DOM: true,
    SANITIZE_DOM: false,
    // The client sends the answers; a browser that followed the form would take them elsewhere.
    FORBID_ATTR: ['action', 'target'],
  });
  if (!page?.querySelector('form')) {
    return null;
  }
  page.querySelector('head')!.insertAdjacentHTML('beforeend', additions);
  page.querySelector<HTMLElement>('.bee-col-w1')?.style.setProperty('flex-basis', '100%');
  return `<!doctype html>${page.outerHTML}`;
}
