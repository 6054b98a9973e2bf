import { TestBed } from '@angular/core/testing';
import { convertToParamMap, provideRouter } from '@angular/router';
import { provideEffects } from '@ngrx/effects';
import { provideState, provideStore, Store } from '@ngrx/store';
import { answer, provideTestGateway, requestTo } from '../../testing/gateway';
import { DirectorySortType } from '../model/directory-sort-type';
import type { DirectoryTab } from '../model/directory-tab';
import { DirectoryView } from '../model/directory-view';
import { searchInAddress } from '../page/address-search';
import { directoryFeature } from './directory-state';
import { DirectoryActions } from './directory.actions';
import { DirectoryEffects } from './directory.effects';
import { MEMBERS_PER_PAGE } from './directory.service';

const SEARCH = '/Directory/Search';
const MAP_SEARCH = '/Directory/Map/Search';

describe('the search for members', () => {
  beforeEach(() => vi.useFakeTimers());
  afterEach(() => vi.useRealTimers());

  const page = (from: number, totalCount = 50) => ({
    data: Array.from({ length: MEMBERS_PER_PAGE }, (_, index) => ({ id: from + index })),
    totalCount,
  });
  const open = (tab: DirectoryTab = 'all', features = {}) => {
    TestBed.configureTestingModule({
      providers: [
        provideTestGateway(),
        provideRouter([]),
        provideStore(),
        provideState(directoryFeature),
        provideEffects(DirectoryEffects),
      ],
    });
    const store = TestBed.inject(Store);
    const state = store.selectSignal(directoryFeature.selectDirectoryState);
    store.dispatch(DirectoryActions.openDirectory({ tab, filter: {} }));
    answer('/Directory/display-map', true);
    answer('/user/display-predefined', {});
    answer('/directory/map-settings', {});
    answer('/GeneralSettings/feature-settings', features);
    vi.advanceTimersByTime(10);
    return { store, state, ids: () => state().users.items.map(({ id }) => id) };
  };
  const bodyOf = ({ request }: ReturnType<typeof requestTo>) => request.body as Record<string, unknown>;

  it('asks once for what was typed, and never shows the answer to an older question', () => {
    const { store, ids } = open();
    const older = requestTo(SEARCH);
    for (const freeText of ['n', 'no', ' noor ']) {
      store.dispatch(DirectoryActions.changeSearchFilter({ freeText }));
      vi.advanceTimersByTime(900);
    }
    expect(older.cancelled).toBe(true);
    vi.advanceTimersByTime(100);
    const request = answer(SEARCH, page(1));
    expect(bodyOf(request)).toMatchObject({ freeText: 'noor', bounds: null, paginationFilter: { pageNumber: 1 } });
    expect(ids()).toHaveLength(MEMBERS_PER_PAGE);
  });

  it('asks again for a page that failed', () => {
    const { store, state, ids } = open();
    answer(SEARCH, page(1));
    store.dispatch(DirectoryActions.getMoreDirectory());
    vi.advanceTimersByTime(0);
    requestTo(SEARCH).flush(null, { status: 500, statusText: 'Down' });
    expect(state().users).toMatchObject({ isLoading: false, hasFailed: true });
    store.dispatch(DirectoryActions.getMoreDirectory());
    vi.advanceTimersByTime(0);
    expect(bodyOf(answer(SEARCH, page(21)))['paginationFilter']).toMatchObject({ pageNumber: 2 });
    expect(ids()).toHaveLength(2 * MEMBERS_PER_PAGE);
  });

  it('keeps a member apart from somebody not registered yet who has the same number', () => {
    const { store, ids } = open();
    answer(SEARCH, page(1));
    store.dispatch(DirectoryActions.getMoreDirectory());
    vi.advanceTimersByTime(0);
    answer(SEARCH, { data: [{ id: 1, isPrepopulatedUser: true }], totalCount: 21 });
    expect(ids()).toHaveLength(MEMBERS_PER_PAGE + 1);
  });

  it('finds the same list after a look at the map', () => {
    const { store, state, ids } = open();
    answer(SEARCH, page(1));
    store.dispatch(DirectoryActions.setDirectoryView({ view: DirectoryView.Map }));
    const bounds = { north: 2, east: 2, south: 1, west: 1 };
    store.dispatch(DirectoryActions.setLocationBounds({ bounds }));
    vi.advanceTimersByTime(0);
    const marker = (lat: number, count: number) => ({ coordinates: { lat, lng: 1 }, count });
    const request = answer(MAP_SEARCH, { markers: [marker(1, 3), marker(2, 1)], totalCount: 4 });
    expect(bodyOf(request)).toMatchObject({ bounds, coordinates: null });

    store.dispatch(DirectoryActions.setLocationBounds({ bounds: { ...bounds, north: 3 } }));
    vi.advanceTimersByTime(1000);
    answer(MAP_SEARCH, { markers: [marker(2, 5)], totalCount: 5 });
    expect(state().markers).toEqual([marker(1, 3), marker(2, 5)]);

    store.dispatch(DirectoryActions.setDirectoryView({ view: DirectoryView.List }));
    vi.advanceTimersByTime(1000);
    expect(ids()).toHaveLength(MEMBERS_PER_PAGE);
  });

  it('goes on with the map on show, which does not tell its area again', () => {
    const { store } = open('all', { isDefaultDirectoryDisplayMap: true });
    const bounds = { north: 2, east: 2, south: 1, west: 1 };
    store.dispatch(DirectoryActions.setLocationBounds({ bounds }));
    vi.advanceTimersByTime(0);
    const request = requestTo(MAP_SEARCH);
    store.dispatch(DirectoryActions.setDirectoryView({ view: DirectoryView.Map }));
    expect(request.cancelled).toBe(false);

    store.dispatch(DirectoryActions.openDirectory({ tab: 'all', filter: { companyIds: [5] } }));
    vi.advanceTimersByTime(10);
    expect(bodyOf(requestTo(MAP_SEARCH))).toMatchObject({ bounds, companyIds: [5] });
  });

  it.each<[DirectoryTab, string, unknown, object]>([
    [
      'class',
      '/user/first-class',
      [{ id: 3, categoryFieldItemId: 8 }],
      { CategoryFieldItems: [{ categoryFieldId: 3, id: 8 }] },
    ],
    ['industry', '/User/category-field-type/201', [4], { CategoryFieldItems: [{ categoryFieldId: 13, id: 4 }] }],
    ['location', '/UserProfile/user-location', { lat: 1, lng: 2 }, { locations: [{ lat: 1, lng: 2 }] }],
  ])('waits for what "my %s" means', (tab, address, known, expected) => {
    const { store, state } = open(tab);
    requestTo(address).flush(null, { status: 500, statusText: 'Down' });
    expect(state().users.hasFailed).toBe(true);
    store.dispatch(DirectoryActions.getMoreDirectory());
    vi.advanceTimersByTime(0);
    answer(address, known);
    vi.advanceTimersByTime(0);
    expect(bodyOf(requestTo(SEARCH))).toMatchObject(expected);
  });
});

it.each([
  ['companyId=5', { tab: 'all', filter: { companyIds: [5] } }],
  [
    'filterId=16&filterValues=7,9',
    {
      tab: 'all',
      filter: {
        CategoryFieldItems: [
          { categoryFieldId: 16, id: 7 },
          { categoryFieldId: 16, id: 9 },
        ],
      },
    },
  ],
  ['predefinedSearch=mentors&filterId=&filterValues=&order=4', { tab: 'mentors', filter: { sortType: 4 } }],
  ['tab=class&order=3&companyId=x', { tab: 'class', filter: {} }],
])('reads the address "%s"', (query, expected) => {
  const params = convertToParamMap(Object.fromEntries(new URLSearchParams(query)));
  expect(searchInAddress(params, true)).toEqual(expected);
  expect(searchInAddress(params, false).filter.sortType).not.toBe(DirectorySortType.RecentlyOnline);
});
