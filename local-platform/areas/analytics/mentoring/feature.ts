/*
 * Registers one set of mentoring reports twice: for the whole community, and for a single program.
 * addFigures holds the set, while its caller supplies the base path and a function that makes the
 * MentoringFigures for a call. That function runs on each request, so the figures are built anew
 * and a program is looked up from the call at hand.
 */
import { pairsOf, participantsOf, programOf } from '../../../community/mentoring/programs.ts';
import { relationships } from '../../../community/mentoring/relationships.ts';
import { members } from '../../../community/people.ts';
import { csv } from '../../../server/csv.ts';
import type { Call, Feature, Methods } from '../../../server/feature.ts';
import { addReport, type ReportOptions, tableOf } from '../add-report.ts';
import { type Period, periodOf } from '../over-time.ts';
import { MentoringFigures } from './mentoring-figures.ts';
import { texts } from './texts.ts';

const columns = {
  userName: 'Name',
  position: 'Position',
  totalRequests: 'Requests',
  approvedRequests: 'Approved',
  deniedRequests: 'Denied',
  canceledRequests: 'Cancelled',
  completedMentorship: 'Completed',
  pendingRequests: 'Pending',
};

/** Who mentors whom: in the whole community for administrators, in a program for those who run it. */
export default {
  texts,
  routes({ admin, may }) {
    addFigures(admin, '/analytics/mentoring', () => new MentoringFigures(members(), relationships));
    // People and pairs have to come from the same program, or the figures would mix two of them.
    addFigures(may('MentoringPrograms'), '/mentoring-programs/:programId/analytics', (call) => {
      const program = programOf(call);
      return new MentoringFigures(participantsOf(program), pairsOf(program));
    });
  },
} satisfies Feature;

/**
 * Whatever is added here appears under both bases, so it has to make sense for a program as well
 * as for the whole community.
 */
function addFigures(methods: Methods, base: string, figuresFor: (call: Call) => MentoringFigures): void {
  const add = (
    path: string,
    figures: (all: MentoringFigures, period: Period) => unknown,
    options?: ReportOptions,
  ): void =>
    addReport(methods, base + path, (call) => figures(figuresFor(call), periodOf(call.query)), {
      ...options,
      ...(options?.csvPath && { csvPath: base + options.csvPath }),
    });

  // The first three reports leave the period aside.
  add('/overview', (all) => all.overview);
  add('/messaging', (all) => all.messaging());
  add('/relations', (all) => all.relations());
  add('/potential-funnel', (all, period) => all.funnel(period));
  add('/mentors', (all, period) => all.users('mentor', period), { columns });
  add('/mentees', (all, period) => all.users('mentee', period), { columns });
  // Joins both sides in one file, which add cannot do with its one function per report. Somebody
  // who is listed as mentor and as mentee has two rows, told apart by the Role column in front.
  methods.get(`${base}/mentors-mentees/csv`, (call) => {
    const [all, period] = [figuresFor(call), periodOf(call.query)];
    const rows = (['mentor', 'mentee'] as const).flatMap((side) =>
      all.users(side, period).map((user) => ({ side, ...user })),
    );
    return csv('mentors-mentees.csv', tableOf(rows, { side: 'Role', ...columns }));
  });
  add('/relations-status', (all, period) => all.relationsStatus(period), { isMailed: true });
  add('/relations-description', (all, period) => all.relationsDescription(period));
  // Gives four paths, from /mentors-industry-potential to /mentees-location-potential. Location
  // here means the country.
  for (const side of ['mentor', 'mentee'] as const) {
    add(`/${side}s-industry-potential`, (all, period) => all.potential(side, 'industry', period));
    add(`/${side}s-location-potential`, (all, period) => all.potential(side, 'country', period));
  }
  add('/mentors-map', (all, period) => all.map('mentor', period));
  // The report is called mentored-map and its download mentees-map, so the csvPath cannot be
  // inferred from the path. For administrators it becomes /analytics/mentoring/mentees-map/csv.
  add('/mentored-map', (all, period) => all.map('mentee', period), { csvPath: '/mentees-map/csv' });
}
