import { createFeature, createReducer, on } from '@ngrx/store';
import { VolunteersActions } from './volunteers.actions';

/** Answers are null until the back end has given them. */
export interface VolunteersState {
  /** The group behind the volunteer portal; 0 on platforms without one. */
  volunteerGroupId: number;
  initiativeGroupId: number;
  isVolunteerGroupMember: boolean | null;
  isInitiativeGroupMember: Readonly<Record<number, boolean>> | null;
  isVolunteerGroupAdmin: boolean | null;
}

const unknownStanding = { isVolunteerGroupMember: null, isInitiativeGroupMember: null, isVolunteerGroupAdmin: null };

const initialState: VolunteersState = { volunteerGroupId: 0, initiativeGroupId: 0, ...unknownStanding };

export const volunteersFeature = createFeature({
  name: 'volunteers',
  reducer: createReducer(
    initialState,
    on(VolunteersActions.setVolunteersId, (state, { id }) => ({ ...state, volunteerGroupId: id })),
    on(VolunteersActions.setInitiativeGroupId, (state, { id }) => ({ ...state, initiativeGroupId: id })),
    on(VolunteersActions.getIsCurrentUserVolunteerMemberSuccessfully, (state, { isMember }) => ({
      ...state,
      isVolunteerGroupMember: isMember,
    })),
    on(VolunteersActions.getIsCurrentUserInitiativeMemberSuccessfully, (state, { groupId, isMember }) => ({
      ...state,
      isInitiativeGroupMember: { ...state.isInitiativeGroupMember, [groupId]: isMember },
    })),
    on(VolunteersActions.getIsCurrentUserVolunteerAdminSuccessfully, (state, { isAdmin }) => ({
      ...state,
      isVolunteerGroupAdmin: isAdmin,
    })),
    on(VolunteersActions.resetVolunteerData, (state) => ({ ...state, ...unknownStanding })),
  ),
});

export const {
  selectVolunteerGroupId,
  selectInitiativeGroupId,
  selectIsVolunteerGroupMember,
  selectIsInitiativeGroupMember,
  selectIsVolunteerGroupAdmin,
} = volunteersFeature;
