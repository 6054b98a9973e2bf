/*
 * Registers the administrators' reports on the business directory and, as it loads, has the
 * invented visits written that stand in the shared usage events. Reports that need a time span get
 * the period read from the query; the others are handed to addReport directly.
 */
import type { Feature } from '../../../server/feature.ts';
import { addReport } from '../add-report.ts';
import { periodOf } from '../over-time.ts';
import {
  businessesByCategory,
  conversionFunnel,
  directoryOverview,
  postedBusinesses,
  postInteractions,
  postMetrics,
  uniqueVisits,
} from './directory-figures.ts';
import { inventBusinessVisits } from './first-visits.ts';

// A module body is evaluated a single time, so the visits are added once. Calling this again would
// append another set of events and inflate the counts.
inventBusinessVisits();

const columns = {
  businessName: 'Business',
  category: 'Category',
  createdBy: 'Posted by',
  userTypeDesc: 'Affiliation',
  uniqueViewsOffer: 'Unique views',
  offerClaims: 'Offer claims',
  privateMessageToUser: 'Private messages',
  conversionRate: 'Conversion (%)',
};

/** What members find and do in the business directory. */
export default {
  routes({ admin }) {
    const base = '/analytics/business-directory';
    addReport(admin, `${base}/overview`, directoryOverview);
    addReport(admin, `${base}/posted-businesses`, ({ query }) => postedBusinesses(periodOf(query)));
    addReport(admin, `${base}/unique-visits`, ({ query }) => uniqueVisits(periodOf(query)));
    addReport(admin, `${base}/distribution-category`, businessesByCategory);
    addReport(admin, `${base}/conversion-funnel`, conversionFunnel);
    // The only report here with a csvPath and column headings of its own.
    addReport(admin, `${base}/post-metrics`, postMetrics, { csvPath: `${base}/csv`, columns });
    addReport(admin, `${base}/post-interactions`, ({ query }) => postInteractions(periodOf(query)));
  },
} satisfies Feature;
