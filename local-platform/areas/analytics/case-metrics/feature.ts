/*
 * Answers administrators' requests for engagement figures, either as one total per category or as
 * a CSV file per category with a row for each member. Both ways go through memberActions with the
 * same kind of posted filters, so for equal filters a total is the sum of the numbers in the
 * matching file.
 */
import type { CaseMetricsOverview } from '../../../../src/analytics/case-metrics/case-figures.ts';
import { fullName } from '../../../community/people.ts';
import { bare } from '../../../server/answers.ts';
import { csv } from '../../../server/csv.ts';
import type { Feature } from '../../../server/feature.ts';
import { date, list, number, record } from '../../../server/shape.ts';
import { type CaseCategory, memberActions, totalOf } from './member-actions.ts';

const filters = record({ from: date, to: date, affiliations: list(number) });
const categories: readonly CaseCategory[] = ['communications', 'volunteer', 'experiential'];

/** The engagement of members, in the categories in which colleges compare it. */
export default {
  routes({ admin }) {
    admin.post('/analytics/case-metrics/overview', filters, ({ body }) =>
      bare(
        Object.fromEntries(
          categories.map((category) => [category, totalOf(memberActions(category, body))]),
        ) satisfies Partial<CaseMetricsOverview>,
      ),
    );
    // One route per category: 'volunteer' gives download-volunteer-csv and the file volunteer.csv.
    for (const category of categories) {
      admin.post(`/analytics/case-metrics/download-${category}-csv`, filters, ({ body }) => {
        const rows = memberActions(category, body);
        // The first row supplies the headings, which works because all rows of a category have the
        // same keys in the same order. Without rows, only Name and E-mail remain.
        return csv(`${category}.csv`, [
          ['Name', 'E-mail', ...Object.keys(rows[0]?.counts ?? {})],
          ...rows.map(({ person, counts }) => [fullName(person), person.email, ...Object.values(counts)]),
        ]);
      });
    }
  },
} satisfies Feature;
