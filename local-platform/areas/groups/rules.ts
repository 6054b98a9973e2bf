import { GroupMemberStatus } from '../../../src/core/groups/group.ts';
import { findMembers, type MemberFilter } from '../../community/find-members.ts';
import { groups } from '../../community/groups.ts';
import { knownPeople } from '../../community/people.ts';
import type { Person } from '../../community/person.ts';

/** Everybody who meets all rules, and people who were picked by name. */
export const chosenBy = ({ userIds, ...rules }: MemberFilter): number[] => [
  ...knownPeople(userIds ?? []),
  ...fitting(rules).map(({ id }) => id),
];

/** Somebody new comes into the groups whose rules they meet. */
export function joinMatchingGroups(person: Person): void {
  for (const { rules, memberships } of groups) {
    if (!memberships.has(person.id) && fitting({ ...rules, userIds: null }, [person]).length) {
      memberships.set(person.id, GroupMemberStatus.Approved);
    }
  }
}

/** Without any rule nobody fits. */
function fitting(rules: MemberFilter, among?: readonly Person[]): Person[] {
  const hasRules = Object.values(rules).some((rule) => Array.isArray(rule) && rule.length);
  return hasRules ? findMembers(rules, undefined, among) : [];
}
