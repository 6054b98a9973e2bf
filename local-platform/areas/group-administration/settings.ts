import {
  GroupAccessType,
  GroupPrivacyInviteType,
  GroupPrivacyType,
  GroupType,
} from '../../../src/core/groups/group.ts';
import { LabelRelatedEntityType } from '../../../src/core/labels/label.ts';
import {
  type GroupAdminSettings,
  type GroupUser,
  MassMessagingPermissionType,
} from '../../../src/groups/admin/settings/group-settings.ts';
import type { SocialMediaLinkItem } from '../../../src/shared/social-media-links/social-media-link-item.ts';
import { baseUser } from '../../community/cards.ts';
import { groupById, groupPaths, groups, type Group } from '../../community/groups.ts';
import { storeLabels } from '../../community/labels.ts';
import { knownPeople, personById } from '../../community/people.ts';
import type { Person } from '../../community/person.ts';
import { Failure } from '../../server/answers.ts';
import type { Methods } from '../../server/feature.ts';
import { keep } from '../../server/records.ts';
import { flag, kindOf, list, number, optional, record, type Shape, words } from '../../server/shape.ts';
import { mayBePremium } from '../groups/new-group.ts';
import { accountsByGroup } from '../widgets/news.ts';

const settings = record({
  groupPrivacyType: kindOf<GroupPrivacyType>(GroupPrivacyType),
  groupType: kindOf<GroupType>(GroupType),
  groupLabels: list(record({ name: words(100) })),
  socialMediaLinks: optional(list(record({ id: number, socialMediaCategoryType: number, urlLink: words(1000) }))),
}) as unknown as Shape<GroupAdminSettings<number>>;

const messaging = record({
  massMessagingPermissionType: kindOf<MassMessagingPermissionType>(MassMessagingPermissionType),
  massMessagingAllowedUsers: list(number),
});

/** How a group works: who may join, what kind it is, and what stands beside its feed. */
export function settingsRoutes({ get, put }: Methods): void {
  const paths = groupPaths('/:groupId/admin/settings');
  get(paths, ({ id }) => settingsOf(groupById(id('groupId'))));
  put(paths, settings, ({ me, id, body }) => {
    const group = groupById(id('groupId'));
    change(group, body, me);
    return settingsOf(group);
  });

  const extended = '/volunteers/initiatives/:groupId/admin/extended-settings';
  get(extended, ({ id }) => {
    const group = groupById(id('groupId'));
    const { type = MassMessagingPermissionType.None, personIds = [] } = group.writers ?? {};
    return {
      ...settingsOf(group),
      massMessagingPermissionType: type,
      massMessagingAllowedUsers: personIds.map(personById).map(baseUser),
    } satisfies GroupAdminSettings<GroupUser>;
  });
  put(extended, settings, ({ me, id, body }) => {
    const { massMessagingPermissionType: type, massMessagingAllowedUsers } = messaging(body, 'The body');
    const group = groupById(id('groupId'));
    change(group, body, me);
    group.writers = { type, personIds: knownPeople(massMessagingAllowedUsers) };
    return group.id;
  });

  const newMembers = groupPaths('/:groupId/admin/widgets/new-members');
  get(newMembers, ({ id }) => !groupById(id('groupId')).hidesNewMembers);
  put(newMembers, flag, ({ id, body }) => {
    groupById(id('groupId')).hidesNewMembers = !body;
    return body;
  });
}

const settingsOf = ({ id, groupPrivacyType, groupType, labels }: Group) => ({
  groupPrivacyType,
  groupPrivacyInviteType: groupPrivacyType === GroupPrivacyType.Closed ? GroupPrivacyInviteType.Automatically : null,
  groupAccessType: GroupAccessType.Full,
  groupType,
  groupLabels: labels,
  socialMediaLinks: accountsByGroup[id] ?? [],
});

function change(group: Group, body: GroupAdminSettings<number>, me: Person): void {
  if (body.groupType !== group.groupType) {
    if (!me.isSchoolAdmin) {
      throw new Failure(401, 'Administrators of the platform decide what kind of group it is.');
    }
    mayBePremium(me, body.groupType);
  }
  Object.assign(group, {
    groupPrivacyType: body.groupPrivacyType,
    groupType: body.groupType,
    labels: storeLabels(body.groupLabels, LabelRelatedEntityType.Groups),
  });
  const links: SocialMediaLinkItem[] = [];
  keep(links, body.socialMediaLinks ?? []);
  accountsByGroup[group.id] = links;
  if (body.groupType === GroupType.Regular) {
    // Only premium groups hold others.
    groups.filter(({ parentId }) => parentId === group.id).forEach((part) => (part.parentId = null));
  }
}
