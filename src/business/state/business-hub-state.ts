/*
 * Holds the store slice for the business hub and the reducers that move it. Searching runs in a
 * cycle: a search marks the page list as asked for, and success or failure closes that request,
 * while a change of filter puts the list back to its start. A business may be held twice, in the
 * list and as the current one, so edits go through one helper that keeps both alike. Reducers only
 * record; the requests are sent by the effects that hear the same actions.
 */
import { createFeature, createReducer, on } from '@ngrx/store';
import type { MapPoint } from '../../core/google/map-view';
import { DirectoryView } from '../../directory/model/directory-view';
import { type Pages, Paging } from '../../shared/lists/paging';
import type { Business, BusinessCategory, BusinessFilter } from '../model/business';
import type { BusinessSettings } from '../model/business-settings';
import { BusinessStatus } from '../model/business-status';
import { BusinessHubActions } from './business-hub.actions';

export interface BusinessHubState {
  /**
   * Pages gathered so far, with the loading and failure marks of the latest request. Change it
   * only through businessPaging, so items and marks stay in step.
   */
  businesses: Pages<Business>;
  /** Stays while the member looks at something else. */
  businessFilter: Omit<BusinessFilter, 'pagination'>;
  /** Phones show either; wider screens have room for both. */
  businessView: DirectoryView;
  /** The one on its own page or in the form. */
  currentBusiness: Business | null;
  /**
   * Read together with currentBusiness: null and false means still on the way, null and true means
   * it did not come.
   */
  hasCurrentBusinessFailed: boolean;
  /**
   * Null means not read yet, and the effects ask only while it is null. An empty list counts as
   * read.
   */
  categories: readonly BusinessCategory[] | null;
  /**
   * Null until read, by the same rule as the categories.
   */
  businessSettings: BusinessSettings | null;
  /** Where the map opens. */
  startLocation: MapPoint | null;
}

/**
 * Used both by the paging below and as perPage in the search request. The two must agree, or page
 * numbers would no longer match what is held.
 */
export const BUSINESSES_PER_PAGE = 20;
/**
 * Items are told apart by id, which is also what remove is given.
 */
export const businessPaging = new Paging<Business>(BUSINESSES_PER_PAGE, ({ id }) => id);

/**
 * The nulls in the last three fields let the first request for each of them go out.
 */
const initialState: BusinessHubState = {
  businesses: businessPaging.start,
  businessFilter: { freeText: null, location: null },
  businessView: DirectoryView.List,
  currentBusiness: null,
  hasCurrentBusinessFailed: false,
  categories: null,
  businessSettings: null,
  startLocation: null,
};

/** Changes a business wherever it is held. */
function change(state: BusinessHubState, id: number, changes: Partial<Business>): BusinessHubState {
  const { businesses, currentBusiness } = state;
  // The business may be missing here, for instance when its page was opened without a search
  // before.
  const listed = businesses.items.find((business) => business.id === id);
  // Each copy is replaced by a new object and never altered in place, so selectors notice. Where
  // the id is not found, the old reference stays and nothing depending on it is recomputed.
  return {
    ...state,
    businesses: listed ? businessPaging.replace(businesses, { ...listed, ...changes }) : businesses,
    currentBusiness: currentBusiness?.id === id ? { ...currentBusiness, ...changes } : currentBusiness,
  };
}

/** The members' businesses, as far as this member has looked at them. */
export const businessHubFeature = createFeature({
  name: 'businessHub',
  reducer: createReducer(
    initialState,
    on(BusinessHubActions.updateFilterText, (state, { text }) => ({
      ...state,
      businessFilter: { ...state.businessFilter, freeText: text },
      businesses: businessPaging.start,
    })),
    on(BusinessHubActions.updateFilterLocation, (state, { location }) => ({
      ...state,
      businessFilter: { ...state.businessFilter, location },
      businesses: businessPaging.start,
    })),
    on(BusinessHubActions.resetPagination, (state) => ({ ...state, businesses: businessPaging.start })),
    on(BusinessHubActions.searchBusinesses, (state) => ({
      ...state,
      businesses: businessPaging.ask(state.businesses),
    })),
    on(BusinessHubActions.searchBusinessSuccess, (state, { businesses }) => ({
      ...state,
      businesses: businessPaging.receive(state.businesses, businesses),
    })),
    on(BusinessHubActions.searchBusinessError, (state) => ({
      ...state,
      businesses: businessPaging.fail(state.businesses),
    })),
    on(BusinessHubActions.setBusinessView, (state, { view }) => ({ ...state, businessView: view })),

    on(BusinessHubActions.getBusiness, (state) => ({
      ...state,
      currentBusiness: null,
      hasCurrentBusinessFailed: false,
    })),
    on(BusinessHubActions.getBusinessSuccess, (state, { business }) => ({ ...state, currentBusiness: business })),
    on(BusinessHubActions.getBusinessError, (state) => ({ ...state, hasCurrentBusinessFailed: true })),

    on(BusinessHubActions.getCategoriesSuccess, (state, { categories }) => ({ ...state, categories })),
    on(BusinessHubActions.getBusinessSettingsSuccess, (state, { settings }) => ({
      ...state,
      businessSettings: settings,
    })),
    on(BusinessHubActions.getStartLocationSuccess, (state, { location }) => ({ ...state, startLocation: location })),

    on(BusinessHubActions.deleteBusinessSuccess, (state, { id }) => ({
      ...state,
      businesses: businessPaging.remove(state.businesses, id),
    })),
    on(BusinessHubActions.updateBusinessStatusSuccess, (state, { id, status }) => {
      // The status is written before the removal below, so an open page of a denied business still
      // shows its new state.
      const changed = change(state, id, { approvalStatus: status });
      // A denied business leaves the list but stays as the current one; with any other status it
      // keeps its place in the list.
      return status === BusinessStatus.Denied
        ? { ...changed, businesses: businessPaging.remove(changed.businesses, id) }
        : changed;
    }),
    // The switch moves at once, and back again when the back end refuses.
    on(BusinessHubActions.promoteBusiness, (state, { id, isPromoted }) => change(state, id, { isPromoted })),
    on(BusinessHubActions.promoteBusinessError, (state, { id, isPromoted }) =>
      change(state, id, { isPromoted: !isPromoted }),
    ),
  ),
});
