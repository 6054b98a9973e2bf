import { GroupMemberStatus, GroupPrivacyType, GroupType } from '../../../src/core/groups/group.ts';
import type { GroupHeader } from '../../../src/core/groups/group-header.ts';
import { userCard } from '../../community/cards.ts';
import {
  canSee,
  groupById,
  groupPaths,
  groups,
  groupsOf,
  holdsIn,
  isAdminOf,
  isMemberOf,
  isOrdinary,
  mayWriteToAll,
  type Group,
  usualPictures,
  VOLUNTEERS_GROUP,
} from '../../community/groups.ts';
import { findPerson } from '../../community/people.ts';
import type { Person } from '../../community/person.ts';
import { members } from '../../server/access.ts';
import { Failure } from '../../server/answers.ts';
import type { Feature } from '../../server/feature.ts';
import { labelRoutes } from './labels.ts';
import { listedGroup } from './listed-group.ts';
import { newGroupRoutes } from './new-group.ts';
import { subgroupRoutes } from './subgroups.ts';
import { memberRoutes } from './members.ts';
import { texts } from './texts.ts';
import { videoChatRoutes } from './video-chat.ts';

/** What every page knows of groups: who one is, and who is in it. */
export default {
  texts,
  routes(routes) {
    const { get, outside } = routes;
    memberRoutes(routes);
    videoChatRoutes(routes);
    labelRoutes(routes);
    newGroupRoutes(routes);
    subgroupRoutes(routes);
    get('/groups', ({ me }) =>
      groups
        .filter((group) => isOrdinary(group) && (!group.isPending || isWaitingFor(group, me)))
        .map((group) => listedGroup(group, me)),
    );
    get(
      ['/groups/:type/groups-count', '/volunteers/:type/groups-count'],
      ({ id }) => groups.filter(({ groupType }) => Number(groupType) === id('type')).length,
    );
    get(groupPaths('/user-related-groups/:count'), ({ me, id }) =>
      groupsOf(me)
        .slice(0, id('count'))
        .map((group) => ({ id: group.id, name: group.name })),
    );
    outside.get('/volunteers/initiatives/:groupId/is-initiative', ({ id }) => {
      const group = groups.find((entry) => entry.id === id('groupId'));
      return group !== undefined && group.parentId !== null && !isOrdinary(group);
    });
    outside.get(groupPaths('/:groupId/header'), ({ me, id }) => groupHeader(groupById(id('groupId')), me));
    outside.get(groupPaths('/:groupId/about'), ({ id }) => {
      const { description, website } = groupById(id('groupId'));
      return { description, website };
    });
    outside.get(groupPaths('/:groupId/members/admins'), ({ id }) =>
      groupById(id('groupId'))
        .adminIds.flatMap((personId) => findPerson(personId) ?? [])
        .map(userCard),
    );
    outside.get(groupPaths('/:groupId/members/is-group-admin'), ({ me, id }) =>
      isAdminOf(groupById(id('groupId')), me),
    );
    outside.get('/groups/:groupId/is-premium', ({ id }) => groupById(id('groupId')).groupType === GroupType.Premium);
    const membership = 'is-user-member-of-group/:userId/:groupId';
    outside.get([`/groups/${membership}`, `/volunteers/initiatives/${membership}`], ({ me, id }) => {
      const group = groupById(id('groupId'));
      if (id('userId') !== me.id) {
        members(me, group);
      }
      return group.memberships.has(id('userId'));
    });
    outside.get('/volunteers/members/is-member', ({ me }) => isMemberOf(groupById(VOLUNTEERS_GROUP), me));
    outside.post(groupPaths('/:groupId/members/:userId/update-status'), ({ me, id }) => {
      if (id('userId') !== me.id) {
        throw new Failure(401, 'Only members themselves can join or leave.');
      }
      return toggleMembership(groupById(id('groupId')), me);
    });
  },
} satisfies Feature;

/** Until an administrator has seen a group, only its own administrators find it on the board. */
const isWaitingFor = ({ adminIds, isDenied }: Group, me: Person): boolean => !isDenied && adminIds.includes(me.id);

function groupHeader(group: Group, me: Person): Omit<GroupHeader, 'navBarLinks'> {
  const isMember = isMemberOf(group, me) || isAdminOf(group, me);
  const actions = ['Feed', 'Comments', 'Album', 'Events', 'Directory', 'Jobs', 'Resources'].map((actionTitle) => ({
    actionTitle,
    isAuthorized: canSee(group, me) && holdsIn(group, me, actionTitle),
  }));
  const creating = [
    'CreateFeeds',
    'CreateComments',
    'CreateAlbums',
    'CreateEvents',
    'CanSendEventInvitations',
    'CreateJobs',
    'CreateResources',
  ].map((actionTitle) => ({ actionTitle, isAuthorized: isMember && holdsIn(group, me, actionTitle) }));
  const parent = groups.find(({ id }) => id === group.parentId);
  return {
    id: group.id,
    name: group.name,
    logoUrl: group.logoUrl || usualPictures.logoUrl,
    bannerUrl: group.bannerUrl || usualPictures.bannerUrl,
    labels: group.labels,
    parentGroup: parent ? { id: parent.id, name: parent.name } : null,
    groupMemberStatus: group.memberships.get(me.id) ?? null,
    isGroupAdmin: isAdminOf(group, me),
    isPremium: group.groupType === GroupType.Premium,
    groupPrivacyType: group.groupPrivacyType,
    subgroupsCount: groups.filter(({ parentId }) => parentId === group.id).length,
    hasMessagePermissions: mayWriteToAll(group, me),
    actions: [...actions, ...creating],
  };
}

/** A member leaves, somebody who waits withdraws, anybody else joins or, in a closed group, asks to. */
function toggleMembership(group: Group, me: Person): { groupMemberStatus: GroupMemberStatus } | null {
  if (group.memberships.get(me.id) === GroupMemberStatus.Denied) {
    throw new Failure(401, 'The administrators of the group did not accept your request.');
  }
  if (group.memberships.delete(me.id)) {
    group.adminIds = group.adminIds.filter((id) => id !== me.id);
    return null;
  }
  const groupMemberStatus =
    group.groupPrivacyType === GroupPrivacyType.Open ? GroupMemberStatus.Approved : GroupMemberStatus.Pending;
  group.memberships.set(me.id, groupMemberStatus);
  (group.asked ??= new Map()).set(me.id, new Date());
  return { groupMemberStatus };
}
