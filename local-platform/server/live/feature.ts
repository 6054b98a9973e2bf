/*
 * Opens an event stream for a browser whose `check` matches its `uid`, keeps it alive with an
 * empty event every ten seconds, and hands it to `addListener`, through which `push` reaches it.
 */
import { bare } from '../answers.ts';
import type { Feature } from '../feature.ts';
import { addListener, push } from './browsers.ts';

/** The stream of live events: one per browser, held open. */
export default {
  routes({ open }) {
    open.get('/signalr/negotiate', () => bare({ ConnectionToken: 'local', ProtocolVersion: '2.0' }));
    open.get('/signalr/connect', ({ query, response }) => {
      const personId = Number(query['uid']);
      if (query['check'] !== `live-${personId}`) {
        response.status(401).end();
        return;
      }
      response.writeHead(200, { 'Content-Type': 'text/event-stream', 'Cache-Control': 'no-cache' });
      response.write('data: initialized\n\n');
      const keepAlive = setInterval(() => response.write('data: {}\n\n'), 10_000);
      response.on('close', () => clearInterval(keepAlive));
      // Registered before the push, so the new browser hears of its own arrival too.
      addListener(personId, response);
      push('online', personId);
    });
  },
} satisfies Feature;
