import { createFeature, createReducer, on } from '@ngrx/store';
import type { FeedPhoto } from '../../feed/model/feed-item';
import { type Pages, Paging } from '../../shared/lists/paging';
import type { AlbumCard, AlbumForView } from '../model/album';
import { AlbumsBoardFilter } from '../model/board-filters';
import type { FoundEntry } from '../model/found-entry';
import { ALBUMS_PER_PAGE, PHOTOS_PER_PAGE } from '../model/page-sizes';
import { AlbumActions } from './album.actions';
import { PhotoActions } from './photo.actions';

export interface AlbumState {
  /** Whose albums are on show; none for the portal's. */
  groupId: number | undefined;
  filter: AlbumsBoardFilter;
  albums: Pages<AlbumCard>;
  /** The parts of the board that hold anything; null until that is known. */
  displayFilters: readonly AlbumsBoardFilter[] | null;
  albumId: number;
  albumForView: AlbumForView | null;
  albumPhotos: Pages<FeedPhoto>;
  searchText: string;
  searchAlbums: Pages<FoundEntry>;
}

const idOf = ({ id }: { id: number }): number => id;

export const albumPaging = {
  albums: new Paging<AlbumCard>(ALBUMS_PER_PAGE, idOf),
  albumPhotos: new Paging<FeedPhoto>(PHOTOS_PER_PAGE, idOf),
  searchAlbums: new Paging<FoundEntry>(ALBUMS_PER_PAGE, idOf),
};
const { albums, albumPhotos, searchAlbums } = albumPaging;

const initialState: AlbumState = {
  groupId: undefined,
  filter: AlbumsBoardFilter.All,
  albums: albums.start,
  displayFilters: null,
  albumId: 0,
  albumForView: null,
  albumPhotos: albumPhotos.start,
  searchText: '',
  searchAlbums: searchAlbums.start,
};

/** Which parts of one group's board hold anything says nothing of another's. */
const inGroup = (state: AlbumState, groupId?: number): AlbumState =>
  groupId === state.groupId ? state : { ...state, groupId, displayFilters: null };

/** The album board, the album on show and the albums that a search has found. */
export const albumFeature = createFeature({
  name: 'album',
  reducer: createReducer(
    initialState,
    on(AlbumActions.getAlbums, (state, { filter, groupId }) => ({
      ...inGroup(state, groupId),
      filter,
      albums: albums.ask(albums.start),
    })),
    on(AlbumActions.getMoreAlbums, (state) => ({ ...state, albums: albums.ask(state.albums) })),
    on(AlbumActions.loadAlbumsSuccessfully, (state, action) => ({
      ...state,
      albums: albums.receive(state.albums, action.albums),
    })),
    on(AlbumActions.loadDisplayFiltersSuccessfully, (state, { displayFilters, groupId }) =>
      groupId === state.groupId ? { ...state, displayFilters } : state,
    ),

    on(AlbumActions.getAlbumForView, (state, { albumId, groupId }) => ({
      ...inGroup(state, groupId),
      albumId,
      albumForView: null,
      albumPhotos: albumPhotos.ask(albumPhotos.start),
    })),
    on(AlbumActions.getMoreAlbumPhotos, (state) => ({ ...state, albumPhotos: albumPhotos.ask(state.albumPhotos) })),
    on(AlbumActions.loadAlbumForViewSuccessfully, (state, { album }) => ({
      ...state,
      albumForView: album,
      albumPhotos: albumPhotos.receive(state.albumPhotos, album.boardPhotos.photos),
    })),

    on(AlbumActions.getSearchedAlbums, (state, { text, groupId }) => ({
      ...inGroup(state, groupId),
      searchText: text,
      searchAlbums: searchAlbums.ask(searchAlbums.start),
    })),
    on(AlbumActions.getMoreSearchedAlbums, (state) => ({
      ...state,
      searchAlbums: searchAlbums.ask(state.searchAlbums),
    })),
    on(AlbumActions.loadSearchedAlbumsSuccessfully, (state, action) => ({
      ...state,
      searchAlbums: searchAlbums.receive(state.searchAlbums, action.albums),
    })),

    on(AlbumActions.deleteAlbumSuccessfully, AlbumActions.removeAlbumFromGroupSuccessfully, (state, { id }) => ({
      ...state,
      albums: albums.remove(state.albums, id),
    })),
    on(PhotoActions.deletePhotosSuccessfully, (state, { photoIds }) => ({
      ...state,
      albumPhotos: photoIds.reduce((pages, id) => albumPhotos.remove(pages, id), state.albumPhotos),
    })),
    on(AlbumActions.actionErrorUnsuccess, (state, { list }) =>
      list ? { ...state, [list]: albums.fail(state[list] as Pages<AlbumCard>) } : state,
    ),
  ),
});
