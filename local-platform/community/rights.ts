import { Failure } from '../server/answers.ts';
import type { Call } from '../server/feature.ts';
import { groupById, isAdminOf, isMemberOf } from './groups.ts';
import { programsOf } from './mentoring/programs.ts';
import type { Person } from './person.ts';

/** What students may not do: they look, others also post. */
const notForStudents = ['CreateJobs', 'CreateEvents', 'CreateBusinesses'];

/** The titles of what the platform does not let somebody do. */
export function refusedRights(person: Person): string[] {
  if (person.isSchoolAdmin) {
    return [];
  }
  return [
    ...(person.userTypeIds.every((id) => id === 2) ? notForStudents : []),
    ...(programsOf(person).length ? [] : ['MentoringPrograms']),
  ];
}

export const holds = (person: Person, right: string): boolean => !refusedRights(person).includes(right);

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

export function mustBelongTo(me: Person, groupIds: readonly number[]): void {
  const isStranger = groupIds.map(groupById).some((group) => !isMemberOf(group, me) && !isAdminOf(group, me));
  if (isStranger) {
    throw new Failure(401, 'Only members of the group can write here.');
  }
}

/** Whose settings the address names: members reach their own, administrators everybody's. */
export function settingsOwner({ me, id }: Call): number {
  if (id() !== me.id && !me.isSchoolAdmin) {
    throw new Failure(401, 'These are somebody else’s settings.');
  }
  return id();
}
