/*
 * Lists groups by approval status, lets administrators accept, refuse or upgrade them, and exports
 * them as CSV. The status is derived from the flags isPending and isDenied, which the decision
 * routes change through one helper. Importing new-groups.ts for its side effect fills the shared
 * list with groups to decide on.
 */
import { GroupType } from '../../../src/core/groups/group.ts';
import { UserApprovalStatus } from '../../../src/core/member/user-approval-status.ts';
import { groupById, groups, type Group } from '../../community/groups.ts';
import { fullName, personById } from '../../community/people.ts';
import { csv } from '../../server/csv.ts';
import type { Routes } from '../../server/feature.ts';
import { list, number } from '../../server/shape.ts';
import { statusIn } from './users.ts';
import './new-groups.ts';

export function groupApprovalRoutes({ admin }: Routes): void {
  admin.get('/groups/status/pending', () => withStatus(UserApprovalStatus.Pending).map(pendingGroup));
  admin.post('/groups/status/1', list(number), ({ body }) => change(body, { isPending: false, isDenied: false }));
  // A refused group stays pending as well; statusOf tells the two apart by looking at isDenied
  // first.
  admin.post('/groups/status/2', list(number), ({ body }) => change(body, { isPending: true, isDenied: true }));
  // Making a group premium also approves it, whatever its flags were.
  admin.post('/groups/status/set-premium', list(number), ({ body }) =>
    change(body, { isPending: false, isDenied: false, groupType: GroupType.Premium }),
  );
  admin.get(['/groups/status/download/:status', '/groups/download/:status'], (call) =>
    csv('groups.csv', [
      ['Name', 'Created by', 'Created on'],
      ...withStatus(statusIn(call)).map((group) => [
        group.name,
        fullName(founderOf(group)),
        group.created.toISOString().slice(0, 10),
      ]),
    ]),
  );
}

const statusOf = ({ isPending, isDenied }: Group): UserApprovalStatus =>
  isDenied ? UserApprovalStatus.Denied : isPending ? UserApprovalStatus.Pending : UserApprovalStatus.Approved;

/** The newest first. */
const withStatus = (status: UserApprovalStatus): Group[] =>
  groups.filter((group) => statusOf(group) === status).sort((a, b) => b.created.getTime() - a.created.getTime());

/**
 * The first administrator counts as the creator, so adminIds must not be empty; the exclamation
 * mark silences only the type check.
 */
const founderOf = ({ adminIds }: Group) => personById(adminIds[0]!);

function pendingGroup(group: Group): object {
  const { id, firstName, lastName } = founderOf(group);
  const { name, logoUrl, created } = group;
  return { id: group.id, name, logoUrl, createDate: created, creator: { id, firstName, lastName } };
}

/**
 * All ids are looked up before the first group is changed, so a lookup that throws leaves every
 * group as it was.
 */
function change(ids: readonly number[], changes: Partial<Group>): boolean {
  ids.map(groupById).forEach((group) => Object.assign(group, changes));
  return true;
}
