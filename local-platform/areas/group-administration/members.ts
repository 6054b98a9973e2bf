/*
 * Manages who belongs to a group: lists by status, approval and refusal, removal, and the rules
 * that let people in without asking. Everything works on the memberships map of the group, from
 * person id to status. A refused person keeps an entry there, a removed one does not, and the
 * rules depend on this difference. Both lose their place in the parts of the group as well.
 * Importing the applicants fills closed groups with people who wait or were refused.
 */
import { GroupMemberStatus } from '../../../src/core/groups/group.ts';
import { UserApprovalStatus } from '../../../src/core/member/user-approval-status.ts';
import { baseUser } from '../../community/cards.ts';
import type { MemberFilter } from '../../community/find-members.ts';
import { groupById, groupPaths, groups, joinedOn, type Group } from '../../community/groups.ts';
import { fullName, knownPeople, members, personById } from '../../community/people.ts';
import type { Person } from '../../community/person.ts';
import { Failure } from '../../server/answers.ts';
import { csv } from '../../server/csv.ts';
import type { Methods } from '../../server/feature.ts';
import { list, number, record, type Shape, whole } from '../../server/shape.ts';
import { approvalItem, statusIn } from '../approval/users.ts';
import { chosenBy } from '../groups/rules.ts';
import './applicants.ts';

/**
 * The filters choose members, userIds names single people, and groupAdminIds is split off before
 * the rules are stored.
 */
interface MemberRules extends MemberFilter {
  userIds: number[];
  groupAdminIds: number[];
}

const memberRules = record({
  additionalSettingIds: list(number),
  categoryFieldItems: list(whole()),
  companyIds: list(number),
  locations: list(whole()),
  userIds: list(number),
  userTypeIds: list(number),
  groupAdminIds: list(number),
}) as unknown as Shape<MemberRules>;

/** Places are stored as new records each time. */
let lastPlaceId = 0;

/** Who is let into a group, who joins without asking, and who looks after it. */
export function membersRoutes({ get, post, put }: Methods): void {
  const users = (path: string): string[] => groupPaths(`/:groupId/admin/users/${path}`);
  get(users('status/:status'), (call) => {
    const group = groupById(call.id('groupId'));
    // withStatus compares the two status enums by number, so their numbers have to agree. Somebody
    // without an entry gives NaN, which equals nothing, and drops out.
    return withStatus(group, statusIn(call)).map((person) => ({
      ...approvalItem(person),
      dateJoinedGroup: joinedOn(group, person).toISOString(),
    }));
  });
  get(users('count'), ({ id }) => ({
    deniedUsersCount: withStatus(groupById(id('groupId')), UserApprovalStatus.Denied).length,
  }));
  get(users('download/:status'), (call) =>
    csv('users.csv', [
      ['Name', 'E-mail'],
      ...withStatus(groupById(call.id('groupId')), statusIn(call)).map((person) => [fullName(person), person.email]),
    ]),
  );
  post(users('set-status/:status'), list(number), (call) => {
    // Only these two can be set by hand; another status finds no entry, stays undefined and is
    // answered with a 400.
    const status = {
      [UserApprovalStatus.Approved]: GroupMemberStatus.Approved,
      [UserApprovalStatus.Denied]: GroupMemberStatus.Denied,
    }[statusIn(call) as number];
    if (status === undefined) {
      throw new Failure(400, 'People of a group are approved or denied.');
    }
    const group = groupById(call.id('groupId'));
    knownPeople(call.body).forEach((personId) => group.memberships.set(personId, status));
    // Approval lets people into this group alone, but a refusal also takes them out of its parts.
    if (status === GroupMemberStatus.Denied) {
      leaveParts(group, call.body);
    }
    return true;
  });
  post(users('delete'), list(number), ({ id, body }) => {
    const group = groupById(id('groupId'));
    // Without an entry the person counts as a stranger again, so the rules may let them back in at
    // the next save. A denied person would be held back.
    body.forEach((personId) => group.memberships.delete(personId));
    leaveParts(group, body);
    return true;
  });

  const rules = groupPaths('/:groupId/admin/member-filters');
  get(rules, ({ id }) => rulesOf(groupById(id('groupId'))));
  put(rules, memberRules, ({ id, body: { groupAdminIds, ...filter } }) => {
    const group = groupById(id('groupId'));
    const adminIds = knownPeople(groupAdminIds);
    // The last administrator cannot be taken away, but a group that has none yet may be saved
    // without one.
    if (!adminIds.length && group.adminIds.length) {
      throw new Failure(400, 'A group needs an administrator.');
    }
    // Those whom the filters alone would choose although they were denied; userIds is emptied so
    // that being named does not count here.
    const refused = chosenBy({ ...filter, userIds: null }).filter(
      (personId) => group.memberships.get(personId) === GroupMemberStatus.Denied,
    );
    // A filter does not bring a denied person back, but a name does: if 31 was denied and works at
    // a chosen company, 31 stays out unless userIds contains 31.
    const newcomers = [...adminIds, ...chosenBy(filter)].filter(
      (personId) => !refused.includes(personId) || filter.userIds.includes(personId),
    );
    // Saving only adds people. Members who no longer match narrower rules stay in the group.
    newcomers.forEach((personId) => group.memberships.set(personId, GroupMemberStatus.Approved));
    const locations = filter.locations?.map((place) => ({ ...place, id: ++lastPlaceId }));
    Object.assign(group, { adminIds, rules: { ...filter, locations } });
    return rulesOf(group);
  });
  get(groupPaths('/:groupId/taggable-users/type/3'), ({ id }) =>
    groupById(id('groupId')).adminIds.map(personById).map(baseUser),
  );
}

/** Whoever was asked for last comes first. */
const withStatus = (group: Group, status: UserApprovalStatus): Person[] =>
  members()
    .filter(({ id }) => Number(group.memberships.get(id)) === Number(status))
    .sort((a, b) => joinedOn(group, b).getTime() - joinedOn(group, a).getTime());

/** Nobody stays in a part of a group that they are not in. */
function leaveParts(group: Group, personIds: readonly number[]): void {
  // Entries in the parts are deleted, not set to Denied, even when the person was denied in the
  // group above.
  groups
    .filter(({ parentId }) => parentId === group.id)
    .forEach((part) => personIds.forEach((personId) => part.memberships.delete(personId)));
}

/** People who were added by name are members now. */
const rulesOf = ({ id, rules = {} }: Group): object => ({
  id,
  additionalSettingIds: rules.additionalSettingIds ?? [],
  categoryFieldItems: rules.categoryFieldItems ?? [],
  companyIds: rules.companyIds ?? [],
  locations: rules.locations ?? [],
  userTypeIds: rules.userTypeIds ?? [],
});
