/*
 * Rates how well a mentor suits a mentee, from 0 to 100. fitOf works out a share between 0 and 1
 * for each kind of common ground, weighs the shares with the points and adds them up. The same
 * shares give the indications, so a percentage and its reasons cannot drift apart.
 */
import { MentorshipItemType } from '../../../src/core/offers/mentorship-item-type.ts';
import type { MatchingIndicationType } from '../../../src/mentoring/matching/model/matching-user.ts';
import type { Person } from '../../community/person.ts';
import { fieldIds, itemIdsIn } from '../category-fields/fields.ts';
import { chosenOf } from '../offers/options.ts';

/** How much it counts that two people have something in common; together 100. */
const points: Record<MatchingIndicationType, number> = {
  mentoring: 40,
  industry: 20,
  majorField: 15,
  jobFunction: 15,
  location: 10,
};

export interface Fit {
  percent: number;
  mentoringMatchingIndications: Record<MatchingIndicationType, boolean>;
}

/** How well a mentor fits a mentee. Of what the mentee seeks, each topic that the mentor offers adds to it. */
export function fitOf(mentor: Person, mentee: Person): Fit {
  const sought = topicsOf(mentee, MentorshipItemType.SeekMentoring);
  // A mentee who seeks three topics, two of them offered, gets 2/3 of 40 points; with the same
  // city and nothing else that is 36.67, rounded to 37. Dividing by at least 1 makes the share 0,
  // not NaN, for somebody who seeks nothing.
  const shares: Record<MatchingIndicationType, number> = {
    mentoring: common(sought, topicsOf(mentor, MentorshipItemType.OfferMentoring)).length / (sought.length || 1),
    industry: haveInCommon(mentor, mentee, fieldIds.industry),
    majorField: haveInCommon(mentor, mentee, fieldIds.subject),
    jobFunction: haveInCommon(mentor, mentee, fieldIds.jobFunction),
    location: Number(mentor.city !== '' && mentor.city === mentee.city),
  };
  const kinds = Object.keys(points) as MatchingIndicationType[];
  // Any share above 0 sets the indication, even one topic of five, which adds just 8 points.
  return {
    percent: Math.round(kinds.reduce((sum, kind) => sum + points[kind] * shares[kind], 0)),
    mentoringMatchingIndications: Object.fromEntries(
      kinds.map((kind) => [kind, shares[kind] > 0]),
    ) as Fit['mentoringMatchingIndications'],
  };
}

export const topicsOf = (person: Person, kind: MentorshipItemType): number[] =>
  chosenOf(person, kind).map(({ titleTranslationId }) => titleTranslationId);

const common = (some: readonly number[], others: readonly number[]): number[] =>
  some.filter((item) => others.includes(item));

/**
 * One common item earns the full share and further ones add nothing, which keeps the total within
 * 100.
 */
const haveInCommon = (one: Person, other: Person, fieldId: number): number =>
  Math.min(1, common(itemIdsIn(one.answers, fieldId), itemIdsIn(other.answers, fieldId)).length);
