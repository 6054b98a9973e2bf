import { GroupMemberStatus, GroupPrivacyType } from '../../../src/core/groups/group.ts';
import { groups } from '../../community/groups.ts';
import { members } from '../../community/people.ts';
import { ago } from '../../community/time.ts';

const WAITING = 7;
const REFUSED = 2;

/** People who have asked to be let into the closed groups, and some whom their administrators refused. */
for (const group of groups.filter(({ groupPrivacyType }) => groupPrivacyType === GroupPrivacyType.Closed)) {
  const strangers = members()
    .slice(170)
    .filter(({ id }) => !group.memberships.has(id))
    .slice(0, WAITING + REFUSED);
  group.asked = new Map(strangers.map(({ id }, index) => [id, ago(index * 2, 9 + index)]));
  strangers.forEach(({ id }, index) =>
    group.memberships.set(id, index < WAITING ? GroupMemberStatus.Pending : GroupMemberStatus.Denied),
  );
}
