import { createFeature, createReducer, createSelector, on } from '@ngrx/store';
import type { FeedFieldMapping } from './model/feed-field-mapping';
import { FeedImportActions } from './feed-import.actions';
import type { FeedScope } from './feed-scope';
import {
  FeedFormatType,
  type FeedRootElement,
  FeedSourceType,
  FeedTargetType,
  type ImportFeed,
} from './model/import-feed';

export interface FeedImportState {
  scope: FeedScope;
  /** Nothing until they have arrived; a new one stands last. */
  feeds: readonly ImportFeed[] | null;
  /** The last request failed; what is missing since then can be asked for again. */
  hasFailed: boolean;
  /** -1 when all are closed. */
  openedFeedIndex: number;
  /** What the last check found in the open feed. */
  rootElements: readonly FeedRootElement[];
  /** By the ids of their feeds, apart from these: their arrival must not touch a form that is being filled in. */
  fieldMappings: Readonly<Record<number, readonly FeedFieldMapping[]>>;
}

const initialState: FeedImportState = {
  scope: { target: FeedTargetType.job },
  feeds: null,
  hasFailed: false,
  openedFeedIndex: 0,
  rootElements: [],
  fieldMappings: {},
};

const newFeed = ({ target }: FeedScope): ImportFeed => ({
  id: 0,
  title: '',
  url: '',
  eFeedFormat: FeedFormatType.rss,
  rootElement: 'item',
  rootElementOptions: [],
  externalFieldOptions: [],
  eFeedSourceType: target === FeedTargetType.job ? FeedSourceType.handshake : FeedSourceType.custom,
});

const addFeed = (state: FeedImportState, feeds: readonly ImportFeed[]): FeedImportState => ({
  ...state,
  feeds: [...feeds, newFeed(state.scope)],
  openedFeedIndex: feeds.length,
  rootElements: [],
});

/** The imports of jobs or of events: whichever were asked for last. */
export const feedImportFeature = createFeature({
  name: 'feedImport',
  reducer: createReducer(
    initialState,
    on(FeedImportActions.loadFeeds, (_, { scope }) => ({ ...initialState, scope })),
    // Nobody comes here to look at an empty list.
    on(FeedImportActions.loadFeedsSuccess, (state, { feeds }) =>
      feeds?.length ? { ...state, feeds } : addFeed(state, []),
    ),
    on(FeedImportActions.addFeed, (state) => addFeed(state, state.feeds ?? [])),
    on(FeedImportActions.setOpenedFeedIndex, (state, { index }) => ({
      ...state,
      openedFeedIndex: index === state.openedFeedIndex ? -1 : index,
      rootElements: [],
    })),
    on(FeedImportActions.validateFeedSuccess, (state, { feedId, rootElements }) =>
      state.feeds?.[state.openedFeedIndex]?.id === feedId ? { ...state, rootElements } : state,
    ),
    on(
      FeedImportActions.loadFieldMappingsSuccess,
      FeedImportActions.saveFeedFieldsSuccess,
      (state, { feedId, fieldMappings }) => ({
        ...state,
        fieldMappings: { ...state.fieldMappings, [feedId]: fieldMappings },
      }),
    ),
    on(FeedImportActions.saveFeedSuccess, (state, { formerId, feed }) => ({
      ...state,
      feeds: state.feeds && state.feeds.map((other) => (other.id === formerId ? feed : other)),
    })),
    on(FeedImportActions.deleteFeedSuccess, (state, { feedId }) => ({
      ...state,
      feeds: state.feeds && state.feeds.filter(({ id }) => id !== feedId),
      openedFeedIndex: -1,
      rootElements: [],
    })),
    on(FeedImportActions.loadFieldMappings, (state) => ({ ...state, hasFailed: false })),
    on(FeedImportActions.feedImportError, (state) => ({ ...state, hasFailed: true })),
  ),
  extraSelectors: ({ selectFeeds }) => ({
    /** One at a time. */
    selectIsCreatingNewFeed: createSelector(selectFeeds, (feeds) => Boolean(feeds?.some(({ id }) => id === 0))),
  }),
});
