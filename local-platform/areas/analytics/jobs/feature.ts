/*
 * Registers the administrators' reports on the jobs board and, as it loads, has the invented
 * visits written that the reports on views and applications count. The figures are worked out by
 * the imported functions, which get the period from the query, except for the overview, which has
 * its own.
 */
import type { Feature } from '../../../server/feature.ts';
import { addReport } from '../add-report.ts';
import { periodOf } from '../over-time.ts';
import { inventJobVisits } from './first-visits.ts';
import {
  companiesWithJobs,
  jobAnalysis,
  jobApplications,
  jobsFunnel,
  jobsOverview,
  jobsPosted,
} from './job-figures.ts';

// Runs before the routes can be set up, so the first report already finds events. A second call
// would append another set.
inventJobVisits();

const columns = {
  title: 'Job',
  companyName: 'Company',
  formattedPostDate: 'Posted',
  formattedEndDate: 'Ends',
  location: 'Location',
  publisherName: 'Posted by',
  emailApplicationsSent: 'Applications by e-mail',
  externalApplicationsSent: 'Clicks to the employer',
  isActive: 'Active',
};

/** What the jobs board brings. */
export default {
  routes({ admin }) {
    addReport(admin, '/analytics/jobs/overview', jobsOverview);
    addReport(admin, '/analytics/jobs/applications-funnel', ({ query }) => jobsFunnel(periodOf(query)));
    addReport(admin, '/analytics/jobs/applications', ({ query }) => jobApplications(periodOf(query)));
    // The rows also hold a publisherId, which has no heading in columns.
    addReport(admin, '/analytics/jobs/analysis', ({ query }) => jobAnalysis(periodOf(query)), { columns });
    addReport(admin, '/analytics/jobs/posts', ({ query }) => jobsPosted(periodOf(query)));
    addReport(admin, '/analytics/jobs/companies', ({ query }) => companiesWithJobs(periodOf(query)));
  },
} satisfies Feature;
