import { createActionGroup, emptyProps, props } from '@ngrx/store';
import type { MapArea } from '../../core/google/map-view';
import type { DirectoryFilter } from '../model/directory-filter';
import type { DirectorySortType } from '../model/directory-sort-type';
import type { DirectoryTab } from '../model/directory-tab';
import type { DirectoryView } from '../model/directory-view';
import type { FilterInputs } from '../model/filter-inputs';
import type { DirectoryMapSearchResult, DirectorySearchResult, DirectorySettings } from './directory.service';

/** What members do to find people, and what is found. */
export const DirectoryActions = createActionGroup({
  source: 'Directory',
  events: {
    /** A search begins anew, with what the address asks for. */
    'Open Directory': props<{ tab: DirectoryTab; filter: Partial<DirectoryFilter> }>(),
    /** The map goes with the page. */
    'Leave Directory': emptyProps(),
    'Get Settings Success': props<{ settings: DirectorySettings }>(),

    'Set Current Tab': props<{ tab: DirectoryTab }>(),
    'Get Criteria Success': props<{ criteria: Partial<DirectoryFilter> }>(),
    'Change Search Filter': props<{ freeText: string }>(),
    'Update Directory Filter From Form': props<{ criteria: Partial<DirectoryFilter> }>(),
    'Update Directory Sort': props<{ sortType: DirectorySortType }>(),
    'Reset Directory Filter': emptyProps(),

    'Set Directory View': props<{ view: DirectoryView }>(),
    'Set Location Bounds': props<{ bounds: MapArea }>(),

    /** The next page, or again what did not come. */
    'Get More Directory': emptyProps(),
    'Get Directory Success': props<{ result: DirectorySearchResult }>(),
    'Get Directory Markers Success': props<{ result: DirectoryMapSearchResult }>(),
    'Directory Error': emptyProps(),
  },
});

/** What the filters offer. */
export const DirectoryFormActions = createActionGroup({
  source: 'DirectoryForm',
  events: {
    'Get Form Inputs': emptyProps(),
    'Get Form Inputs Success': props<{ inputs: FilterInputs }>(),
    'Form Inputs Error': emptyProps(),
  },
});
