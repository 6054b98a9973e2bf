/** Plays the help desk's widget: a small window at the bottom of the page that takes a question. */
interface Settings {
  /**
   * The page gets a function to call with the token, so it may fetch one first.
   */
  authenticate?: { jwtFn?: (signIn: (token: string) => void) => void };
  color?: { theme?: string };
}

type Command = (() => void) | 'webWidget' | 'webWidget:on';
/**
 * Handlers of `userEvent` get a detail with the action; those of `close` get none.
 */
type Handler = (detail?: { action: string }) => void;

const page = globalThis as {
  zE?: (command: Command, action?: string, detail?: unknown) => void;
  zESettings?: { webWidget?: Settings };
};

const host = document.createElement('div');
host.id = 'help-desk-widget';
/**
 * The shadow root keeps the page's selectors away from the widget, and short ones such as `button`
 * away from the page.
 */
const root = host.attachShadow({ mode: 'open' });
// The `[hidden]` rule in these styles is needed because the `display: grid` of the form and the
// thanks would otherwise win over the attribute and keep them visible.
root.innerHTML = `
  <style>
    :host { position: fixed; inset-block-end: 16px; inset-inline-end: 16px; z-index: 999998; font: 15px/1.5 sans-serif; color: #25221d; }
    :host([hidden]), [hidden] { display: none; }
    button { border: 0; border-radius: 99px; padding: 12px 20px; background: var(--theme); color: #fff; font: inherit; cursor: pointer; }
    section { inline-size: 320px; border-radius: 12px; background: #fff; box-shadow: 0 8px 40px #0004; overflow: hidden; }
    header { display: flex; align-items: center; justify-content: space-between; padding: 8px 8px 8px 16px; background: var(--theme); color: #fff; }
    form, p { display: grid; gap: 12px; margin: 0; padding: 16px; }
    textarea { display: block; box-sizing: border-box; inline-size: 100%; min-block-size: 90px; font: inherit; padding: 8px; }
  </style>
  <button id="launcher" type="button">Help</button>
  <section hidden role="dialog" aria-label="Help desk">
    <header><b>Help desk</b><button type="button" aria-label="Minimise">–</button></header>
    <form><span id="sender"></span><label>How can we help?<textarea required></textarea></label><button>Send</button></form>
    <p hidden>Thank you. We answer by e-mail.</p>
  </section>`;

/**
 * Takes the first match and counts on there being one, so the selectors must fit the markup above.
 */
const part = <T extends HTMLElement>(selector: string): T => root.querySelector<T>(selector)!;
const [launcher, panel, form, thanks] = ['#launcher', 'section', 'form', 'p'].map((selector) => part(selector));
/**
 * The keys are the event names that `webWidget:on` accepts. As these are sets, a handler added
 * twice runs once.
 */
const handlers = { userEvent: new Set<Handler>(), close: new Set<Handler>() };

/**
 * Serves the header's button and the `close` command alike. Handlers run after the panel has gone,
 * and also when it was closed already.
 */
function minimise(): void {
  panel!.hidden = true;
  launcher!.hidden = false;
  handlers.userEvent.forEach((handler) => handler({ action: 'Web Widget Minimised' }));
  handlers.close.forEach((handler) => handler());
}

const actions: Record<string, (detail?: unknown) => void> = {
  show: () => (host.hidden = false),
  hide: () => (host.hidden = true),
  // Brings the widget back even after `hide`, and shows the form again if a question was sent
  // before. Text that was not sent is still there, as only submitting empties the field.
  open: () => {
    host.hidden = launcher!.hidden = panel!.hidden = false;
    launcher!.hidden = true;
    form!.hidden = false;
    thanks!.hidden = true;
    // Read anew at each opening, so a page can set or change `zESettings` after this script has
    // run.
    const { authenticate, color } = page.zESettings?.webWidget ?? {};
    host.style.setProperty('--theme', color?.theme ?? '#03363d');
    // The page may call back long after the panel has opened; the line stays as it was until then.
    authenticate?.jwtFn?.((token) => (part('#sender').textContent = `Signed in (${token})`));
    // Works only now that the panel shows, since a hidden field cannot take the focus.
    part('textarea').focus();
  },
  close: minimise,
  logout: () => (part('#sender').textContent = ''),
  setLocale: (locale) => (host.lang = String(locale)),
};

launcher!.addEventListener('click', () => actions['open']!());
part('header button').addEventListener('click', minimise);
form!.addEventListener('submit', (submit) => {
  // Otherwise the browser would submit the form itself and load a new page.
  submit.preventDefault();
  part<HTMLTextAreaElement>('textarea').value = '';
  form!.hidden = true;
  thanks!.hidden = false;
});
// The launcher shows before anything is opened, so it needs the colour already.
host.style.setProperty('--theme', page.zESettings?.webWidget?.color?.theme ?? '#03363d');
document.body.append(host);

// A function is run a moment later, `webWidget:on` adds a handler, and `webWidget` carries out a
// named action: zE('webWidget', 'open') opens the panel. An action without an entry in `actions`
// does nothing, but an event name must be `userEvent` or `close`.
page.zE = (command, action = '', detail) => {
  if (typeof command === 'function') {
    setTimeout(command);
  } else if (command === 'webWidget:on') {
    handlers[action as keyof typeof handlers].add(detail as Handler);
  } else {
    actions[action]?.(detail);
  }
};

export {};
