/*
 * Imitates a provider of video meetings for events. The credentials live in a module variable that
 * the admin routes replace as a whole, and they are back at their first values after a restart.
 * Meetings are kept on the events themselves: one route sets the meeting, another clears it, and
 * the open page stands in for the meeting room.
 */
import { personById } from '../../community/people.ts';
import type { Feature } from '../../server/feature.ts';
import { page } from '../../server/page.ts';
import { eventById, meetingOf } from '../events/events.ts';
import { list, number, oneOf, record, words } from '../../server/shape.ts';

interface Credential {
  id: string;
  /** 2 the account, 3 the client, 4 its secret. */
  key: number;
  value: string;
  type: number;
}

/**
 * The id is made from the key: key 2 gives an id ending in 2. A key has to be one digit for the id
 * to keep its length.
 */
const credential = (key: number, value: string): Credential => ({
  id: `00000000-0000-0000-0000-00000000000${key}`,
  key,
  value,
  type: 0,
});

const credentialShape = record({ id: words(), key: oneOf(2, 3, 4), value: words(), type: number });

let credentials = [credential(2, 'larkmoor'), credential(3, 'larkmoor-client'), credential(4, '****')];

/** Video meetings of events: the platform's account with the provider, and the meetings themselves. */
export default {
  routes({ get, admin, open }) {
    get('/zoom-credentials', () => credentials);
    for (const save of [admin.post, admin.put]) {
      save('/zoom-credentials', list(credentialShape), ({ body }) => {
        // The provider knows no shorter secrets; what it refuses is not stored and not answered.
        if (body.length !== 3 || body.some(({ key, value }) => key === 4 && value.length < 8)) {
          // The mask “****” has four characters, so sending back the stored credentials unchanged
          // ends here too: the secret must be typed anew at each save.
          return [];
        }
        // Id and type are built again from the key, whatever the body says, and the mask takes the
        // place of the secret.
        credentials = body.map(({ key, value }) => credential(key, key === 4 ? '****' : value));
        return credentials;
      });
    }
    admin.post('/zoom/type/:type/entity/:id/user/:userId', ({ id }) => {
      personById(id('userId'));
      // The assignment is also the answer: the caller gets the very meeting that the event now
      // holds.
      return (eventById(id()).meeting = meetingOf(id()));
    });
    admin.delete('/zoom/type/:type/entity/:id', ({ id }) => {
      eventById(id()).meeting = null;
      return true;
    });
    open.get('/outside/meetings/:id', ({ id, query }) =>
      page(eventById(id()).name, query['host'] ? '<p>You are hosting.</p>' : '<p>The host will let you in soon.</p>'),
    );
  },
} satisfies Feature;
