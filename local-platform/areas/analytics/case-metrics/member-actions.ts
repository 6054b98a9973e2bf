/*
 * Counts what chosen members did in a period, under labels that depend on the category.
 * memberActions finds the members by affiliation, has everydayLife or volunteering prepare a
 * counting function for the period, and applies it to each person. totalOf adds the resulting
 * counts up to a single number.
 */
import type { CaseMetricFilters, CaseMetricsOverview } from '../../../../src/analytics/case-metrics/case-figures.ts';
import { MentorshipItemType } from '../../../../src/core/offers/mentorship-item-type.ts';
import { activitiesBetween, type ActivityKind, countActivity } from '../../../community/activity.ts';
import { findMembers } from '../../../community/find-members.ts';
import { relationships } from '../../../community/mentoring/relationships.ts';
import type { Person } from '../../../community/person.ts';
import { dayText } from '../../../community/time.ts';
import { chosenOf } from '../../offers/options.ts';

export type CaseCategory = keyof CaseMetricsOverview;

interface MemberActions {
  person: Person;
  /** By the names of the category's actions. */
  counts: Record<string, number>;
}

/**
 * Volunteer is left out because its numbers come from relationships and offers, not from daily
 * activities. The labels become the keys of counts, in this order.
 */
const daily: Record<Exclude<CaseCategory, 'volunteer'>, Partial<Record<ActivityKind, string>>> = {
  communications: {
    post: 'Posts',
    comment: 'Comments',
    like: 'Likes',
    message: 'Private messages',
    eventAnswer: 'Answers to events',
  },
  experiential: { signIn: 'Sign-ins', jobView: 'Jobs viewed', profileView: 'Profiles viewed' },
};

/** What each member with one of the affiliations did in a period, as far as it belongs to the category. */
export function memberActions(category: CaseCategory, filters: CaseMetricFilters): MemberActions[] {
  // An empty choice of affiliations means nobody, not everybody.
  const people = filters.affiliations.length ? findMembers({ userTypeIds: filters.affiliations }) : [];
  const countsOf = category === 'volunteer' ? volunteering(filters) : everydayLife(daily[category], filters);
  // Members whose counts are all zero are dropped, so they get no row.
  return people.map((person) => ({ person, counts: countsOf(person) })).filter(({ counts }) => sumOf(counts) > 0);
}

export const totalOf = (list: readonly MemberActions[]): number =>
  list.reduce((sum, { counts }) => sum + sumOf(counts), 0);

const sumOf = (counts: Record<string, number>): number => Object.values(counts).reduce((sum, count) => sum + count, 0);

function everydayLife(names: Partial<Record<ActivityKind, string>>, { from, to }: CaseMetricFilters) {
  // Grouping once spares a search through all activities for each member. Somebody without
  // activities gets an empty list, and so a zero under each label.
  const byPerson = Map.groupBy(activitiesBetween(from, to), ({ personId }) => personId);
  return ({ id }: Person): Record<string, number> =>
    Object.fromEntries(
      Object.entries(names).map(([kind, name]) => [name, countActivity(byPerson.get(id) ?? [], kind as ActivityKind)]),
    );
}

function volunteering({ from, to }: CaseMetricFilters) {
  // A relationship counts if it overlaps the period at all. For 1 to 31 March, one that ran from
  // 10 February to 5 March counts, and one that ended on 28 February does not. Those that never
  // started are left out.
  const going = relationships.filter(
    ({ started, ended }) => started && dayText(started) <= to && (!ended || dayText(ended) >= from),
  );
  // Only the first number depends on the period. The other two are 0 or 1 however many offers were
  // chosen, so a member with an offer but no relationship still has a row.
  return (person: Person): Record<string, number> => ({
    'Mentoring relationships': going.filter(({ mentorId, menteeId }) => [mentorId, menteeId].includes(person.id))
      .length,
    'Willing to mentor': Number(chosenOf(person, MentorshipItemType.OfferMentoring).length > 0),
    'Willing to help': Number(chosenOf(person, MentorshipItemType.OfferHelp).length > 0),
  });
}
