/*
 * Works out who can take the mentor or the mentee side of a program, how well two people fit, and
 * what is told about them. A search starts from the participants fit for a role, narrows them by
 * member filter and groups, then by whether they are already matched. Automatic matching has two
 * steps: pairsAmong builds the possible pairs sorted by percent, and matchAll walks that list
 * once, so it depends on the order it is given. Open relationships are read again on each call and
 * nothing here changes them, so a computed pair takes up no room until it is stored elsewhere.
 */
import type { UserProfileLocation } from '../../../src/profile/model/user-profile.ts';
import { MentorshipItemType } from '../../../src/core/offers/mentorship-item-type.ts';
import type { AutoMatchedPair } from '../../../src/mentoring/matching/model/auto-match.ts';
import { MatchingStatusType } from '../../../src/mentoring/matching/model/matching-filter.ts';
import type { MatchedUser, MatchingUser } from '../../../src/mentoring/matching/model/matching-user.ts';
import { MentoringRoleEnum } from '../../../src/mentoring/model/mentoring-role.ts';
import { baseUser } from '../../community/cards.ts';
import { findMembers, type MemberFilter } from '../../community/find-members.ts';
import { groupById, isMemberOf } from '../../community/groups.ts';
import { type MentoringProgram, pairsOf, participantsOf } from '../../community/mentoring/programs.ts';
import {
  isOpen,
  offersMentoring,
  reachedLimits,
  relationships,
  seeksMentoring,
} from '../../community/mentoring/relationships.ts';
import type { Person } from '../../community/person.ts';
import { type Fit, fitOf, topicsOf } from './fit.ts';

/** Whom a search looks for on one side. */
export interface SideFilter extends Omit<MemberFilter, 'locations'> {
  locations?: readonly UserProfileLocation[] | null;
  /**
   * Belonging to one of these groups is enough; null, undefined and an empty list all leave groups
   * out of the search.
   */
  groupIds?: readonly number[] | null;
  matchingStatusId?: number | null;
}

export function filterPeople({ groupIds, ...filter }: SideFilter, among: readonly Person[]): Person[] {
  // The groups are looked up once, before the people are walked. groupIds is taken out of the
  // filter because findMembers gets only the remaining conditions.
  const groups = (groupIds ?? []).map(groupById);
  return findMembers(filter, undefined, among).filter(
    (person) => !groups.length || groups.some((group) => isMemberOf(group, person)),
  );
}

/**
 * The test for each role, keyed by the role the person would take, not by the role of the partner
 * they look for.
 */
const takes = { [MentoringRoleEnum.Mentor]: offersMentoring, [MentoringRoleEnum.Mentee]: seeksMentoring };

/** The participants who can take a side. */
export const peopleIn = (program: MentoringProgram, role: MentoringRoleEnum): Person[] =>
  participantsOf(program).filter(takes[role]);

export function searchSide(program: MentoringProgram, filter: SideFilter, role: MentoringRoleEnum): Person[] {
  // Both ends of each open pair go into the set, so a person counts as matched whichever role they
  // have in that pair.
  const matched = new Set(
    pairsOf(program)
      .filter(isOpen)
      .flatMap(({ mentorId, menteeId }) => [mentorId, menteeId]),
  );
  const { matchingStatusId = MatchingStatusType.All } = filter;
  // Comparing the two booleans covers both remaining cases: for Matched the right side is true and
  // people in the set stay, for a status that is neither All nor Matched it is false and people
  // outside the set stay.
  return filterPeople(filter, peopleIn(program, role)).filter(
    ({ id }) =>
      matchingStatusId === MatchingStatusType.All ||
      matched.has(id) === (matchingStatusId === MatchingStatusType.Matched),
  );
}

/**
 * Looks through the relationships of the whole platform and ignores who is mentor and who is
 * mentee, so two people with an open pair in another program, or with the roles swapped, are
 * together as well.
 */
export const areTogether = (one: Person, other: Person): boolean =>
  relationships.some(
    (pair) =>
      isOpen(pair) &&
      [pair.mentorId, pair.menteeId].includes(one.id) &&
      [pair.mentorId, pair.menteeId].includes(other.id),
  );

