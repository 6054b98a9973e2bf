import type { Feature } from '../../server/feature.ts';
import { jobs } from './jobs.ts';

/** What the community's employers are looking for. */
export default {
  routes({ get, open }) {
    get('/jobs/widget', () => ({
      totalCount: jobs.length,
      items: jobs.slice(0, 3).map(({ id, title, companyName, logoUrl }) => ({ id, title, companyName, logoUrl })),
    }));
    get('/widgets/suggested-jobs', () => jobs.slice(2, 8));
    open.get('/jobs/public-preview', () =>
      jobs.slice(0, 3).map(({ title, description, companyName: name, formattedAddress: address, logoUrl }) => ({
        title,
        description,
        company: { name, address, logoUrl },
      })),
    );
  },
} satisfies Feature;
