import { createActionGroup, emptyProps, props } from '@ngrx/store';
import type { AlbumCard, AlbumForView } from '../model/album';
import type { AlbumsBoardFilter } from '../model/board-filters';
import type { FoundEntry } from '../model/found-entry';

/** The lists of the slice that come page by page. */
export type AlbumList = 'albums' | 'albumPhotos' | 'searchAlbums';

/** Without a group's id albums are the portal's. */
export const AlbumActions = createActionGroup({
  source: 'Album',
  events: {
    'Get Albums': props<{ filter: AlbumsBoardFilter; groupId?: number }>(),
    'Get More Albums': emptyProps(),
    'Load Albums Successfully': props<{ albums: readonly AlbumCard[] }>(),
    'Load Display Filters Successfully': props<{ displayFilters: readonly AlbumsBoardFilter[]; groupId?: number }>(),
    'Get Album For View': props<{ albumId: number; groupId?: number }>(),
    'Get More Album Photos': emptyProps(),
    'Load Album For View Successfully': props<{ album: AlbumForView }>(),
    'Get Searched Albums': props<{ text: string; groupId?: number }>(),
    'Get More Searched Albums': emptyProps(),
    'Load Searched Albums Successfully': props<{ albums: readonly FoundEntry[] }>(),
    'Delete Album': props<{ id: number }>(),
    'Delete Album Successfully': props<{ id: number }>(),
    'Remove Album From Group': props<{ id: number }>(),
    'Remove Album From Group Successfully': props<{ id: number }>(),
    /** A list that was asked for did not come; without one a change was refused. */
    'Action Error Unsuccess': props<{ list?: AlbumList }>(),
  },
});
