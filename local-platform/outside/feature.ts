/*
 * Answers from the local server what a page would ask of map, calendar, form and link-preview
 * services. Browser scripts are read from disk and stripped of their types at each request, while
 * questions about places and times go to the geography and time-zone functions. Posted calendar
 * events stay in an array in memory, so they are gone when the process ends.
 */
import { readFileSync } from 'node:fs';
import { stripTypeScriptTypes } from 'node:module';
import { bare, Failure } from '../server/answers.ts';
import type { Call, Feature } from '../server/feature.ts';
import { escapeHtml, page } from '../server/page.ts';
import { nextId } from '../server/records.ts';
import { addressAt, cityLabels, findAddress, suggestPlaces } from './geography.ts';
import { meetingRoutes } from './meetings.ts';
import { previewOf } from './link-preview.ts';
import { timeZoneAt } from './time-zones.ts';

/** Code of this folder that runs in the browser. */
const script = (name: string) =>
  bare(stripTypeScriptTypes(readFileSync(`${import.meta.dirname}/${name}.ts`, 'utf8')), 'text/javascript');

// These are no modules in the page: a function keeps the names of each to itself.
const closedScript = (name: string) =>
  bare(`(() => {${(script(name).value as string).replace('export {};', '')}})();`, 'text/javascript');

const calendar: { id: number; [detail: string]: unknown }[] = [];

/** The services of other companies that the client talks to. */
export default {
  routes({ open }) {
    open.get('/outside/maps.js', ({ origin, query: { callback = '' } }) => {
      // The name is written into the script as code, so only letters, digits, underscores and dots
      // pass, as in `maps.ready`. A missing callback becomes an empty text and is refused too.
      if (!/^[\w.]+$/.test(callback)) {
        throw new Failure(400, 'The map library needs the name of a callback.');
      }
      // The import resolves once the module has run, so the callback can use what it set up.
      return bare(`import('${origin}/outside/maps/main.ts').then(() => ${callback}());`, 'text/javascript');
    });
    // Dropping all but word characters keeps the path inside the maps folder; a file with a hyphen
    // in its name could not be reached this way.
    open.get('/outside/maps/:name.ts', ({ params }) => script(`maps/${params['name']!.replace(/\W/g, '')}`));
    open.get('/outside/towns', () => bare(cityLabels()));
    open.get('/outside/places', ({ query }) => bare(suggestPlaces(query['typed'] ?? '', query['kinds'])));
    open.get('/outside/geocode', ({ query: { at, address = '' } }) => {
      const [lat, lng] = (at ?? '').split(',').map(Number);
      const place = at ? addressAt(lat!, lng!) : findAddress(address);
      return bare(place ? [place] : []);
    });
    open.get('/outside/time-zone', ({ query: { location = '', timestamp } }) => {
      const [lat, lng] = location.split(',').map(Number);
      // The timestamp arrives in seconds and is passed on in milliseconds: 60 becomes 60000.
      return bare(timeZoneAt(lat!, lng!, Number(timestamp) * 1000));
    });

    for (const name of ['help-desk', 'social', 'calendar', 'meeting']) {
      open.get(`/outside/${name}.js`, () => closedScript(`scripts/${name}`));
    }
    meetingRoutes(open);
    open.post('/outside/calendar/events', ({ body, headers }: Call<object>) => {
      if (headers['authorization'] !== 'local-calendar') {
        throw new Failure(401, 'The calendar is closed to this page.');
      }
      // The id and status come after the body, so they win over values that the caller sent.
      const event = { ...body, id: nextId(calendar), status: 'confirmed' };
      calendar.push(event);
      return bare(event);
    });
    open.get('/outside/calendar/events', () => bare(calendar));
    open.get('/outside/forms/:name', ({ query }) =>
      query['name']
        ? page('Thank you', `<p>See you there, ${escapeHtml(query['name'])}.</p>`)
        : page(
            'Registration',
            '<form><p><label>Your name <input name="name" required></label></p><button>Send</button></form>',
          ),
    );
    open.get('/outside/link-preview/1/extract', ({ query }) => bare(previewOf(query['url'] ?? '') ?? {}));
  },
} satisfies Feature;
