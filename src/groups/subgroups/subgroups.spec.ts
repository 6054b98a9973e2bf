/*
 * Checks paging, the change of parent, and additions and removals, with the real reducer and
 * effects and a test gateway in place of the back end. start() sets up the test bed and opens the
 * first parent group, so it comes first in a test. List requests are looked up by their full
 * address, so the parent id and the page number are checked along with them.
 */
import { TestBed } from '@angular/core/testing';
import { provideRouter } from '@angular/router';
import { provideEffects } from '@ngrx/effects';
import { provideState, provideStore, Store } from '@ngrx/store';
import { answer, provideTestGateway, requestTo } from '../../testing/gateway';
import { SUBGROUPS_PER_PAGE, subgroupsFeature } from './subgroups-state';
import { SubgroupsActions } from './subgroups.actions';
import { SubgroupsEffects } from './subgroups.effects';

describe('the groups inside a group', () => {
  const page = (parentId: number, pageNumber: number) =>
    `/groups/${parentId}/subgroups?pageNumber=${pageNumber}&perPage=${SUBGROUPS_PER_PAGE}`;
  // groups(21, 1) is a single group with id 21.
  const groups = (from: number, count: number) => Array.from({ length: count }, (_, index) => ({ id: from + index }));

  const start = (parentId: number) => {
    TestBed.configureTestingModule({
      providers: [
        provideTestGateway(),
        provideRouter([]),
        provideStore(),
        provideState(subgroupsFeature),
        provideEffects(SubgroupsEffects),
      ],
    });
    const store = TestBed.inject(Store);
    const subgroups = store.selectSignal(subgroupsFeature.selectSubgroups);
    // The same two actions in the same order as when the page opens a group.
    const open = (groupId: number) => {
      store.dispatch(SubgroupsActions.setParentGroupId({ groupId }));
      store.dispatch(SubgroupsActions.getListOfSubgroups());
    };
    open(parentId);
    return { open, store, subgroups, ids: () => subgroups().items.map(({ id }) => id) };
  };

  it('come page by page, and again after a failure', () => {
    const { store, subgroups, ids } = start(5);
    // A full page, so that a second one can be expected.
    answer(page(5, 1), groups(1, SUBGROUPS_PER_PAGE));
    store.dispatch(SubgroupsActions.getListOfSubgroups());
    // The failure must not use up the page: the next request is for page 2 again, not for page 3.
    requestTo(page(5, 2)).flush(null, { status: 500, statusText: 'Down' });
    expect(subgroups()).toMatchObject({ isLoading: false, hasFailed: true });
    store.dispatch(SubgroupsActions.getListOfSubgroups());
    answer(page(5, 2), groups(SUBGROUPS_PER_PAGE + 1, 1));
    // The 20 groups from before the failure are kept, and the one from page 2 follows them: 21.
    expect(ids()).toHaveLength(SUBGROUPS_PER_PAGE + 1);
  });

  it('are never those of the group before', () => {
    const { open, ids } = start(5);
    answer(page(5, 1), groups(1, 2));
    open(6);
    // Nothing has been answered for group 6 yet. It is the change of parent that empties the list,
    // not the arrival of new groups.
    expect(ids()).toEqual([]);
    answer(page(6, 1), groups(8, 1));
    expect(ids()).toEqual([8]);
  });

  it('change with what administrators add and take out', () => {
    const { store, ids } = start(5);
    answer(page(5, 1), groups(1, 2));
    store.dispatch(SubgroupsActions.removeSubgroupFromGroup({ subgroupId: 1 }));
    // Group 1 stays on show until the back end has confirmed its removal.
    expect(ids()).toEqual([1, 2]);
    answer('/groups/5/subgroups/1/remove', true);
    expect(ids()).toEqual([2]);
    store.dispatch(SubgroupsActions.relateGroupsToParentGroup({ groupIds: [9] }));
    answer('/groups/5/subgroups/relate-to-parent-group', true);
    // The addition makes the list load again from page 1, and group 9 comes in with that answer.
    answer(page(5, 1), [{ id: 2 }, { id: 9 }]);
    expect(ids()).toEqual([2, 9]);
  });
});
