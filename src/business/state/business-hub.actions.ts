/*
 * Names everything that can happen in the business hub, as the one vocabulary shared by
 * components, reducer and effects. Most work comes as a request followed by a success, which the
 * effects dispatch once the back end has answered. Searching, opening a business and promoting
 * also have an error event, because the state has something to record or undo then.
 */
import { createActionGroup, emptyProps, props } from '@ngrx/store';
import type { MapPoint } from '../../core/google/map-view';
import type { DirectoryView } from '../../directory/model/directory-view';
import type { LocationRecord } from '../../shared/location/location-record';
import type { Business, BusinessCategory } from '../model/business';
import type { BusinessSettings } from '../model/business-settings';
import type { BusinessStatus } from '../model/business-status';

/**
 * Each event name becomes a camel-case creator: 'Update Filter Text' is called as updateFilterText
 * and has the type "[BusinessHub] Update Filter Text". The changes carry their id through to the
 * success, so the reducer knows which business is meant. The promotion error carries the value
 * that was attempted, and the reducer sets the opposite.
 */
export const BusinessHubActions = createActionGroup({
  source: 'BusinessHub',
  events: {
    /** The list starts anew with each change of the filter; a search brings its next page. */
    'Update Filter Text': props<{ text: string }>(),
    'Update Filter Location': props<{ location: LocationRecord | null }>(),
    'Reset Pagination': emptyProps(),
    'Search Businesses': emptyProps(),
    'Search Business Success': props<{ businesses: Business[] }>(),
    'Search Business Error': emptyProps(),
    'Set Business View': props<{ view: DirectoryView }>(),

    'Get Business': props<{ id: number }>(),
    'Get Business Success': props<{ business: Business }>(),
    'Get Business Error': emptyProps(),

    'Get Categories': emptyProps(),
    'Get Categories Success': props<{ categories: BusinessCategory[] }>(),
    'Get Business Settings': emptyProps(),
    'Get Business Settings Success': props<{ settings: BusinessSettings }>(),
    'Get Start Location': emptyProps(),
    'Get Start Location Success': props<{ location: MapPoint }>(),

    'Delete Business': props<{ id: number }>(),
    'Delete Business Success': props<{ id: number }>(),
    'Update Business Status': props<{ id: number; status: BusinessStatus }>(),
    'Update Business Status Success': props<{ id: number; status: BusinessStatus }>(),
    'Promote Business': props<{ id: number; isPromoted: boolean }>(),
    'Promote Business Success': props<{ id: number; isPromoted: boolean }>(),
    'Promote Business Error': props<{ id: number; isPromoted: boolean }>(),
  },
});
