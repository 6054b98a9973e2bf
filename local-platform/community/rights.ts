import { MentorshipItemType } from '../../src/core/offers/mentorship-item-type.ts';
import { memberRights, rightsOf, type ReachRight } from '../areas/affiliations/rights-of-types.ts';
import { chosenOf } from '../areas/offers/options.ts';
import { Failure } from '../server/answers.ts';
import type { Call } from '../server/feature.ts';
import { groupById, holdsIn, isAdminOf, isMemberOf } from './groups.ts';
import { programsOf } from './mentoring/programs.ts';
import type { Person } from './person.ts';

/** Whether one of somebody's affiliations has a right. */
export const isAllowed = ({ userTypeIds }: Person, right: string): boolean =>
  userTypeIds.some((id) => rightsOf(id).allowed.has(right));

/** The titles of what the platform does not let somebody do. */
export function refusedRights(person: Person): string[] {
  if (person.isSchoolAdmin) {
    return [];
  }
  return [
    ...memberRights.filter((right) => !isAllowed(person, right)),
    ...(programsOf(person).length ? [] : ['MentoringPrograms']),
  ];
}

export const holds = (person: Person, right: string): boolean => !refusedRights(person).includes(right);

/** Whether one of the viewer's affiliations has a right that holds towards this member. */
export const reaches = (viewer: Person, person: Person, right: ReachRight): boolean =>
  viewer.userTypeIds.some((id) => {
    const { allowed, reach } = rightsOf(id);
    const isHelper = chosenOf(person, MentorshipItemType.OfferHelp, MentorshipItemType.OfferMentoring).length > 0;
    return (
      person.userTypeIds.some((other) => reach[right].has(other)) && (isHelper || !allowed.has(`${right}HelpersOnly`))
    );
  });

/** What the pages of the portal and of groups live on, by the right that opens them. */
const requests: readonly [right: string, request: RegExp][] = [
  ['Feed', /^GET \/feed$/i],
  ['CreateFeeds', /^POST \/feed$/i],
  ['CreateComments', /^POST \/comments$/i],
  ['Directory', /^POST \/(directory\/(map\/)?|members\/)search$/i],
  ['Events', /^GET \/events$/i],
  ['Jobs', /^POST \/jobs\/search$/i],
  ['Album', /^GET \/(albums|photos)\/search$/i],
  ['Groups', /^GET \/groups$/i],
  ['Businesses', /^POST \/businesses\/search$/i],
  ['Resources', /^GET \/folders\/\w+$/i],
];

/** What stands before the same address for a group, the volunteer portal or an initiative. */
const groupPart = /\/(?:groups|volunteers(?:\/initiatives)?)\/(\d+)(?=\/)/i;

/**
 * Refuses a request such as "GET /feed" or "GET /groups/5/feed" to members whose affiliations do not open that page, on
 * the platform or in the group.
 */
export function mustBeOpenTo(person: Person, request: string): void {
  const groupId = groupPart.exec(request)?.[1];
  const [right] = requests.find(([, pattern]) => pattern.test(request.replace(groupPart, ''))) ?? [];
  const isOpen = !right || (groupId ? holdsIn(groupById(Number(groupId)), person, right) : holds(person, right));
  if (!isOpen) {
    throw new Failure(401, 'This page is not open to you.');
  }
}

/** The group whose address was called; 0 for the portal. */
export const groupOf = ({ params, id }: Call): number => (params['groupId'] ? id('groupId') : 0);

interface Published {
  isPublic: boolean;
  groupIds: readonly number[];
}

/** What was written for groups is for their members, unless it was for everybody too. Visitors see only the latter. */
export function mayRead(me: Person | undefined, { isPublic, groupIds }: Published): boolean {
  return isPublic || (!!me && groupIds.some((id) => isMemberOf(groupById(id), me)));
}

interface Authored {
  authorId: number;
}

export const mayChange = (me: Person, { authorId }: Authored): boolean => me.isSchoolAdmin || me.id === authorId;

export function mustOwn(me: Person, record: Authored): void {
  if (!mayChange(me, record)) {
    throw new Failure(401, 'Only the author can change this.');
  }
}

/** With a right, those whose affiliations do not have it there are refused too. */
export function mustBelongTo(me: Person, groupIds: readonly number[], right?: string): void {
  for (const group of groupIds.map(groupById)) {
    if (!isMemberOf(group, me) && !isAdminOf(group, me)) {
      throw new Failure(401, 'Only members of the group can write here.');
    }
    if (right && !holdsIn(group, me, right)) {
      throw new Failure(401, 'You may not do this in the group.');
    }
  }
}

/** Whose settings the address names: members reach their own, administrators everybody's. */
export function settingsOwner({ me, id }: Call): number {
  if (id() !== me.id && !me.isSchoolAdmin) {
    throw new Failure(401, 'These are somebody else’s settings.');
  }
  return id();
}
