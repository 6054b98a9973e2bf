/*
 * Runs the real reducer and effects together against a test gateway, so each case goes from a
 * dispatched action through the request to the resulting state. Requests stay open until the test
 * answers or fails them, which lets it choose the order of answers and look at the state in
 * between.
 */
import { TestBed } from '@angular/core/testing';
import { provideEffects } from '@ngrx/effects';
import { provideState, provideStore, Store } from '@ngrx/store';
import { answer, provideTestGateway, requestTo } from '../../testing/gateway';
import type { Business } from '../model/business';
import { BusinessStatus } from '../model/business-status';
import { BUSINESSES_PER_PAGE, businessHubFeature } from './business-hub-state';
import { BusinessHubActions } from './business-hub.actions';
import { BusinessHubEffects } from './business-hub.effects';

/**
 * Makes businesses with consecutive ids: from 21 with a count of 2 gives 21 and 22. Only the
 * fields these tests touch are filled, hence the cast.
 */
const businesses = (from: number, count: number) =>
  Array.from({ length: count }, (_, index) => ({
    id: from + index,
    isPromoted: false,
    approvalStatus: BusinessStatus.Pending,
  })) as Business[];
const down = { status: 500, statusText: 'Down' };

describe('the business hub', () => {
  let store: Store;
  // Reads the store anew at each call, so an expectation sees the state after the latest action.
  const state = () => store.selectSignal(businessHubFeature.selectBusinessHubState)();
  const ids = () => state().businesses.items.map(({ id }) => id);
  const search = () => store.dispatch(BusinessHubActions.searchBusinesses());

  // A new store for each test, so no list or current business carries over.
  beforeEach(() => {
    TestBed.configureTestingModule({
      providers: [
        provideTestGateway(),
        provideStore(),
        provideState(businessHubFeature),
        provideEffects(BusinessHubEffects),
      ],
    });
    store = TestBed.inject<Store>(Store);
  });

  it('grows page by page, asks again for a page that did not come, and starts anew with another filter', () => {
    search();
    // A full first page of 20, so that the next search asks for page 2.
    answer('/businesses/search', businesses(1, BUSINESSES_PER_PAGE));
    search();
    requestTo('/businesses/search').flush(null, down);
    expect(state().businesses).toMatchObject({ isLoading: false, hasFailed: true });
    // The failed page was not counted, so this search asks for page 2 again, and 20 and 2 make 22.
    search();
    expect(answer('/businesses/search', businesses(21, 2)).request.body).toMatchObject({
      pagination: { pageNumber: 2 },
    });
    expect(ids()).toHaveLength(22);

    search();
    // Left unanswered on purpose, so that it is still open when the filter changes.
    const older = requestTo('/businesses/search');
    store.dispatch(BusinessHubActions.updateFilterText({ text: 'bread' }));
    search();
    // The second search cancels it through switchMap; changing the filter sends no request by
    // itself.
    expect(older.cancelled).toBe(true);
    expect(answer('/businesses/search', businesses(7, 1)).request.body).toEqual({
      freeText: 'bread',
      location: null,
      pagination: { pageNumber: 1, perPage: BUSINESSES_PER_PAGE },
    });
    // Only the new answer is left: the 22 businesses found with the old filter are gone.
    expect(ids()).toEqual([7]);
  });

  it('lets every change run to its end', () => {
    search();
    answer('/businesses/search', businesses(1, 5));
    // Both deletions are dispatched before either is answered, which would lose the first one if
    // they replaced each other.
    [1, 2].forEach((id) => store.dispatch(BusinessHubActions.deleteBusiness({ id })));
    store.dispatch(BusinessHubActions.updateBusinessStatus({ id: 3, status: BusinessStatus.Approved }));
    store.dispatch(BusinessHubActions.updateBusinessStatus({ id: 4, status: BusinessStatus.Denied }));
    // Answered out of order, and with a failure between, to show that the requests do not depend
    // on each other.
    answer('/businesses/2');
    requestTo('/businesses/1').flush(null, down);
    answer('/businesses/3?status=1');
    answer('/businesses/4?status=2');
    // 1 stays because its deletion failed, 2 is deleted, 3 is approved and keeps its place, 4 is
    // denied and leaves the list, and 5 was not touched.
    expect(ids()).toEqual([1, 3, 5]);
    expect(state().businesses.items[1]!.approvalStatus).toBe(BusinessStatus.Approved);
  });

  it('puts the promotion back that the back end refused', () => {
    // No search comes before, so the list is empty and the change has to reach the business
    // through currentBusiness alone.
    store.dispatch(BusinessHubActions.getBusiness({ id: 1 }));
    answer('/businesses/1', businesses(1, 1)[0]);
    store.dispatch(BusinessHubActions.promoteBusiness({ id: 1, isPromoted: true }));
    // Already true while the request is still open.
    expect(state().currentBusiness!.isPromoted).toBe(true);
    requestTo('/businesses/promote/1').flush(null, down);
    expect(state().currentBusiness!.isPromoted).toBe(false);
  });

  it('asks for its categories until it has them', () => {
    const get = () => store.dispatch(BusinessHubActions.getCategories());
    // The first request fails and leaves the categories null, so the second goes out and fills
    // them. The third finds them there and is filtered out before any request.
    get();
    requestTo('/localized-items/1').flush(null, down);
    get();
    answer('/localized-items/1', [{ id: 1, name: 'Food' }]);
    get();
    expect(state().categories).toHaveLength(1);
  });
});
