import { GroupType, type Group as GroupRecord } from '../../../src/core/groups/group.ts';
import { isMemberOf, membersOf, type Group } from '../../community/groups.ts';
import type { Person } from '../../community/person.ts';

/** One entry of a list of groups. */
export function listedGroup(group: Group, me: Person): GroupRecord {
  const { id, name, description, logoUrl, bannerUrl, labels, groupType } = group;
  return {
    id,
    name,
    description,
    logoUrl,
    bannerUrl,
    labels,
    isPremeium: groupType === GroupType.Premium,
    membersCount: membersOf(group).length,
    isGroupMember: isMemberOf(group, me),
  };
}
