import { createActionGroup, emptyProps, props } from '@ngrx/store';
import type { FeedPhoto } from '../../feed/model/feed-item';
import type { PhotosBoardFilter } from '../model/board-filters';
import type { FoundEntry } from '../model/found-entry';

/** The lists of the slice that come page by page. */
export type PhotoList = 'photos' | 'searchPhotos';

/** Without a group's id photos are the portal's. */
export const PhotoActions = createActionGroup({
  source: 'Photo',
  events: {
    'Get Photos': props<{ filter: PhotosBoardFilter; groupId?: number }>(),
    'Get More Photos': emptyProps(),
    'Load Photos Successfully': props<{ photos: readonly FeedPhoto[] }>(),
    'Load Display Filters Successfully': props<{ displayFilters: readonly PhotosBoardFilter[] }>(),
    'Get Searched Photos': props<{ text: string; groupId?: number }>(),
    'Get More Searched Photos': emptyProps(),
    'Load Searched Photos Successfully': props<{ photos: readonly FoundEntry[] }>(),
    'Delete Photos': props<{ photoIds: readonly number[] }>(),
    /** Also after one was deleted in the viewer. `keptIds` are those of a choice that the member may not delete. */
    'Delete Photos Successfully': props<{ photoIds: readonly number[]; keptIds?: readonly number[] }>(),
    'Add Photos To Albums': props<{ photoIds: readonly number[]; albumIds: readonly number[] }>(),
    'Add Photos To Albums Successfully': emptyProps(),
    /** Pictures that were chosen on one page and are described on the next. */
    'Upload Photos': props<{ files: readonly File[] }>(),
    /** A list that was asked for did not come; without one a change was refused. */
    'Action Error Unsuccess': props<{ list?: PhotoList }>(),
  },
});
