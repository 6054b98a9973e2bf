import { createActionGroup, emptyProps, props } from '@ngrx/store';
import type { FeedFieldMapping } from './model/feed-field-mapping';
import type { FeedValidationRequest } from './feed-import.service';
import type { FeedScope } from './feed-scope';
import type { FeedDetails, FeedRootElement, ImportFeed } from './model/import-feed';

/** Feeds of jobs and of events. What follows a load concerns the feeds that it asked for. */
export const FeedImportActions = createActionGroup({
  source: 'FeedImport',
  events: {
    'Load Feeds': props<{ scope: FeedScope }>(),
    'Load Feeds Success': props<{ feeds: ImportFeed[] | null }>(),
    'Add Feed': emptyProps(),
    /** Opens the feed, or closes the one that is open. */
    'Set Opened Feed Index': props<{ index: number }>(),
    'Validate Feed': props<{ feedId: number; request: FeedValidationRequest }>(),
    'Validate Feed Success': props<{ feedId: number; rootElements: FeedRootElement[] }>(),
    'Load Field Mappings': props<{ feedId: number }>(),
    'Load Field Mappings Success': props<{ feedId: number; fieldMappings: FeedFieldMapping[] }>(),
    'Save Feed': props<{ feed: FeedDetails; image: File | null }>(),
    /** `formerId` is 0 for a feed that was new. */
    'Save Feed Success': props<{ formerId: number; feed: ImportFeed }>(),
    'Save Feed Fields': props<{ feedId: number; fieldMappings: FeedFieldMapping[] }>(),
    'Save Feed Fields Success': props<{ feedId: number; fieldMappings: FeedFieldMapping[] }>(),
    'Delete Feed': props<{ feedId: number }>(),
    'Delete Feed Success': props<{ feedId: number }>(),
    /** Runs the import now. */
    'Import Feed': props<{ feedId: number }>(),
    'Feed Import Error': props<{ error: unknown }>(),
  },
});
