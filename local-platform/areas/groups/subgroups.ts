import { GroupMemberStatus } from '../../../src/core/groups/group.ts';
import { canSee, groupById, groups, isOrdinary, membersOf, type Group } from '../../community/groups.ts';
import { Failure } from '../../server/answers.ts';
import type { Routes } from '../../server/feature.ts';
import { sliceOf } from '../../server/paging.ts';
import { list, number } from '../../server/shape.ts';
import { listedGroup } from './listed-group.ts';

const paths = (path = ''): string[] => ['/groups', '/volunteers'].map((area) => `${area}/:groupId/subgroups${path}`);

/** The groups inside a group, and the initiatives of the volunteer portal. */
export function subgroupRoutes({ get, groupAdmin }: Routes): void {
  get(paths(), ({ id, me, query }) => {
    const subgroups = groups.filter(({ parentId }) => parentId === id('groupId')).filter((group) => canSee(group, me));
    return (query['perPage'] ? sliceOf(subgroups, query) : subgroups).map((group) => listedGroup(group, me));
  });
  groupAdmin.get(paths('/available-candidates'), ({ id }) =>
    groups
      .filter((group) => mayBecomePartOf(group, id('groupId')))
      .map((group) => ({ id: group.id, name: group.name })),
  );
  groupAdmin.post(
    paths('/candidate-members-count'),
    list(number),
    ({ id, body }) => newcomers(id('groupId'), body).size,
  );
  groupAdmin.post(paths('/relate-to-parent-group'), list(number), ({ id, body }) => {
    const parent = groupById(id('groupId'));
    const added = body.map(groupById);
    if (!added.every((group) => mayBecomePartOf(group, parent.id))) {
      throw new Failure(400, 'One of these groups cannot become a part of this one.');
    }
    newcomers(parent.id, body).forEach((status, personId) => parent.memberships.set(personId, status));
    added.forEach((group) => (group.parentId = parent.id));
    return true;
  });
  groupAdmin.delete(paths('/:subgroupId/remove'), ({ id }) => {
    const group = groupById(id('subgroupId'));
    if (group.parentId === id('groupId')) {
      group.parentId = null;
    }
    return true;
  });
}

/** Groups lie in one another no deeper than once. */
function mayBecomePartOf(group: Group, parentId: number): boolean {
  const isFree = !group.isPending && group.parentId === null && !groups.some((other) => other.parentId === group.id);
  return isFree && isOrdinary(group) && group.id !== parentId && groupById(parentId).parentId === null;
}

/** Members of the added groups who are not in the parent group yet: they join it. */
function newcomers(parentId: number, groupIds: readonly number[]): Group['memberships'] {
  const { memberships } = groupById(parentId);
  const people = groupIds.map(groupById).flatMap(membersOf);
  return new Map(people.filter(({ id }) => !memberships.has(id)).map(({ id }) => [id, GroupMemberStatus.Approved]));
}
