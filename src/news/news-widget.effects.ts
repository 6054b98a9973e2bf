import { inject, Service } from '@angular/core';
import { Actions, createEffect, ofType } from '@ngrx/effects';
import { catchError, concatMap, ignoreElements, map, mergeMap, of, switchMap } from 'rxjs';
import { NewsService } from './news.service';
import { NewsWidgetActions } from './news-widget.actions';

const failed = (error: unknown) => of(NewsWidgetActions.newsWidgetsError({ error }));

@Service()
export class NewsWidgetEffects {
  private readonly actions$ = inject(Actions);
  private readonly newsService = inject(NewsService);

  readonly getNewsWidgets$ = createEffect(() =>
    this.actions$.pipe(
      ofType(NewsWidgetActions.getNewsWidgets),
      switchMap(({ groupId }) =>
        this.newsService.getAdminWidgets(groupId).pipe(
          map((widgets) => NewsWidgetActions.getNewsWidgetsSuccess({ groupId, widgets })),
          catchError(failed),
        ),
      ),
    ),
  );

  readonly updateIsShow$ = createEffect(() =>
    this.actions$.pipe(
      ofType(NewsWidgetActions.updateIsShowNewsWidgets),
      concatMap(({ widget, groupId }) =>
        this.newsService.updateOnBoard(widget, groupId).pipe(
          map(() => NewsWidgetActions.updateNewsWidgetsSuccess({ widget })),
          catchError(failed),
        ),
      ),
    ),
  );

  readonly toggleButton$ = createEffect(() =>
    this.actions$.pipe(
      ofType(NewsWidgetActions.toggleWidgetButton),
      concatMap(({ widget, groupId }) =>
        this.newsService.toggleButton(widget, groupId).pipe(
          map(() => NewsWidgetActions.updateNewsWidgetsSuccess({ widget })),
          catchError(failed),
        ),
      ),
    ),
  );

  /** The move is on show already; one that failed is taken back by reading the stored order. */
  readonly updateOrder$ = createEffect(() =>
    this.actions$.pipe(
      ofType(NewsWidgetActions.updateOrderNewsWidgets),
      concatMap(({ widget, groupId }) =>
        this.newsService.updateOnBoard(widget, groupId).pipe(
          ignoreElements(),
          catchError(() => of(NewsWidgetActions.getNewsWidgets({ groupId }))),
        ),
      ),
    ),
  );

  readonly deleteNewsWidgets$ = createEffect(() =>
    this.actions$.pipe(
      ofType(NewsWidgetActions.deleteNewsWidgets),
      mergeMap(({ ids, groupId }) =>
        this.newsService.deleteNewsWidgets(ids, groupId).pipe(
          map(() => NewsWidgetActions.deleteNewsWidgetsSuccess({ ids })),
          catchError(failed),
        ),
      ),
    ),
  );
}
