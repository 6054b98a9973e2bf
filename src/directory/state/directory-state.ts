import { createFeature, createReducer, createSelector, on } from '@ngrx/store';
import type { MapArea } from '../../core/google/map-view';
import { type Pages, Paging } from '../../shared/lists/paging';
import { type DirectoryFilter, everybody } from '../model/directory-filter';
import type { DirectoryMarker } from '../model/directory-marker';
import { DirectorySortType } from '../model/directory-sort-type';
import type { DirectoryTab } from '../model/directory-tab';
import { type DirectoryUser, profileAddressOf } from '../model/directory-user';
import { DirectoryView } from '../model/directory-view';
import type { FilterInputs } from '../model/filter-inputs';
import { DirectoryActions, DirectoryFormActions } from './directory.actions';
import { type DirectorySettings, MEMBERS_PER_PAGE } from './directory.service';

export interface DirectoryState {
  /** Nothing until they have arrived. */
  settings: DirectorySettings | null;
  formInputs: FilterInputs | null;
  haveFormInputsFailed: boolean;
  /** Nothing until the platform's usual view is known. */
  directoryView: DirectoryView | null;
  currentTab: DirectoryTab;
  /** What the tab looks for is part of the filter; until then nobody is searched for. */
  areCriteriaKnown: boolean;
  directoryFilter: DirectoryFilter;
  /** The last change may be one of several, as while typing. */
  isChanging: boolean;
  /** Loads from the moment on which there is something new to search for. */
  users: Pages<DirectoryUser>;
  bounds: MapArea | null;
  markers: readonly DirectoryMarker[];
  /** Of all members in the part of the map on show. */
  mapCount: number | null;
}

export const usersPaging = new Paging<DirectoryUser>(MEMBERS_PER_PAGE, profileAddressOf);

const initialState: DirectoryState = {
  settings: null,
  formInputs: null,
  haveFormInputsFailed: false,
  directoryView: null,
  currentTab: 'all',
  areCriteriaKnown: false,
  directoryFilter: everybody,
  isChanging: false,
  users: usersPaging.start,
  bounds: null,
  markers: [],
  mapCount: null,
};

/** Looks for others: what was found for the older filter is no answer any more. */
const search = (state: DirectoryState, changes: Partial<DirectoryFilter>, isChanging = false): DirectoryState => ({
  ...state,
  directoryFilter: { ...state.directoryFilter, ...changes },
  isChanging,
  users: usersPaging.ask(usersPaging.start),
  markers: [],
  mapCount: null,
});

const openTab = (state: DirectoryState, tab: DirectoryTab, filter: Partial<DirectoryFilter> = {}): DirectoryState => ({
  ...search(state, { ...everybody, sortType: state.directoryFilter.sortType, ...filter }),
  currentTab: tab,
  areCriteriaKnown: false,
});

/** The search for members, as it stands. It outlives the page, so that members find it again on their way back. */
export const directoryFeature = createFeature({
  name: 'directory',
  reducer: createReducer(
    initialState,
    on(DirectoryActions.openDirectory, (state, { tab, filter }) => ({
      ...openTab(state, tab, { sortType: everybody.sortType, ...filter }),
      directoryView: state.settings?.defaultView ?? null,
    })),
    on(DirectoryActions.leaveDirectory, (state) => ({ ...state, bounds: null })),
    on(DirectoryActions.getSettingsSuccess, (state, { settings }) => ({
      ...state,
      settings,
      directoryView: settings.displayMap ? (state.directoryView ?? settings.defaultView) : DirectoryView.List,
    })),

    on(DirectoryActions.setCurrentTab, (state, { tab }) => openTab(state, tab)),
    on(DirectoryActions.resetDirectoryFilter, (state) => openTab(state, 'all')),
    on(DirectoryActions.getCriteriaSuccess, (state, { criteria }) => ({
      ...search(state, criteria),
      areCriteriaKnown: true,
    })),
    on(DirectoryActions.changeSearchFilter, (state, { freeText }) => search(state, { freeText }, true)),
    on(DirectoryActions.updateDirectoryFilterFromForm, (state, { criteria }) =>
      search(state, { ...criteria, sortType: DirectorySortType.Alphabetically }, true),
    ),
    on(DirectoryActions.updateDirectorySort, (state, { sortType }) => search(state, { sortType })),

    on(DirectoryActions.setDirectoryView, (state, { view }) => {
      if (view !== state.directoryView) {
        return { ...state, directoryView: view, isChanging: false, bounds: null };
      }
      // A map that stays on show does not tell its area again.
      return view === DirectoryView.List ? search(state, {}) : state;
    }),
    on(DirectoryActions.setLocationBounds, (state, { bounds }) => ({
      ...state,
      bounds,
      isChanging: state.bounds !== null,
    })),

    on(DirectoryActions.getMoreDirectory, (state) => ({ ...state, users: usersPaging.ask(state.users) })),
    on(DirectoryActions.getDirectorySuccess, (state, { result: { data, totalCount } }) => ({
      ...state,
      users: usersPaging.receive(state.users, { items: data, totalCount }),
    })),
    on(DirectoryActions.getDirectoryMarkersSuccess, (state, { result: { markers, totalCount } }) => ({
      ...state,
      markers: merge(state.markers, markers),
      mapCount: totalCount,
      users: state.users.hasFailed ? usersPaging.ask(state.users) : state.users,
    })),
    on(DirectoryActions.directoryError, (state) => ({ ...state, users: usersPaging.fail(state.users) })),

    on(DirectoryFormActions.getFormInputs, (state) => ({ ...state, haveFormInputsFailed: false })),
    on(DirectoryFormActions.getFormInputsSuccess, (state, { inputs }) => ({ ...state, formInputs: inputs })),
    on(DirectoryFormActions.formInputsError, (state) => ({ ...state, haveFormInputsFailed: true })),
  ),
  extraSelectors: ({
    selectDirectoryView,
    selectAreCriteriaKnown,
    selectDirectoryFilter,
    selectBounds,
    selectIsChanging,
  }) => ({
    /** Whatever a search depends on. */
    selectSearch: createSelector(
      selectDirectoryView,
      selectAreCriteriaKnown,
      selectDirectoryFilter,
      selectBounds,
      selectIsChanging,
      (view, areCriteriaKnown, filter, bounds, isChanging) => ({ view, areCriteriaKnown, filter, bounds, isChanging }),
    ),
  }),
});

/** Places that were on show before stay on the map while the member looks around. */
function merge(known: readonly DirectoryMarker[], found: readonly DirectoryMarker[]): DirectoryMarker[] {
  const at = ({ coordinates: { lat, lng } }: DirectoryMarker): string => `${lat},${lng}`;
  return [...new Map([...known, ...found].map((marker) => [at(marker), marker])).values()];
}
