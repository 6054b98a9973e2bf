/*
 * Holds the loaded subgroups of one parent group and leaves the steps of paging to
 * subgroupsPaging. Setting a parent starts from the initial state, so the groups of the one before
 * are gone at once. After an addition the list starts over, while a confirmed removal takes out
 * just that item. An error changes the list if it is loading and otherwise leaves the state as it
 * is.
 */
import { createFeature, createReducer, on } from '@ngrx/store';
import { type Pages, Paging } from '../../shared/lists/paging';
import { SubgroupsActions } from './subgroups.actions';
import type { SubgroupItem } from './subgroups.service';

export interface SubgroupsState {
  /**
   * It is 0 until a parent is set. The effects read it for the address of their requests.
   */
  parentGroupId: number;
  subgroups: Pages<SubgroupItem>;
}

/**
 * Used for the paging here and for perPage in the request. The two have to agree, or the next page
 * number would not fit what was loaded.
 */
export const SUBGROUPS_PER_PAGE = 20;
/**
 * Shared with the effects, which ask it for the next page. Items are known by their id, which is
 * also what a removal passes in.
 */
export const subgroupsPaging = new Paging<SubgroupItem>(SUBGROUPS_PER_PAGE, ({ id }) => id);

const initialState: SubgroupsState = {
  parentGroupId: 0,
  subgroups: subgroupsPaging.start,
};

/** The groups inside the group on show. */
export const subgroupsFeature = createFeature({
  name: 'subgroups',
  reducer: createReducer(
    initialState,
    on(SubgroupsActions.setParentGroupId, (_, { groupId }) => ({ ...initialState, parentGroupId: groupId })),
    on(SubgroupsActions.getListOfSubgroups, (state) => ({
      ...state,
      subgroups: subgroupsPaging.ask(state.subgroups),
    })),
    on(SubgroupsActions.loadListOfSubgroupsSuccessfully, (state, { subgroups }) => ({
      ...state,
      subgroups: subgroupsPaging.receive(state.subgroups, subgroups),
    })),
    // The back end decides where new ones stand in the list.
    on(SubgroupsActions.relateGroupsToParentGroupSuccessfully, (state) => ({
      ...state,
      subgroups: subgroupsPaging.ask(subgroupsPaging.start),
    })),
    on(SubgroupsActions.removeSubgroupFromGroupSuccessfully, (state, { subgroupId }) => ({
      ...state,
      subgroups: subgroupsPaging.remove(state.subgroups, subgroupId),
    })),
    on(SubgroupsActions.actionErrorUnsuccess, (state) =>
      state.subgroups.isLoading ? { ...state, subgroups: subgroupsPaging.fail(state.subgroups) } : state,
    ),
  ),
});
