/*
 * Turns the actions of the import into requests and their answers into further actions, which the
 * reducer stores. Apart from the load, which brings its own scope, each effect takes the scope
 * from the store, so a load has to come first. Errors are caught inside the inner streams, so one
 * failed request does not end its effect. Requests that hold up the page run through
 * `showLoading`.
 */
import { inject, Service } from '@angular/core';
import { Actions, createEffect, ofType } from '@ngrx/effects';
import { Store } from '@ngrx/store';
import {
  catchError,
  concatMap,
  defer,
  EMPTY,
  finalize,
  map,
  mergeMap,
  type Observable,
  of,
  switchMap,
  tap,
  withLatestFrom,
} from 'rxjs';
import { NoticesService } from '../core/feedback/notices.service';
import { ZnLoadingService } from '../core/feedback/zn-loading.service';
import { changesOver } from '../core/saving/changes-over';
import { injectReadBeforeSaving } from '../core/saving/read-before-saving';
import { feedImportFeature } from './feed-import-state';
import { FeedImportActions } from './feed-import.actions';
import { FeedImportService } from './feed-import.service';
import type { FeedFieldMapping } from './model/feed-field-mapping';
import { FeedTargetType } from './model/import-feed';

/**
 * Has to sit in the inner pipe: caught further out, the error would already have ended the stream
 * of actions.
 */
const failed = (error: unknown) => of(FeedImportActions.feedImportError({ error }));

/** Others assign fields of the same feed. A row has no id before the first of them saves, but its name stays. */
const rowsOver = (
  stored: readonly FeedFieldMapping[],
  known: readonly FeedFieldMapping[],
  written: readonly FeedFieldMapping[],
): FeedFieldMapping[] =>
  stored.map((row) => {
    // Goes by name, and falls back to the stored row where a list lacks it. The result has one row
    // for each stored row, so a written row without a stored namesake is not sent.
    const [before, own] = [known, written].map(
      (rows) => rows.find(({ localFieldName }) => localFieldName === row.localFieldName) ?? row,
    );
    // Both are set: two lists were mapped above, and a failed search yields `row`.
    return changesOver(row, before!, own!);
  });

/** Everything is asked of the import whose feeds were loaded last. */
@Service()
export class FeedImportEffects {
  private readonly actions$ = inject(Actions);
  private readonly feedImportService = inject(FeedImportService);
  private readonly loadingService = inject(ZnLoadingService);
  private readonly notices = inject(NoticesService);
  private readonly readBeforeSaving = injectReadBeforeSaving();
  private readonly store = inject(Store);
  private readonly scope$ = this.store.select(feedImportFeature.selectScope);

  /**
   * A newer load cancels the one before, so a late answer for another scope cannot replace the
   * feeds asked for last.
   */
  readonly loadFeeds$ = createEffect(() =>
    this.actions$.pipe(
      ofType(FeedImportActions.loadFeeds),
      switchMap(({ scope }) =>
        this.feedImportService.getFeeds(scope).pipe(
          map((feeds) => FeedImportActions.loadFeedsSuccess({ feeds })),
          catchError(failed),
        ),
      ),
    ),
  );

  /**
   * A second check drops the first. `feedId` travels with the result because another feed may be
   * open by then, and the reducer keeps only what belongs to the open one.
   */
  readonly validateFeed$ = createEffect(() =>
    this.actions$.pipe(
      ofType(FeedImportActions.validateFeed),
      withLatestFrom(this.scope$),
      switchMap(([{ feedId, request }, { target }]) =>
        this.showLoading(this.feedImportService.validateFeed(target, request), 'YourFeedHasBeenValidated').pipe(
          map((rootElements) => FeedImportActions.validateFeedSuccess({ feedId, rootElements: rootElements ?? [] })),
          catchError(failed),
        ),
      ),
    ),
  );

  /**
   * Rows of several feeds may load side by side, as each answer is filed under its own `feedId`.
   * The loading display is left out here.
   */
  readonly loadFieldMappings$ = createEffect(() =>
    this.actions$.pipe(
      ofType(FeedImportActions.loadFieldMappings),
      withLatestFrom(this.scope$),
      mergeMap(([{ feedId }, { target }]) =>
        this.feedImportService.getFieldMappings(target, feedId).pipe(
          map((rows) => FeedImportActions.loadFieldMappingsSuccess({ feedId, fieldMappings: rows })),
          catchError(failed),
        ),
      ),
    ),
  );