/** Whether somebody may get one more partner: the platform has limits, and so has each program. */
export function hasRoom(program: MentoringProgram, person: Person, role: MentoringRoleEnum): boolean {
  const isMentor = role === MentoringRoleEnum.Mentor;
  const { mentorLimit, menteeLimit } = program.settings;
  // A limit is named after the partners it counts, so a mentor is bound by menteeLimit and a
  // mentee by mentorLimit. With a menteeLimit of 2, a mentor with one open pair here has room and
  // one with two has none.
  const limit = isMentor ? menteeLimit : mentorLimit;
  const partners = pairsOf(program).filter(
    (pair) => isOpen(pair) && (isMentor ? pair.mentorId : pair.menteeId) === person.id,
  );
  const reached = reachedLimits(person);
  // Both limits have to leave room. A null limit means the program sets none, and then only the
  // platform's limit counts.
  return !(isMentor ? reached.mentees : reached.mentors) && (limit === null || partners.length < Number(limit));
}

interface Pair extends Fit {
  mentor: Person;
  mentee: Person;
}

/** Everybody who fits, the best first. A topic in common has to be there. */
export function pairsAmong(program: MentoringProgram, mentors: readonly Person[], mentees: readonly Person[]): Pair[] {
  // People without the role or without room drop out before the pairs are built, which keeps the
  // product of both sides small.
  const free = (people: readonly Person[], role: MentoringRoleEnum): Person[] =>
    people.filter((person) => takes[role](person) && hasRoom(program, person, role));
  const freeMentors = free(mentors, MentoringRoleEnum.Mentor);
  // Each free mentee meets each free mentor, so 3 mentors and 4 mentees give 12 candidates.
  // Somebody who both offers and seeks can be on both sides, hence the test against pairing a
  // person with themselves. The sort is stable: pairs with equal percent keep the order of the
  // mentees, then of the mentors.
  return free(mentees, MentoringRoleEnum.Mentee)
    .flatMap((mentee) => freeMentors.map((mentor) => ({ mentor, mentee, ...fitOf(mentor, mentee) })))
    .filter(
      ({ mentor, mentee, mentoringMatchingIndications }) =>
        mentor !== mentee && mentoringMatchingIndications.mentoring && !areTogether(mentor, mentee),
    )
    .sort((a, b) => b.percent - a.percent);
}

/** Gives everybody at most one partner, and the best pairs first. */
export function matchAll(pairs: readonly Pair[]): Pair[] {
  // One set serves both roles, so whoever is taken as a mentor can't turn up again as a mentee.
  // Given A-X 90, A-Y 80, B-X 70 and B-Y 60, the pass keeps A-X, skips the next two because A and
  // X are taken, and keeps B-Y.
  const taken = new Set<Person>();
  return pairs.filter(({ mentor, mentee }) => {
    const isFree = !taken.has(mentor) && !taken.has(mentee);
    if (isFree) {
      taken.add(mentor).add(mentee);
    }
    return isFree;
  });
}

export const toMatchedPair = (program: MentoringProgram, { mentor, mentee, percent }: Pair): AutoMatchedPair => ({
  mentor: matchingUser(program, mentor, MentoringRoleEnum.Mentor),
  mentee: matchingUser(program, mentee, MentoringRoleEnum.Mentee),
  percent,
});

export function matchingUser(program: MentoringProgram, person: Person, role: MentoringRoleEnum): MatchingUser {
  // Open pairs in either role and in any program; the program's own count below is a part of this
  // total.
  const theirs = relationships.filter((pair) => isOpen(pair) && [pair.mentorId, pair.menteeId].includes(person.id));
  const kind = role === MentoringRoleEnum.Mentor ? MentorshipItemType.OfferMentoring : MentorshipItemType.SeekMentoring;
  // Empty parts are filtered out before joining, so a study without an end gives two entries
  // instead of three. City and country stand in only when there is no formatted address.
  return {
    ...baseUser(person),
    programRelationshipsCount: theirs.filter(({ programId }) => programId === program.id).length,
    totalRelationshipsCount: theirs.length,
    mentoringTranslationKeys: topicsOf(person, kind),
    mentoringMatchingUserCategories: {
      majorCategories: person.studies.map(({ degree, faculty, to }) =>
        [degree, faculty, String(to || '')].filter(Boolean),
      ),
      jobFunction: [person.jobTitle, person.company].filter(Boolean).join(', '),
      industries: person.industry ? [person.industry] : [],
    },
    formattedAddress: person.location?.formattedAddress ?? [person.city, person.country].filter(Boolean).join(', '),
  };
}

export function matchedUser(
  program: MentoringProgram,
  seeker: Person,
  partner: Person,
  role: MentoringRoleEnum,
): MatchedUser {
  // The role is the partner's, not the seeker's. fitOf expects the mentor first, so the arguments
  // swap with it.
  const isMentor = role === MentoringRoleEnum.Mentor;
  return {
    ...matchingUser(program, partner, role),
    ...(isMentor ? fitOf(partner, seeker) : fitOf(seeker, partner)),
  };
}
