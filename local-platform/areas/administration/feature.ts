import { bare, Failure } from '../../server/answers.ts';
import type { Feature } from '../../server/feature.ts';
import { adminRoutes } from './admins.ts';
import { automaticWidgetRoutes } from './automatic-widgets.ts';
import { texts } from './texts.ts';
import { flag, oneOf } from '../../server/shape.ts';

/** What the administration's menu shows of the platform's products. */
const products: Record<string, string> = { quorix: 'Quorix', solvane: 'Solvane', nimbrel: 'Nimbrel' };

/** With it other systems of the college read the platform's data. */
const key = { publicKey: 'lk-7f3a-41d9-b0c2-larkmoor', toggleDisplayOpen: true };

export default {
  texts,
  routes(routes) {
    const { admin, open } = routes;
    adminRoutes(routes);
    automaticWidgetRoutes(routes);
    admin.get('/GeneralSettings/Key', () => key);
    admin.post('/GeneralSettings/SetApiUser', flag, ({ body }) => {
      key.toggleDisplayOpen = body;
      return true;
    });
    // The maker's sales office calls back.
    admin.post('/account/product-request', oneOf(1, 2, 3, 4, 5), () => true);
    open.get('/global/product/morvane-product-title-:name.svg', ({ params }) => {
      const title = products[params['name']!];
      if (!title) {
        throw new Failure(404, 'There is no such product.');
      }
      return bare(
        `<svg xmlns="http://www.w3.org/2000/svg" width="${title.length * 11}" height="22"><text y="16" font-family="Roboto, sans-serif" font-size="17" font-weight="700" fill="#5f5a51">${title}</text></svg>`,
        'image/svg+xml',
      );
    });
  },
} satisfies Feature;
