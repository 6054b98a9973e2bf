import { createFeature, createReducer, on } from '@ngrx/store';
import { type Pages, Paging } from '../../shared/lists/paging';
import type { GroupDirectoryFilter } from './group-directory-filter';
import type { GroupDirectoryMember } from './group-directory-member';
import { GroupMembersActions } from './group-members.actions';
import { MEMBERS_PER_PAGE } from './group-members.service';

export interface GroupDirectoryEntry {
  directoryFilter: GroupDirectoryFilter;
  members: Pages<GroupDirectoryMember>;
}

/** The members of each group visited, as far as they have been read. */
export interface GroupDirectoryState {
  groupDirectories: Readonly<Record<number, GroupDirectoryEntry | undefined>>;
}

export const membersPaging = new Paging<GroupDirectoryMember>(MEMBERS_PER_PAGE, ({ id }) => id);

const initialState: GroupDirectoryState = { groupDirectories: {} };

export const groupDirectoryFeature = createFeature({
  name: 'groupDirectory',
  reducer: createReducer(
    initialState,
    on(GroupMembersActions.searchMembers, ({ groupDirectories }, { groupId, directoryFilter }) => {
      // Those found last stay in view until the answer.
      const { items = [], totalCount = null } = groupDirectories[groupId]?.members ?? {};
      const members = membersPaging.ask({ ...membersPaging.start, items, totalCount });
      return { groupDirectories: { ...groupDirectories, [groupId]: { directoryFilter, members } } };
    }),
    on(GroupMembersActions.getMoreMembers, (state, { groupId }) =>
      change(state, groupId, (members) => membersPaging.ask(members)),
    ),
    on(GroupMembersActions.searchMembersSuccess, (state, { groupId, directory: { data, totalCount } }) =>
      change(state, groupId, (members) =>
        membersPaging.receive(members.readCount || members.hasMoved ? members : { ...members, items: [] }, {
          items: data,
          totalCount,
        }),
      ),
    ),
    on(GroupMembersActions.searchMembersError, (state, { groupId }) =>
      change(state, groupId, (members) => membersPaging.fail(members)),
    ),
    on(GroupMembersActions.removeMemberFromGroupSuccess, (state, { groupId, userId }) =>
      change(state, groupId, (members) => membersPaging.remove(members, userId)),
    ),
  ),
});

export const { selectGroupDirectories } = groupDirectoryFeature;

function change(
  state: GroupDirectoryState,
  groupId: number,
  update: (members: GroupDirectoryEntry['members']) => GroupDirectoryEntry['members'],
): GroupDirectoryState {
  const entry = state.groupDirectories[groupId];
  return entry
    ? { groupDirectories: { ...state.groupDirectories, [groupId]: { ...entry, members: update(entry.members) } } }
    : state;
}
