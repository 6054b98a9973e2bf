import type { Feature } from '../../server/feature.ts';
import { linkOf } from './link.ts';
import { texts } from './texts.ts';

/** Which CRM the community is linked to. */
export default {
  texts,
  routes({ get }) {
    get('/Crm/type', (call) => {
      const { crmType, syncMode } = linkOf(call);
      return { crmType, executionType: syncMode };
    });
  },
} satisfies Feature;
