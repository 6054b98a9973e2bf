/*
 * Builds the mentor lists of the landing page: suggestions by fit, the nearest mentors, and the
 * companies and field options found among mentors. All of them start from the same group, members
 * who offer mentoring and appear in the directory. Suggestions and neighbours are tied to the
 * member who asks, whereas the two top lists are the same for everyone apart from the language of
 * the titles. Nothing is cached, so a changed profile counts at the next request.
 */
import { MentorshipItemType } from '../../../src/core/offers/mentorship-item-type.ts';
import type {
  ClosestMentor,
  MentorMatch,
  TopCategoryItem,
  TopCompanyItem,
} from '../../../src/mentoring/home/listed-mentors.ts';
import { userCard } from '../../community/cards.ts';
import { countMembers, distance } from '../../community/find-members.ts';
import { isOpen, offersMentoring, reachedLimits, relationships } from '../../community/mentoring/relationships.ts';
import { members } from '../../community/people.ts';
import type { Person } from '../../community/person.ts';
import { itemIdsIn, titleOf } from '../category-fields/fields.ts';
import { companyById } from '../companies/companies.ts';
import { chosenOf } from '../offers/options.ts';
import { locationFor } from '../profiles/profile.ts';
import { appearsInDirectory } from '../user-settings/directory-wish.ts';

const SUGGESTIONS = 10;
const NEIGHBOURS = 25;
const TOP = 5;

/** Everybody whom the directory lists as a mentor. */
const mentors = (): Person[] => members().filter((person) => offersMentoring(person) && appearsInDirectory(person));

/** Mentors with room for somebody, the best ones for the member first. */
export function suggestedMentors(me: Person): MentorMatch[] {
  // Both ends of the member's open pairs are collected, whichever role the member has there, so
  // somebody whom the member already mentors is not suggested either.
  const partners = relationships
    .filter((one) => isOpen(one) && [one.mentorId, one.menteeId].includes(me.id))
    .flatMap(({ mentorId, menteeId }) => [mentorId, menteeId]);
  return mentors()
    .filter((mentor) => mentor !== me && !partners.includes(mentor.id) && !reachedLimits(mentor).mentees)
    .map((mentor) => ({ ...userCard(mentor), matchValue: fitOf(mentor, me) }))
    .sort((a, b) => b.matchValue - a.matchValue)
    .slice(0, SUGGESTIONS);
}

/** In per cent: the subjects that one offers and the other seeks count most, then what the two have in common. */
function fitOf(mentor: Person, me: Person): number {
  // Subjects are compared by the id of their translated title, which lets an offered option meet a
  // sought one.
  const subjects = (person: Person, type: MentorshipItemType): number[] =>
    chosenOf(person, type).map(({ titleTranslationId }) => titleTranslationId);
  const sought = subjects(me, MentorshipItemType.SeekMentoring);
  const offered = subjects(mentor, MentorshipItemType.OfferMentoring);
  // The share is measured against what the member seeks, so extra offers of a mentor neither help
  // nor harm. The floor of 1 avoids dividing zero by zero when nothing is sought; the share is
  // then 0.
  const share = sought.filter((subject) => offered.includes(subject)).length / Math.max(1, sought.length);
  const inCommon = [
    mentor.industry === me.industry,
    mentor.jobFunctions.some((name) => me.jobFunctions.includes(name)),
    mentor.studies.some(({ faculty }) => me.studies.some((study) => study.faculty === faculty)),
    mentor.interests.some((name) => me.interests.includes(name)),
    mentor.country === me.country,
  ].filter(Boolean).length;
  // The range is 40 to 100: a base of 40, up to 35 for subjects and 5 for each of five things in
  // common. One of two sought subjects and three things in common give 40 + 17.5 + 15 = 72.5,
  // rounded to 73.
  return Math.round(40 + 35 * share + 5 * inCommon);
}

export function closestMentors(me: Person): ClosestMentor[] {
  return mentors()
    .filter((mentor) => mentor !== me)
    .flatMap((mentor) => {
      // The location is asked for on behalf of the viewer. A mentor for whom there is none drops
      // out through the empty array, so the sort below has coordinates for each remaining mentor.
      const { lat, lng, formattedAddress = '' } = locationFor(mentor, me) ?? {};
      return lat && lng ? [{ ...userCard(mentor), location: { lat, lng, formattedAddress } }] : [];
    })
    .sort((a, b) => distance(me.location ?? {}, a.location) - distance(me.location ?? {}, b.location))
    .slice(0, NEIGHBOURS);
}

export function topCompanies(): TopCompanyItem[] {
  // A mentor without a company adds nothing to the count.
  return [...countMembers(mentors(), ({ companyId }) => (companyId === null ? [] : [companyId]))]
    .flatMap(([id, employes]) => {
      const company = companyById(id);
      // Unknown and unapproved companies drop out before the cut, so they don't use up one of the
      // places.
      return company?.isApproved ? [{ id, name: company.name, logoUrl: company.logoUrl, employes }] : [];
    })
    .slice(0, TOP);
}

/** The options of a field that most mentors have chosen. */
export function topItems(categoryFieldId: number, languageId: number): TopCategoryItem[] {
  return [...countMembers(mentors(), ({ answers }) => itemIdsIn(answers, categoryFieldId))]
    .slice(0, TOP)
    .map(([categoryFieldItemId, mentorsCount]) => ({
      categoryFieldId,
      categoryFieldItemId,
      mentorsCount,
      value: titleOf(categoryFieldItemId, languageId),
    }));
}
