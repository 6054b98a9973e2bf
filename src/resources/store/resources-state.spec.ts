import type { Action } from '@ngrx/store';
import { type Folder, type Resource, ResourceType, type SearchResultEntry } from '../model/resource';
import type { BoardQuery } from '../services/folders.service';
import type { FolderQuery } from '../services/resources.service';
import { ResourcesActions as Actions } from './resources.actions';
import { resourcesFeature } from './resources-state';

const resource = (id: number, name = '') => ({ id, name }) as Resource;
const folder = { id: 1 } as Folder;
const hit = (id: number): SearchResultEntry => ({
  resourceType: ResourceType.File,
  folderSearchResult: folder,
  resourceSearchResult: resource(id),
});
const query = {} as BoardQuery & FolderQuery;

describe('the lists of the library', () => {
  const after = (...actions: Action[]) =>
    actions.reduce(resourcesFeature.reducer, resourcesFeature.reducer(undefined, { type: '' }));
  const found = [
    Actions.getFoldersAndResources({ query }),
    Actions.loadFoldersAndResourcesSuccessfully({
      entries: [{ resourceType: ResourceType.Folder, folderSearchResult: folder }, hit(1), hit(2)],
    }),
  ];
  const open = [
    Actions.getFolderResources({ query }),
    Actions.loadFolderResourcesSuccessfully({ resources: { items: [resource(4), resource(5)], totalCount: 2 } }),
  ];
  const names = ({ board, folderResources }: ReturnType<typeof after>) => ({
    board: board.items.map(({ resourceSearchResult }) => resourceSearchResult?.name ?? 'folder'),
    folder: folderResources.items.map(({ id }) => id),
  });

  it('shows a changed resource where it was found, and first in its own folder only', () => {
    const change = (id: number) => Actions.updateResourceSuccessfully({ resource: resource(id, 'new') });
    expect(names(after(...found, ...open, change(2)))).toEqual({ board: ['folder', '', 'new'], folder: [4, 5] });
    expect(names(after(...found, ...open, change(5)))).toEqual({ board: ['folder', '', ''], folder: [5, 4] });
  });

  it('takes a deleted resource out, not the folder of the same number', () => {
    const state = after(...found, Actions.deleteResourceSuccessfully({ resourceId: 1 }));
    expect(names(state).board).toEqual(['folder', '']);
    expect(state.boardQuery).toBe(query);
  });

  it.each([
    ['a new folder', Actions.saveFolderSuccessfully()],
    ['a new resource', Actions.createResourceSuccessfully()],
    ['a resource that is gone from a folder', Actions.deleteResourceSuccessfully({ resourceId: 4 })],
  ])('knows that the board is out of date after %s', (_, action) =>
    expect(after(...found, ...open, action).boardQuery).toBeNull(),
  );
});
