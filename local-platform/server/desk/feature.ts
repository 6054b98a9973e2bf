/*
 * Serves the start page for developers and carries out what its forms ask. `showDesk` renders the
 * forms, and the handlers under `/desk/` read the posted fields, act through `push`, `pushTo` or
 * the shared `platform` object, and answer with a short page that links back. Both senders read
 * their recipients with `idsIn`, which turns free text into ids.
 */
import { members } from '../../community/people.ts';
import { push } from '../live/browsers.ts';
import { platform } from '../../areas/platform-settings/platform.ts';
import type { Feature } from '../feature.ts';
import { page } from '../page.ts';
import { settings } from '../settings.ts';
import { pushTo, subscribers } from '../../outside/web-push/feature.ts';

const accounts = [
  ['hannah.brightwater', 'a member'],
  ['admin', 'a platform administrator'],
  ['pending', 'a member who waits for approval'],
  ['noa.shalev', 'a member who reads from right to left'],
  ['denied', 'a member whom the college refused'],
  ['unconfirmed', 'has not confirmed the e-mail address'],
  ['locked', 'locked after too many attempts'],
  ['deleted', 'closed account'],
  ['legacy', 'has to set a new password first'],
  ['google', 'signs in with Google only'],
];

/** The desk from which a developer tries things: accounts, mails, events, web push, maintenance. */
export default {
  routes({ open }) {
    open.get('/', showDesk);
    open.get('/support', () => page('Help desk', '<p>Articles for members would stand here.</p>'));
    open.get('/support/hc/en-us/requests/new', () => page('Help desk', '<p>A member would write a ticket here.</p>'));
    open.post('/desk/event', ({ fields }) => {
      // An emptied textarea arrives as '', which `||` turns into the JSON text null; `??` would
      // let it through and `JSON.parse` would throw. Malformed JSON throws before `push` runs, so
      // no browser gets anything.
      push(fields['name']!, JSON.parse(fields['data'] || 'null'), idsIn(fields['to']));
      return page('Sent', back);
    });
    open.post('/desk/push', async ({ fields }) => {
      const notification = {
        title: fields['title']!,
        body: fields['body']!,
        data: { dateOfArrival: Date.now(), url: fields['url']! },
      };
      return page(`Sent to ${await pushTo(idsIn(fields['to']) ?? [], notification)} browsers`, back);
    });
    open.post('/desk/maintenance', () => {
      // The flip comes first, so the title tells the new state, whereas the button in `showDesk`
      // names the state that a click leads to.
      platform.isMaintenanceMode = !platform.isMaintenanceMode;
      return page(`Maintenance is ${platform.isMaintenanceMode ? 'on' : 'off'}`, back);
    });
  },
} satisfies Feature;

/**
 * It can stand below the routes because their handlers read it only when a request comes, after
 * the module has run.
 */
const back = '<p><a href="/">Back</a></p>';

function showDesk(): object {
  const rows = accounts.map(([name, what]) => `<tr><td>${name}@larkmoor.example</td><td>${what}</td></tr>`);
  return page(
    'Local platform',
    `<p>It plays the servers of ${platform.name} for the client at <a href="${settings.clientUrl}">${settings.clientUrl}</a>. <a href="/mail">Mails that it would send</a></p>
    <h2>Accounts</h2><p class="soft">The password of all ${members().length} members is <b>larkmoor</b>.</p><table>${rows.join('')}</table>
    <h2>Send a live event</h2><form method="post" action="/desk/event"><p>
      <label>Name <input name="name" list="names" value="notifications" required></label>
      <datalist id="names"><option>messages<option>notifications<option>groupVideoChat<option>fileProcessed<option>online</datalist>
      <label>To (ids, empty for all) <input name="to" size="8"></label></p>
      <p><label>Data as JSON <textarea name="data" rows="3">{}</textarea></label></p><button>Send</button></form>
    <h2>Send a web push</h2><p class="soft">${subscribers()} browsers are subscribed.</p><form method="post" action="/desk/push">
      <p><label>Title <input name="title" value="Hello from Larkmoor"></label> <label>Text <input name="body" value="The regatta starts at ten."></label></p>
      <p><label>Opens <input name="url" value="feed"></label> <label>To (ids, empty for all) <input name="to" size="8"></label></p><button>Send</button></form>
    <h2>Single sign-on</h2><form method="post" action="/desk/single-sign-on"><button>Change between SAML2 and OpenID Connect</button></form>
    <h2>Maintenance</h2><form method="post" action="/desk/maintenance"><button>Switch ${platform.isMaintenanceMode ? 'off' : 'on'}</button></form>`,
  );
}

/**
 * Any run of characters other than digits separates, so "12, 7" gives [12, 7]. Empty pieces have
 * to go before `Number`, which would make 0 of them. Text without digits gives undefined and not
 * [], because `push` reaches everybody for the one and nobody for the other.
 */
function idsIn(text = ''): number[] | undefined {
  const ids = text.split(/\D+/).filter(Boolean).map(Number);
  return ids.length > 0 ? ids : undefined;
}
