/*
 * Answers the milestone reports of one mentoring program, as plain data for the charts and as two
 * CSV files. Each request builds its own MilestoneFigures from the program in the path, the period
 * in the query and the language of the call. The route then picks the one figure it needs. All
 * routes are added through the get that the MentoringPrograms permission hands out.
 */
import { programOf } from '../../../community/mentoring/programs.ts';
import { bare } from '../../../server/answers.ts';
import { csv } from '../../../server/csv.ts';
import type { Call, Feature } from '../../../server/feature.ts';
import { tableOf } from '../add-report.ts';
import { periodOf } from '../over-time.ts';
import { MilestoneFigures } from './milestone-figures.ts';

const base = '/mentoring-programs/:programId/analytics/milestones';
/**
 * Columns that both files share. The keys have to match the fields that rowOf in MilestoneFigures
 * returns.
 */
const pair = { milestone: 'Milestone', mentor: 'Mentor', mentee: 'Mentee' };

/** How the pairs of a program get on with its milestones. */
export default {
  routes({ may }) {
    const { get } = may('MentoringPrograms');
    // Built anew for each call, so that one caller's period or language cannot leak into another's
    // answer.
    const figuresFor = (call: Call): MilestoneFigures =>
      new MilestoneFigures(programOf(call), periodOf(call.query), call.languageId);
    // Puts the shared path in front and wraps the chosen figure as a bare answer.
    const add = (path: string, figures: (all: MilestoneFigures) => unknown): void =>
      get(base + path, (call) => bare(figures(figuresFor(call))));

    add('/overview', (all) => all.overview);
    add('/breakdown', (all) => all.breakdown());
    add('/date-breakdown', (all) => all.byDate());
    add('/mentors', (all) => all.top('mentor'));
    add('/mentees', (all) => all.top('mentee'));
    add('/popular', (all) => all.popular());
    add('/pending', (all) => all.pending());
    add('/incomplete', (all) => all.incomplete());
    // The files do not go through add, since they answer with a CSV and not with bare data. The
    // extra columns name the fields that completionRows puts behind the shared ones.
    get(`${base}/completions/csv`, (call) =>
      csv(
        'milestone-completion.csv',
        tableOf(figuresFor(call).completionRows(), { ...pair, by: 'Completed by', date: 'Date' }),
      ),
    );
    get(`${base}/pendings/csv`, (call) =>
      csv(
        'pending-milestones.csv',
        tableOf(figuresFor(call).pendingRows(), { ...pair, due: 'Due date', relationship: 'Relationship' }),
      ),
    );
  },
} satisfies Feature;