  /**
   * Saves run one after another, in the order they were asked for. `formerId` lets the reducer
   * find the entry to replace: a new feed goes from 0 to, say, 7. Without a stored feed in the
   * answer the new id is unknown, so the whole list is loaded again.
   */
  readonly saveFeed$ = createEffect(() =>
    this.actions$.pipe(
      ofType(FeedImportActions.saveFeed),
      withLatestFrom(this.scope$),
      concatMap(([{ feed, image }, scope]) =>
        this.showLoading(this.feedImportService.saveFeed(scope, feed, image), 'FeedDetailsSaved').pipe(
          map((stored) =>
            stored
              ? FeedImportActions.saveFeedSuccess({ formerId: feed.id, feed: stored })
              : FeedImportActions.loadFeeds({ scope }),
          ),
          catchError(failed),
        ),
      ),
    ),
  );

  /**
   * Reads the stored rows, lays the changes over them and writes the result, with the next save
   * waiting until all three are done. `known` holds the rows as they stood in the store when the
   * action arrived. If the write answers null, the rows that were sent go into the store instead.
   */
  readonly saveFeedFields$ = createEffect(() =>
    this.actions$.pipe(
      ofType(FeedImportActions.saveFeedFields),
      withLatestFrom(this.scope$, this.store.select(feedImportFeature.selectFieldMappings)),
      concatMap(([{ feedId, fieldMappings }, { target }, known]) =>
        this.showLoading(
          this.readBeforeSaving(
            // A feed without rows is gone.
            this.feedImportService.getFieldMappings(target, feedId).pipe(map((rows) => (rows.length ? rows : null))),
          ).pipe(
            map((stored) => rowsOver(stored, known[feedId] ?? [], fieldMappings)),
            switchMap((rows) =>
              this.feedImportService.saveFieldMappings(target, feedId, rows).pipe(map((saved) => saved ?? rows)),
            ),
          ),
          'FeedFieldsMappingsSaved',
        ).pipe(
          map((rows) => FeedImportActions.saveFeedFieldsSuccess({ feedId, fieldMappings: rows })),
          catchError(failed),
        ),
      ),
    ),
  );

  /**
   * The reducer removes the id that the back end answers, not the one that was asked for.
   */
  readonly deleteFeed$ = createEffect(() =>
    this.actions$.pipe(
      ofType(FeedImportActions.deleteFeed),
      withLatestFrom(this.scope$),
      mergeMap(([{ feedId }, { target }]) =>
        this.showLoading(this.feedImportService.deleteFeed(target, feedId)).pipe(
          map((removedId) => FeedImportActions.deleteFeedSuccess({ feedId: removedId })),
          catchError(failed),
        ),
      ),
    ),
  );

  /**
   * Nothing in the store changes with a started import, so the answers are not dispatched. A
   * failure ends the inner stream silently and leaves `hasFailed` as it was.
   */
  readonly importFeed$ = createEffect(
    () =>
      this.actions$.pipe(
        ofType(FeedImportActions.importFeed),
        withLatestFrom(this.scope$),
        mergeMap(([{ feedId }, { target }]) =>
          this.showLoading(
            this.feedImportService.importFeed(target, feedId),
            target === FeedTargetType.job ? 'ImportingJobsStarted' : 'ImportingEventsStarted',
          ).pipe(catchError(() => EMPTY)),
        ),
      ),
    { dispatch: false },
  );

  /** The page's buttons wait as long as the header shows that something runs. */
  private showLoading<T>(request$: Observable<T>, doneKey?: string): Observable<T> {
    // Counting starts on subscription, and `finalize` runs on completion, on error and when
    // `switchMap` drops the request, so each start is matched by one stop.
    return defer(() => {
      this.loadingService.start();
      return request$.pipe(
        tap(() => {
          // Runs per answer, so a failed request tells nothing here; deletion passes no key and
          // stays quiet.
          if (doneKey) {
            this.notices.tell(doneKey);
          }
        }),
        finalize(() => this.loadingService.stop()),
      );
    });
  }
}
