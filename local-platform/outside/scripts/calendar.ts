/** Plays the calendar service's API client and its sign-in: asks for consent and keeps the events. */
interface TokenOptions {
  /**
   * Receives either a token or an error, not both.
   */
  callback: (answer: { access_token?: string; error?: string }) => void;
}

const page = globalThis as { gapi?: unknown; google?: { accounts?: unknown } };
/**
 * `document.currentScript` is set only while the script first runs, so the origin has to be read
 * here and not in a later callback.
 */
const origin = new URL((document.currentScript as HTMLScriptElement).src).origin;
/**
 * Links the sign-in with `insert`, which sends it along; refusing consent empties it again.
 */
let token = '';

function askForConsent(answer: (isGiven: boolean) => void): void {
  const dialog = document.createElement('dialog');
  dialog.innerHTML = `
    <form method="dialog" style="display:grid;gap:16px;max-width:320px;font:16px/1.5 sans-serif">
      <b>Calendar</b><span>The community wants to add events to your calendar.</span>
      <span><button value="allow">Allow</button> <button value="">Cancel</button></span>
    </form>`;
  dialog.addEventListener('close', () => {
    dialog.remove();
    // Leaving the dialog with Escape keeps `returnValue` empty and so counts as a refusal.
    answer(dialog.returnValue === 'allow');
  });
  document.body.append(dialog);
  dialog.showModal();
}

page.google = {
  ...page.google,
  accounts: {
    oauth2: {
      // The options are copied onto the client so that a page can still replace `callback` there:
      // `requestAccessToken` reads it through `this` when the dialog closes, and must therefore be
      // called as a method of the client.
      initTokenClient: (options: TokenOptions) => ({
        ...options,
        requestAccessToken(this: TokenOptions) {
          askForConsent((isGiven) => {
            token = isGiven ? 'local-calendar' : '';
            this.callback(isGiven ? { access_token: token } : { error: 'access_denied' });
          });
        },
      }),
    },
  },
};

page.gapi = {
  // There is nothing to load, but the callback still runs only after the caller's own code has
  // finished.
  load: (_: string, { callback }: { callback: () => void }) => setTimeout(callback),
  client: {
    init: () => Promise.resolve(),
    load: () => Promise.resolve(),
    calendar: {
      events: {
        async insert({ resource }: { resource: unknown }) {
          const answer = await fetch(`${origin}/outside/calendar/events`, {
            method: 'POST',
            headers: { 'Content-Type': 'application/json', Authorization: token },
            body: JSON.stringify(resource),
          });
          const result: unknown = await answer.json();
          if (!answer.ok) {
            // Rejects with the parsed answer itself, not with an Error.
            throw result;
          }
          return { status: answer.status, result };
        },
      },
    },
  },
};

export {};
