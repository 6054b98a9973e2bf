import { createFeature, createReducer, on } from '@ngrx/store';
import { type Pages, Paging } from '../../shared/lists/paging';
import { type Resource, ResourceType, type SearchResultEntry } from '../model/resource';
import { type BoardQuery, ENTRIES_PER_PAGE, FOUND_PER_PAGE, isSearch } from '../services/folders.service';
import type { FolderQuery } from '../services/resources.service';
import { ResourcesActions } from './resources.actions';

export interface ResourcesState {
  /** What the board was last asked for; nothing once its answer is out of date. */
  boardQuery: BoardQuery | null;
  board: Pages<SearchResultEntry>;
  folderQuery: FolderQuery | null;
  folderResources: Pages<Resource>;
}

const folderKey = (id: number): string => `folder ${id}`;
const resourceKey = (id: number): string => `resource ${id}`;

const keyOf = (entry: SearchResultEntry): string =>
  entry.resourceType === ResourceType.Folder
    ? folderKey(entry.folderSearchResult.id)
    : resourceKey(entry.resourceSearchResult!.id);

const boardPaging = new Paging<SearchResultEntry>(ENTRIES_PER_PAGE, keyOf);
const searchPaging = new Paging<SearchResultEntry>(FOUND_PER_PAGE, keyOf);
/** Counts the pages of what the board was asked for. */
export const pagingOf = (query: BoardQuery | null): Paging<SearchResultEntry> =>
  query && isSearch(query) ? searchPaging : boardPaging;
export const resourcesPaging = new Paging<Resource>(ENTRIES_PER_PAGE, ({ id }) => id);

const initialState: ResourcesState = {
  boardQuery: null,
  board: boardPaging.start,
  folderQuery: null,
  folderResources: resourcesPaging.start,
};

/** The folders on the board and the resources of the open folder, as far as they have been read. */
export const resourcesFeature = createFeature({
  name: 'resources',
  reducer: createReducer(
    initialState,
    on(ResourcesActions.getFoldersAndResources, (state, { query }) => ({
      ...state,
      boardQuery: query,
      board: boardPaging.ask(boardPaging.start),
    })),
    on(ResourcesActions.getMoreFoldersAndResources, (state) => ({ ...state, board: boardPaging.ask(state.board) })),
    on(ResourcesActions.loadFoldersAndResourcesSuccessfully, (state, { entries }) => ({
      ...state,
      board: pagingOf(state.boardQuery).receive(state.board, entries),
    })),
    on(ResourcesActions.foldersAndResourcesError, (state) => ({ ...state, board: boardPaging.fail(state.board) })),
    on(ResourcesActions.getFolderResources, (state, { query }) => ({
      ...state,
      folderQuery: query,
      folderResources: resourcesPaging.ask(resourcesPaging.start),
    })),
    on(ResourcesActions.getMoreFolderResources, (state) => ({
      ...state,
      folderResources: resourcesPaging.ask(state.folderResources),
    })),
    on(ResourcesActions.loadFolderResourcesSuccessfully, (state, { resources }) => ({
      ...state,
      folderResources: resourcesPaging.receive(state.folderResources, resources),
    })),
    on(ResourcesActions.folderResourcesError, (state) => ({
      ...state,
      folderResources: resourcesPaging.fail(state.folderResources),
    })),
    // The back end decides where they stand.
    on(ResourcesActions.saveFolderSuccessfully, (state) => ({ ...state, boardQuery: null })),
    on(ResourcesActions.createResourceSuccessfully, (state) => ({ ...state, boardQuery: null, folderQuery: null })),
    on(ResourcesActions.deleteFolderSuccessfully, (state, { folderId }) => ({
      ...state,
      board: boardPaging.remove(state.board, folderKey(folderId)),
    })),
    on(ResourcesActions.updateResourceSuccessfully, (state, { resource }) => {
      const others = resourcesPaging.remove(state.folderResources, resource.id);
      return {
        ...state,
        board: {
          ...state.board,
          items: state.board.items.map((entry) =>
            entry.resourceSearchResult?.id === resource.id ? { ...entry, resourceSearchResult: resource } : entry,
          ),
        },
        // What was just changed is the first to see.
        folderResources: others === state.folderResources ? others : resourcesPaging.add(others, resource),
      };
    }),
    on(ResourcesActions.deleteResourceSuccessfully, (state, { resourceId }) => {
      const board = boardPaging.remove(state.board, resourceKey(resourceId));
      return {
        ...state,
        board,
        // The folder that held it counts one less.
        boardQuery: board === state.board ? null : state.boardQuery,
        folderResources: resourcesPaging.remove(state.folderResources, resourceId),
      };
    }),
  ),
});
