/*
 * Runs the real reducer, effects and service together against a test gateway, so each case checks
 * the requests as well as the resulting state. A case dispatches an action, answers the requests
 * it causes in their order, then reads the store. Only the loading service is replaced, to count
 * its calls.
 */
import { TestBed } from '@angular/core/testing';
import { provideRouter } from '@angular/router';
import { provideEffects } from '@ngrx/effects';
import { provideState, provideStore, Store } from '@ngrx/store';
import { ZnLoadingService } from '../core/feedback/zn-loading.service';
import { answer, provideTestGateway, requestTo } from '../testing/gateway';
import type { FeedFieldMapping } from './model/feed-field-mapping';
import { feedImportFeature } from './feed-import-state';
import { FeedImportActions } from './feed-import.actions';
import { FeedImportEffects } from './feed-import.effects';
import { FeedFormatType, FeedTargetType, type ImportFeed } from './model/import-feed';

/**
 * Holds just the fields that these cases read; the cast covers the rest.
 */
const feed = (id: number) => ({ id, url: `https://${id}.example` }) as ImportFeed;
/**
 * The name comes from the id, so each row in a list has its own, as the matching by
 * `localFieldName` needs.
 */
const row = (id: number) => ({ id, localFieldName: `field ${id}` }) as FeedFieldMapping;

describe('feed import', () => {
  let store: Store;
  const loading = { start: vi.fn(), stop: vi.fn() };
  const state = () => store.selectSignal(feedImportFeature.selectFeedImportState)();
  const load = (target: FeedTargetType, groupId?: number) =>
    store.dispatch(FeedImportActions.loadFeeds({ scope: { target, groupId } }));

  beforeEach(() => {
    TestBed.configureTestingModule({
      providers: [
        provideTestGateway(),
        provideRouter([]),
        provideStore(),
        provideState(feedImportFeature),
        provideEffects(FeedImportEffects),
        { provide: ZnLoadingService, useValue: loading },
      ],
    });
    store = TestBed.inject<Store>(Store);
  });

  it('starts an empty import with a new feed, which its first save replaces', () => {
    load(FeedTargetType.job, 42);
    answer('/jobsfeed/group/42', []);
    // Id 0 marks the feed that the reducer added for the empty answer.
    expect(state().feeds?.map(({ id }) => id)).toEqual([0]);

    store.dispatch(FeedImportActions.saveFeed({ feed: state().feeds![0]!, image: null }));
    const { request } = answer('/jobsfeed', feed(7));
    // The id of 0 leads to POST, and the group travels in the body, as the address of a save does
    // not name it.
    expect([request.method, (request.body as ImportFeed).groupId]).toEqual(['POST', 42]);
    expect(state().feeds).toMatchObject([feed(7)]);
  });

  it('reads the feeds again when a save is answered with nothing', () => {
    load(FeedTargetType.job);
    answer('/jobsfeed', []);
    store.dispatch(FeedImportActions.saveFeed({ feed: state().feeds![0]!, image: null }));
    // The empty answer to the save makes the effect dispatch a load, whose request the next line
    // answers.
    answer('/jobsfeed');
    answer('/jobsfeed', [feed(7)]);
    expect(state().feeds).toMatchObject([feed(7)]);
  });

  it('forgets a feed that was never saved when the page opens again', () => {
    load(FeedTargetType.event);
    answer('/eventsfeed', [feed(1)]);
    store.dispatch(FeedImportActions.addFeed());
    expect(store.selectSignal(feedImportFeature.selectIsCreatingNewFeed)()).toBe(true);
    // The load resets the state, so the unsaved feed goes even before the answer arrives.
    load(FeedTargetType.event);
    answer('/eventsfeed', [feed(1)]);
    expect(store.selectSignal(feedImportFeature.selectIsCreatingNewFeed)()).toBe(false);
  });

  it('keeps what a check found for the feed that asked, and frees the page after a failure', () => {
    const request = { url: 'https://1.example', feedFormatType: FeedFormatType.rss };
    load(FeedTargetType.event);
    answer('/eventsfeed', [feed(1), feed(2)]);
    store.dispatch(FeedImportActions.validateFeed({ feedId: 1, request }));
    // Index 0 was open from the start, so this moves from feed 1 to feed 2 while the check of feed
    // 1 is still running.
    store.dispatch(FeedImportActions.setOpenedFeedIndex({ index: 1 }));
    answer('/eventsfeed/validate', [{ key: 'item', values: [] }]);
    // The answer carries id 1 but the open feed has id 2, so the reducer leaves the state alone.
    expect(state().rootElements).toEqual([]);

    store.dispatch(FeedImportActions.validateFeed({ feedId: 2, request }));
    // Forgets the stop of the first check, so that only the failing one is counted.
    loading.stop.mockClear();
    requestTo('/eventsfeed/validate').flush(null, { status: 400, statusText: 'Bad Request' });
    // One call without arguments: the failure stopped the display exactly once.
    expect(loading.stop.mock.calls).toEqual([[]]);
  });

  it.each([
    ['POST', [12, 0, 14]],
    ['PUT', [12, 13, 14]],
  ])('saves rows with %s when their ids are %s', (method, ids) => {
    load(FeedTargetType.job);
    answer('/jobsfeed', [feed(1)]);
    // No mappings were loaded before, so the stored rows stand in for the known ones.
    store.dispatch(FeedImportActions.saveFeedFields({ feedId: 1, fieldMappings: ids.map(row) }));
    // Answers the read that comes before the save; the write goes to the same address and is
    // answered next.
    answer('/jobsfeed/1/fieldsmappings', ids.map(row));
    const { request } = answer('/jobsfeed/1/fieldsmappings', ids.map(row));
    expect(request.method).toBe(method);
    // Compares in part, because the rows also gain an empty `externalFieldName` on the way.
    expect(request.body).toEqual(ids.map((id) => expect.objectContaining({ id, jobFeedItemId: 1 }) as unknown));
  });
});
