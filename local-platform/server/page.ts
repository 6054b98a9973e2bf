/*
 * Builds complete HTML documents from a title and a piece of markup, with the style sheet written
 * into each, and wraps them in a `Bare` answer of type html. `escapeHtml` guards the title here
 * and is exported for callers that put text into the markup.
 */
import { Bare } from './answers.ts';

const style = `
  body { margin: 0; background: #f4f0ea; color: #2b2622; font: 16px/1.5 Roboto, system-ui, sans-serif; }
  main { max-width: 44rem; margin: 3rem auto; padding: 2rem; border-radius: 16px; background: #fff; }
  h1 { margin-top: 0; font-size: 1.5rem; } h2 { margin: 2rem 0 .5rem; font-size: 1.125rem; }
  a { color: #7a1f2b; } .soft { color: #6b635b; font-size: .875rem; } ul.plain { list-style: none; padding: 0; }
  .choice { display: flex; gap: .75rem; align-items: center; padding: .625rem .75rem; border: 1px solid #ddd5ca; border-radius: 10px;
    margin-bottom: .5rem; color: inherit; text-decoration: none; } .choice:hover, .choice:focus { background: #f9f5ef; }
  .choice img { width: 40px; height: 40px; border-radius: 50%; }
  table { border-collapse: collapse; width: 100%; } td, th { text-align: start; padding: .375rem .5rem .375rem 0; vertical-align: top; border-bottom: 1px solid #eee6db; }
  input, select, textarea { font: inherit; padding: .375rem .5rem; border: 1px solid #b9afa3; border-radius: 8px; max-width: 100%; box-sizing: border-box; }
  textarea { width: 100%; } button { font: inherit; padding: .5rem 1.25rem; border: 0; border-radius: 999px; background: #7a1f2b; color: #fff; cursor: pointer; }`;

export function escapeHtml(text: string | undefined): string {
  // One pass over the text, so the ampersands it writes are not escaped again: "<" becomes "&#60;"
  // and "&" becomes "&#38;". Undefined gives an empty text.
  return (text ?? '').replace(/[&<>"']/g, (letter) => `&#${letter.charCodeAt(0)};`);
}

/** A page of the local platform itself, such as the mailbox; `body` is markup. */
export function page(title: string, body: string): Bare {
  // Only the title is escaped; `body` goes in as it stands, so callers escape the values they put
  // into it.
  return new Bare(
    `<!doctype html><html lang="en"><meta charset="utf-8"><meta name="viewport" content="width=device-width">
<title>${escapeHtml(title)}</title><style>${style}</style><main><h1>${escapeHtml(title)}</h1>${body}</main></html>`,
    'html',
  );
}
