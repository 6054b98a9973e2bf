/** Id of the page element in which the server hands the client the answers to its first questions. */
const ELEMENT_ID = 'start_answers';

/** What the platform at a host answers to everybody who starts the client there, by path. Never anything of a member. */
export interface StartAnswers {
  host: string;
  bodies: Readonly<Record<string, unknown>>;
}

export function writeStartAnswers(page: Document, answers: StartAnswers): void {
  const element = page.createElement('script');
  element.id = ELEMENT_ID;
  element.type = 'application/json';
  element.textContent = JSON.stringify(answers).replaceAll('<', '\\u003c');
  // At the end of the page, which can be seen before they have arrived. The client runs after them all the same.
  page.body.appendChild(element);
}

/**
 * The answers that the page carries for this host. Who comes back to a page may get it from the browser's store, however
 * old it is: then there are none.
 */
export function takeStartAnswers(page: Document, host: string | undefined): [path: string, body: unknown][] {
  const element = page.getElementById(ELEMENT_ID);
  const [visit] = page.defaultView?.performance?.getEntriesByType?.('navigation') ?? [];
  if (!element || (visit as PerformanceNavigationTiming | undefined)?.type === 'back_forward') {
    return [];
  }
  const answers = JSON.parse(element.textContent) as StartAnswers;
  element.remove();
  return answers.host === host ? Object.entries(answers.bodies) : [];
}
