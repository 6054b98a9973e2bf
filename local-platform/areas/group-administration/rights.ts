import { UserActionType } from '../../../src/core/permissions/user-action-type.ts';
import type { GroupUserTypePermissions, PermissionAction } from '../../../src/groups/admin/settings/group-rights.ts';
import { groupById, groupPaths, membersOf, refusedIn } from '../../community/groups.ts';
import type { Methods } from '../../server/feature.ts';
import { flag, list, number, oneOf, record } from '../../server/shape.ts';
import { userTypes } from '../platform-settings/user-types.ts';

const viewRights = ['Feed', 'Directory', 'Events', 'Jobs', 'Album', 'Resources', 'Comments'] as const;
const createRights = [
  'CreateFeeds',
  'CreateComments',
  'CreateEvents',
  'CanSendEventInvitations',
  'CreateJobs',
  'CreateAlbums',
  'CreateResources',
] as const;

const change = record({
  userTypeId: number,
  actions: list(record({ id: oneOf(...viewRights, ...createRights), isActivated: flag })),
});

/** What the members of each affiliation may do in a group. */
export function rightsRoutes({ get, put }: Methods): void {
  const paths = groupPaths('/:groupId/admin/permissions');
  get(paths, ({ id }): GroupUserTypePermissions[] => {
    const group = groupById(id('groupId'));
    const people = membersOf(group);
    return userTypes
      .map((type) => {
        const toAction = (right: keyof typeof UserActionType): PermissionAction => ({
          id: UserActionType[right],
          translationKeyEnum: right,
          eUserActionEnum: right,
          isActivated: !refusedIn(group, type.id).includes(right),
        });
        return {
          id: type.id,
          translationKey: type.translationKey ?? '',
          membersCount: people.filter(({ userTypeIds }) => userTypeIds.includes(type.id)).length,
          actions: { view: viewRights.map(toAction), create: createRights.map(toAction) },
        };
      })
      .filter(({ membersCount }) => membersCount > 0);
  });
  put(paths, change, ({ id, body: { userTypeId, actions } }) => {
    const group = groupById(id('groupId'));
    const refused = new Set(refusedIn(group, userTypeId));
    actions.forEach((action) => (action.isActivated ? refused.delete(action.id) : refused.add(action.id)));
    group.refusedRights = { ...group.refusedRights, [userTypeId]: [...refused] };
    return true;
  });
}
