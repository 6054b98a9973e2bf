import type { Feature } from '../../server/feature.ts';
import { companyApprovalRoutes } from './companies.ts';
import { groupApprovalRoutes } from './groups.ts';
import { texts } from './texts.ts';
import { userApprovalRoutes } from './users.ts';

/** What administrators let into the community: people, groups and companies. */
export default {
  texts,
  routes(routes) {
    userApprovalRoutes(routes);
    groupApprovalRoutes(routes);
    companyApprovalRoutes(routes);
  },
} satisfies Feature;
