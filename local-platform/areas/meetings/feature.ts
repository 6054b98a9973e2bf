import type { Feature } from '../../server/feature.ts';

interface Credential {
  id: string;
  /** 2 the account, 3 the client, 4 its secret. */
  key: number;
  value: string;
  type: number;
}

const credential = (key: number, value: string): Credential => ({
  id: `00000000-0000-0000-0000-00000000000${key}`,
  key,
  value,
  type: 0,
});

let credentials = [credential(2, 'larkmoor'), credential(3, 'larkmoor-client'), credential(4, '****')];

/** Video meetings of events: the platform's account with the provider, and the meetings themselves. */
export default {
  routes({ get, post, delete: remove, admin }) {
    get('/zoom-credentials', () => credentials);
    const save = (body: Credential[]): Credential[] =>
      (credentials = body.map(({ key, value }) => credential(key, key === 4 ? '****' : value)));
    admin.post('/zoom-credentials', ({ body }) => save(body));
    admin.put('/zoom-credentials', ({ body }) => save(body));
    post('/zoom/type/:type/entity/:id/user/:userId', ({ id }) => ({
      startUrl: `https://meet.larkmoor.example/start/${id()}`,
      joinUrl: `https://meet.larkmoor.example/join/${id()}`,
    }));
    remove('/zoom/type/:type/entity/:id', () => true);
  },
} satisfies Feature;
