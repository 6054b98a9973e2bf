import { createActionGroup, emptyProps, props } from '@ngrx/store';
import type { PageAnswer } from '../../shared/lists/paging';
import type { Resource, SearchResultEntry } from '../model/resource';
import type { BoardQuery } from '../services/folders.service';
import type { FolderQuery } from '../services/resources.service';

export const ResourcesActions = createActionGroup({
  source: 'Resources',
  events: {
    'Get Folders And Resources': props<{ query: BoardQuery }>(),
    'Get More Folders And Resources': emptyProps(),
    'Load Folders And Resources Successfully': props<{ entries: PageAnswer<SearchResultEntry> }>(),
    'Folders And Resources Error': emptyProps(),
    'Get Folder Resources': props<{ query: FolderQuery }>(),
    'Get More Folder Resources': emptyProps(),
    'Load Folder Resources Successfully': props<{ resources: PageAnswer<Resource> }>(),
    'Folder Resources Error': emptyProps(),
    // What the pages tell once the back end has done it.
    'Save Folder Successfully': emptyProps(),
    'Delete Folder Successfully': props<{ folderId: number }>(),
    'Create Resource Successfully': emptyProps(),
    'Update Resource Successfully': props<{ resource: Resource }>(),
    'Delete Resource Successfully': props<{ resourceId: number }>(),
  },
});
