/*
 * Registers the administrators' reports on the growth and activity of the whole community. The
 * local add puts the common prefix before each path and turns the query into a period, so that an
 * entry needs only the end of its path and a function. Much of the activity comes from
 * CommunityFigures, built anew for each request, and affiliationsOf is exported for use with other
 * lists of people.
 */
import type { NamedValue } from '../../../../src/analytics/model/figures.ts';
import { groups, isOrdinary, membersOf } from '../../../community/groups.ts';
import { members, people } from '../../../community/people.ts';
import type { Person } from '../../../community/person.ts';
import type { Feature } from '../../../server/feature.ts';
import { text } from '../../../server/texts/all-texts.ts';
import { userTypes } from '../../platform-settings/user-types.ts';
import { addReport, type ReportOptions } from '../add-report.ts';
import { companiesWithJobs, jobsPosted } from '../jobs/job-figures.ts';
import { byCountry, growthOf, type Period, periodOf, shareOf, topOf } from '../over-time.ts';
import { CommunityFigures } from './community-figures.ts';

/** How the community grows, and what members do. */
export default {
  routes({ admin }) {
    // The options are spread first, so that the prefixed csvPath replaces the short one:
    // '/interactions/csv' becomes '/analytics/platform-stats/interactions/csv'. Without a csvPath
    // the second spread adds nothing.
    const add = (path: string, figures: (period: Period) => unknown, options?: ReportOptions): void =>
      addReport(admin, `/analytics/platform-stats${path}`, ({ query }) => figures(periodOf(query)), {
        ...options,
        ...(options?.csvPath && { csvPath: `/analytics/platform-stats${options.csvPath}` }),
      });
    // A function and not a value, so members() is asked again on each request instead of once when
    // the routes are set up.
    const all = (): CommunityFigures => new CommunityFigures(members());

    add('/overview', () => ({
      numberOfNetwork: people.length,
      numberOfUsers: members().length,
      willingToGivePercentage: all().willingToGivePercentage,
    }));
    add('/network-size', () => ({ 'Everybody on record': people.length }), { isMailed: true });
    add('/registered-users', () => ({ 'Registered members': members().length }), { isMailed: true });
    // Takes the joining dates of all members and leaves the period aside.
    add('/help-growth', () => growthOf(members().map(({ joined }) => joined)));
    add('/new-users', (period) => all().newUsers(period));
    add('/jobs-posted', jobsPosted);
    // The download lies under /interactions/csv, because /user-interactions/csv belongs to the
    // active users below. Swapping the two would give each report the other's file.
    add('/user-interactions', (period) => all().userInteractions(period), {
      csvPath: '/interactions/csv',
      isMailed: true,
    });
    add('/user-types', (period) => all().userTypes(period));
    add('/engagement-types', (period) => all().engagementTypes(period), {
      csvPath: '/engagements/csv',
      isMailed: true,
    });
    add('/page-views', (period) => all().pageViews(period), { isMailed: true });
    add('/top-companies', companiesWithJobs);
    add('/active-users', (period) => all().activeUsers(period), { csvPath: '/user-interactions/csv' });
    add('/top-fields', () => all().topFields());
    add('/companies-insights', () => topOf(members(), ({ company }) => (company ? [company] : [])), {
      csvPath: '/company-insights/csv',
    });
    // filter and map make new lists, so sorting leaves the shared groups in their order.
    add('/popular-groups', () =>
      groups
        .filter(isOrdinary)
        .map((group) => ({ name: group.name, value: membersOf(group).length }))
        .sort((a, b) => b.value - a.value)
        .slice(0, 6),
    );
    // A member with two affiliations counts in both, so the shares can add up to more than 100. Of
    // two members, one with A and B and one with A, A has 100 and B has 50.
    add('/affiliations', () => affiliationsOf(members()), { isMailed: true });
    add('/global-network', () => byCountry(members()), { isMailed: true });
  },
} satisfies Feature;

/** In percent. */
export const affiliationsOf = (list: readonly Person[]): NamedValue[] =>
  userTypes.map(({ id, translationKey }) => ({
    name: text(translationKey ?? ''),
    value: shareOf(list.filter(({ userTypeIds }) => userTypeIds.includes(id)).length, list.length),
  }));
