import { createFeature, createReducer, on } from '@ngrx/store';
import type { FeedPhoto } from '../../feed/model/feed-item';
import { type Pages, Paging } from '../../shared/lists/paging';
import { PhotosBoardFilter } from '../model/board-filters';
import type { FoundEntry } from '../model/found-entry';
import { PHOTOS_PER_PAGE } from '../model/page-sizes';
import { PhotoActions } from './photo.actions';

export interface PhotoState {
  /** Whose photos are on show; none for the portal's. */
  groupId: number | undefined;
  filter: PhotosBoardFilter;
  photos: Pages<FeedPhoto>;
  /** The parts of the board that hold anything; null until that is known. */
  displayFilters: readonly PhotosBoardFilter[] | null;
  searchText: string;
  searchPhotos: Pages<FoundEntry>;
  /** Chosen for an album or the library, and not uploaded yet. */
  createPhotos: readonly File[];
}

const idOf = ({ id }: { id: number }): number => id;

export const photoPaging = {
  photos: new Paging<FeedPhoto>(PHOTOS_PER_PAGE, idOf),
  searchPhotos: new Paging<FoundEntry>(PHOTOS_PER_PAGE, idOf),
};
const { photos, searchPhotos } = photoPaging;

const initialState: PhotoState = {
  groupId: undefined,
  filter: PhotosBoardFilter.All,
  photos: photos.start,
  displayFilters: null,
  searchText: '',
  searchPhotos: searchPhotos.start,
  createPhotos: [],
};

/** The photo board, the photos that a search has found, and those on their way into the library. */
export const photoFeature = createFeature({
  name: 'photo',
  reducer: createReducer(
    initialState,
    on(PhotoActions.getPhotos, (state, { filter, groupId }) => ({
      ...state,
      groupId,
      filter,
      photos: photos.ask(photos.start),
      displayFilters: groupId === state.groupId ? state.displayFilters : null,
    })),
    on(PhotoActions.getMorePhotos, (state) => ({ ...state, photos: photos.ask(state.photos) })),
    on(PhotoActions.loadPhotosSuccessfully, (state, action) => ({
      ...state,
      photos: photos.receive(state.photos, action.photos),
    })),
    on(PhotoActions.loadDisplayFiltersSuccessfully, (state, { displayFilters }) => ({ ...state, displayFilters })),

    on(PhotoActions.getSearchedPhotos, (state, { text, groupId }) => ({
      ...state,
      groupId,
      searchText: text,
      searchPhotos: searchPhotos.ask(searchPhotos.start),
    })),
    on(PhotoActions.getMoreSearchedPhotos, (state) => ({
      ...state,
      searchPhotos: searchPhotos.ask(state.searchPhotos),
    })),
    on(PhotoActions.loadSearchedPhotosSuccessfully, (state, action) => ({
      ...state,
      searchPhotos: searchPhotos.receive(state.searchPhotos, action.photos),
    })),

    on(PhotoActions.deletePhotosSuccessfully, (state, { photoIds }) => ({
      ...state,
      photos: photoIds.reduce((pages, id) => photos.remove(pages, id), state.photos),
      searchPhotos: photoIds.reduce((pages, id) => searchPhotos.remove(pages, id), state.searchPhotos),
    })),
    on(PhotoActions.uploadPhotos, (state, { files }) => ({ ...state, createPhotos: files })),
    on(PhotoActions.actionErrorUnsuccess, (state, { list }) =>
      list ? { ...state, [list]: photos.fail(state[list] as Pages<FeedPhoto>) } : state,
    ),
  ),
});
