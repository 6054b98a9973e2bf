/*
 * Runs the real reducer and effects of the member directory against a test gateway, so that a
 * dispatched action passes through state and request and comes back as state. visit() builds this
 * set-up and has to come first in a test. The tests answer the requests by hand, which lets them
 * look at the state while a request is still open.
 */
import { computed } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { provideRouter } from '@angular/router';
import { provideEffects } from '@ngrx/effects';
import { provideState, provideStore, Store } from '@ngrx/store';
import { answer, provideTestGateway, requestTo } from '../../testing/gateway';
import { DirectorySortType } from './group-directory-filter';
import { groupDirectoryFeature, selectGroupDirectories } from './group-directory-state';
import { GroupMembersActions } from './group-members.actions';
import { GroupMembersEffects } from './group-members.effects';

describe('the members of a group', () => {
  const groupId = 12;
  const searchPath = `/groups/${groupId}/members/Search`;
  // page(7, 1, 1) holds the one member 7 of a total of 1. Without the last two arguments it is a
  // full page of 20 out of 45, which leaves more to ask for.
  const page = (first: number, count = 20, totalCount = 45) => ({
    data: Array.from({ length: count }, (_, index) => ({ id: first + index })),
    totalCount,
  });

  const visit = () => {
    TestBed.configureTestingModule({
      providers: [
        provideTestGateway(),
        provideRouter([]),
        provideStore(),
        provideState(groupDirectoryFeature),
        provideEffects(GroupMembersEffects),
      ],
    });
    const store = TestBed.inject(Store);
    const directories = store.selectSignal(selectGroupDirectories);
    // The group's entry is read when a test calls members(), not here. The tests do that after
    // search(), as there need not be an entry before.
    return {
      members: computed(() => directories()[groupId]!.members),
      // Without a text, undefined is spread, which adds nothing, so the filter has no freeText at
      // all.
      search: (freeText?: string) =>
        store.dispatch(
          GroupMembersActions.searchMembers({
            groupId,
            directoryFilter: { sortType: DirectorySortType.Alphabetically, ...(freeText && { freeText }) },
          }),
        ),
      getMore: () => store.dispatch(GroupMembersActions.getMoreMembers({ groupId })),
      remove: (userId: number) => store.dispatch(GroupMembersActions.removeMemberFromGroup({ groupId, userId })),
    };
  };

  it('come page by page, until a new search replaces them', () => {
    const { members, search, getMore } = visit();
    search();
    const first = answer(searchPath, page(1));
    expect(first.request.body).toEqual({ sortType: 1, paginationFilter: { pageNumber: 1, perPage: 20 } });
    getMore();
    // Taken but left unanswered, so that page 2 is still on its way when the next search starts.
    const late = requestTo(searchPath);
    expect(late.request.body).toMatchObject({ paginationFilter: { pageNumber: 2 } });

    // The new search has to cancel page 2, or its late answer could be added to the results of
    // another search.
    search(' Ann');
    expect(late.cancelled).toBe(true);
    // The 20 members found before stay on show until the new answer replaces them.
    expect(members().items).toHaveLength(20);
    answer(searchPath, page(7, 1, 1));
    expect(members()).toMatchObject({ items: [{ id: 7 }], totalCount: 1, hasEnded: true, isLoading: false });
  });

  it('can be asked for again after a failure', () => {
    const { members, search, getMore } = visit();
    search();
    requestTo(searchPath).flush(null, { status: 500, statusText: 'Down' });
    expect(members()).toMatchObject({ isLoading: false, hasFailed: true });
    // Asking for more is enough to try again; it takes no new search.
    getMore();
    answer(searchPath, page(1));
    expect(members().items).toHaveLength(20);
  });

  it('leave the list when they are taken out, each by its own request', () => {
    const { members, search, getMore, remove } = visit();
    search();
    answer(searchPath, page(1));
    // All three requests are open at once. If a removal cancelled the one before it, those for 3
    // and 4 could not be answered below. forEach also passes an index, which remove ignores.
    [3, 4, 5].forEach(remove);
    answer(`/groups/${groupId}/members/3`, true);
    answer(`/groups/${groupId}/members/4`, true);
    answer(`/groups/${groupId}/members/5`, false);
    // 45 less the two removals answered with true. The false for member 5 takes nobody out.
    expect(members().totalCount).toBe(43);
    expect(members().items.map(({ id }) => id)).not.toContain(4);

    // Two others moved up into the back end's first page.
    getMore();
    // Ids 1, 2 and 5 to 22. Of the first 20 members 18 are left after the removals, so this page
    // brings 21 and 22 as new ones and repeats the rest.
    const present = [1, 2, ...Array.from({ length: 18 }, (_, index) => 5 + index)];
    answer(searchPath, { data: present.map((id) => ({ id })), totalCount: 43 });
    // The 18 repeated members must not stand in the list twice.
    expect(members().items.map(({ id }) => id)).toEqual(present);
  });
});
