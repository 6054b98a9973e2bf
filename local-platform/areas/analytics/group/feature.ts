/*
 * Registers the reports of a single group, and a CSV list of its members. Requests pass through
 * premiumGroupIn, which finds the group named in the path and refuses it unless it is premium. The
 * figures come from the same functions as those of the whole community, narrowed to the group's
 * members, the days they joined it and the jobs on its board.
 */
import { GroupType } from '../../../../src/core/groups/group.ts';
import { lastSignIn } from '../../../community/activity.ts';
import { groupById, joinedOn, membersOf, type Group } from '../../../community/groups.ts';
import { fullName } from '../../../community/people.ts';
import { dayText } from '../../../community/time.ts';
import { Failure } from '../../../server/answers.ts';
import { csv } from '../../../server/csv.ts';
import type { Call, Feature } from '../../../server/feature.ts';
import { jobs } from '../../jobs/jobs.ts';
import { addReport, type ReportOptions } from '../add-report.ts';
import { CommunityFigures } from '../engagement/community-figures.ts';
import { affiliationsOf } from '../engagement/feature.ts';
import { companiesWithJobs, jobsPosted } from '../jobs/job-figures.ts';
import { byCountry, growthOf, type Period, periodOf } from '../over-time.ts';
import { helpQuestions, mentoringQuestions } from '../willing-to-give/questions.ts';

/** How a premium group grows, and what its members do. */
export default {
  routes({ groupAdmin }) {
    // The group is checked before the period is read, and a refusal ends the request there. The
    // options go on unchanged, so a csvPath given here would have to be the full path, without
    // help from add.
    const add = (path: string, figures: (group: Group, period: Period) => unknown, options?: ReportOptions): void =>
      addReport(
        groupAdmin,
        `/groups/:groupId/analytics${path}`,
        (call) => figures(premiumGroupIn(call), periodOf(call.query)),
        options,
      );

    add('/overview', (group) => ({
      numberOfUsers: membersOf(group).length,
      percentWillingToGive: figuresOf(group).willingToGivePercentage,
    }));
    // Growth follows the days of joining the group, not the community, and covers more than the
    // chosen period, which is not passed on.
    add('/users-growth', (group) => growthOf(membersOf(group).map((person) => joinedOn(group, person))));
    add('/affiliations', (group) => affiliationsOf(membersOf(group)));
    add('/new-users', (group, period) => figuresOf(group).newUsers(period));
    add('/engagements', (group, period) => figuresOf(group).engagementTypes(period));
    add('/page-views', (group, period) => figuresOf(group).pageViews(period));
    // Passing the group's jobs replaces the default, which is all jobs.
    add('/jobs-posted', (group, period) => jobsPosted(period, jobsIn(group)));
    add('/top-companies', (group, period) => companiesWithJobs(period, jobsIn(group)));
    add('/interactions', (group, period) => figuresOf(group).userInteractions(period), { isMailed: true });
    add('/help', (group) => helpQuestions(membersOf(group)));
    add('/mentoring', (group) => mentoringQuestions(membersOf(group)));
    add('/top-fields', (group) => figuresOf(group).topFields());
    add('/global-network', (group) => byCountry(membersOf(group)));

    // Registered without add, because it answers with a file and not with figures. It therefore
    // has to call premiumGroupIn itself, or groups of other types would get the list too.
    groupAdmin.get('/groups/:groupId/admin/premium/statistic', (call) => {
      const group = premiumGroupIn(call);
      return csv('members.csv', [
        ['Name', 'E-mail', 'Member since', 'Last signed in'],
        ...membersOf(group).map((person) => [
          fullName(person),
          person.email,
          dayText(joinedOn(group, person)),
          lastSignIn(person),
        ]),
      ]);
    });
  },
} satisfies Feature;

/**
 * Whoever gets a group back can rely on its being premium, since the other types end in a Failure
 * with status 401.
 */
function premiumGroupIn({ id }: Call): Group {
  const group = groupById(id('groupId'));
  if (group.groupType !== GroupType.Premium) {
    throw new Failure(401, 'Only premium groups have reports.');
  }
  return group;
}

/**
 * Replaces the default joining date: a member of the community for years who entered the group
 * last week is new here. It asks for the members again on each call.
 */
const figuresOf = (group: Group): CommunityFigures =>
  new CommunityFigures(membersOf(group), (person) => joinedOn(group, person));

/** What stands on the group's own board. */
const jobsIn = ({ id }: Group) => jobs.filter(({ groupIds }) => groupIds.includes(id));
