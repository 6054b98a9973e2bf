import { createActionGroup, props } from '@ngrx/store';
import type { GroupDirectoryFilter } from './group-directory-filter';
import type { GroupDirectoryPage } from './group-members.service';

export const GroupMembersActions = createActionGroup({
  source: 'GroupMembers',
  events: {
    'Search Members': props<{ groupId: number; directoryFilter: GroupDirectoryFilter }>(),
    'Get More Members': props<{ groupId: number }>(),
    'Search Members Success': props<{ groupId: number; directory: GroupDirectoryPage }>(),
    'Search Members Error': props<{ groupId: number }>(),
    'Remove Member From Group': props<{ groupId: number; userId: number }>(),
    'Remove Member From Group Success': props<{ groupId: number; userId: number }>(),
  },
});
