/** Ids of the elements in which the server hands over the platform's tracking code for the head and the body. */
export const headScriptsId = 'head_tag_scripts_code';
export const bodyScriptsId = 'body_tag_scripts_code';

const entities = [
  ['&', '&amp;'],
  ['<', '&lt;'],
  ['>', '&gt;'],
  ['"', '&quot;'],
  ["'", '&apos;'],
] as const;

/** Wraps the code so that the served page neither runs it nor ends early because of it. */
export function carryTrackingCode(document: Document, id: string, code: string | null | undefined): void {
  if (code) {
    const carrier = document.createElement('script');
    carrier.id = id;
    carrier.type = 'application/json';
    carrier.textContent = JSON.stringify(
      entities.reduce((text, [character, entity]) => text.replaceAll(character, entity), code),
    );
    document.head.appendChild(carrier);
  }
}

/** Runs the scripts of the code that the page carries. Whatever else the code holds is dropped. */
export function runTrackingCode(document: Document): void {
  for (const [id, place] of [[headScriptsId, document.head] as const, [bodyScriptsId, document.body] as const]) {
    const template = document.createElement('template');
    template.innerHTML = readCarrier(document.getElementById(id)?.textContent);
    place.append(...[...template.content.querySelectorAll('script')].map((script) => runnable(document, script)));
  }
}

function readCarrier(text: string | null | undefined): string {
  try {
    return entities.reduceRight(
      (code, [character, entity]) => code.replaceAll(entity, character),
      JSON.parse(text || '""') as string,
    );
  } catch {
    return '';
  }
}

/** Scripts that came with markup never run; a new element with the same content does. */
function runnable(document: Document, { src, async, dataset, textContent }: HTMLScriptElement): HTMLScriptElement {
  const script = document.createElement('script');
  if (src) {
    script.src = src;
  }
  if (dataset['domainScript'] !== undefined) {
    script.dataset['domainScript'] = dataset['domainScript'];
  }
  script.async = async;
  script.textContent = textContent;
  return script;
}
