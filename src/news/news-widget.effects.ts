import { inject, Service } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { Actions, createEffect, ofType } from '@ngrx/effects';
import type { Action } from '@ngrx/store';
import { catchError, concatMap, map, type Observable, of, switchMap } from 'rxjs';
import { injectReadBeforeSaving } from '../core/saving/read-before-saving';
import { moveWidget } from './move-widget';
import { NewsService } from './news.service';
import type { NewsWidgetItem } from './news-widget-item';
import { NewsWidgetActions } from './news-widget.actions';

const updates = [
  NewsWidgetActions.updateIsShowNewsWidgets,
  NewsWidgetActions.toggleWidgetButton,
  NewsWidgetActions.updateOrderNewsWidgets,
] as const;
type Update = ReturnType<(typeof updates)[number]>;

const failed = (error: unknown) => of(NewsWidgetActions.newsWidgetsError({ error }));

@Service()
export class NewsWidgetEffects {
  private readonly actions$ = inject(Actions);
  private readonly newsService = inject(NewsService);
  private readonly readBeforeSaving = injectReadBeforeSaving();
  private readonly newest = toSignal(
    this.actions$.pipe(ofType(...updates, NewsWidgetActions.getNewsWidgets, NewsWidgetActions.deleteNewsWidgets)),
  );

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

  /** Each change waits for the one before it: it is made to the widgets as they are stored by then. */
  readonly changeWidgets$ = createEffect(() =>
    this.actions$.pipe(
      ofType(...updates, NewsWidgetActions.deleteNewsWidgets),
      concatMap((action) => ('ids' in action ? this.delete(action) : this.update(action))),
    ),
  );

  private delete({ ids, groupId }: ReturnType<typeof NewsWidgetActions.deleteNewsWidgets>): Observable<Action> {
    return this.newsService.deleteNewsWidgets(ids, groupId).pipe(
      map(() => NewsWidgetActions.deleteNewsWidgetsSuccess({ ids })),
      catchError(failed),
    );
  }

  private update(action: Update): Observable<Action> {
    const { groupId, widget } = action;
    const isIt = ({ id }: NewsWidgetItem) => id === widget.id;
    const stored$ = this.newsService.getAdminWidgets(groupId);
    return this.readBeforeSaving(stored$.pipe(map((stored) => (stored?.some(isIt) ? stored : null)))).pipe(
      switchMap((stored) => {
        const widgets = withUpdate(stored, action);
        const updated = widgets.find(isIt)!;
        return this.send(action, updated, stored.find(isIt)!).pipe(
          // The whole list shows what others have changed, unless more has been asked for here meanwhile.
          map(() =>
            this.newest() === action
              ? NewsWidgetActions.getNewsWidgetsSuccess({ groupId, widgets })
              : NewsWidgetActions.updateNewsWidgetsSuccess({ widget: updated }),
          ),
        );
      }),
      // A move is on show already; one that failed is taken back by reading the stored order.
      catchError((error: unknown) =>
        action.type === NewsWidgetActions.updateOrderNewsWidgets.type
          ? of(NewsWidgetActions.getNewsWidgets({ groupId }))
          : failed(error),
      ),
    );
  }

  /** The button is switched over, whatever it was: somebody else may have done that already. */
  private send({ type, groupId }: Update, widget: NewsWidgetItem, stored: NewsWidgetItem): Observable<unknown> {
    if (type !== NewsWidgetActions.toggleWidgetButton.type) {
      return this.newsService.updateOnBoard(widget, groupId);
    }
    const isDone = Boolean(stored.disableButton) === widget.disableButton;
    return isDone ? of(null) : this.newsService.toggleButton(widget, groupId);
  }
}

function withUpdate(stored: readonly NewsWidgetItem[], { type, widget }: Update): NewsWidgetItem[] {
  if (type === NewsWidgetActions.updateOrderNewsWidgets.type) {
    return moveWidget(stored, widget);
  }
  const { id, isShow, disableButton } = widget;
  const change = type === NewsWidgetActions.toggleWidgetButton.type ? { disableButton } : { isShow };
  return stored.map((other) => (other.id === id ? { ...other, ...change } : other));
}
