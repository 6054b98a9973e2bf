import { Failure } from '../server/answers.ts';
import type { Call } from '../server/feature.ts';
import { canSee, groupById, isAdminOf, isMemberOf } from './groups.ts';
import type { Person } from './person.ts';

/** The group whose address was called; 0 for the portal. Closed groups answer their members only. */
export function groupOf({ me, params, id }: Call): number {
  if (!params['groupId']) {
    return 0;
  }
  if (!canSee(groupById(id('groupId')), me)) {
    throw new Failure(401, 'This group is for its members.');
  }
  return id('groupId');
}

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
