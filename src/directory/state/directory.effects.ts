/*
 * Turns directory actions and changes of the search state into requests, and their answers into
 * success or error actions. Opening the directory loads settings and form inputs, while `search$`
 * starts a timer on each trigger, then hands the latest state to `ask`, which picks at most one
 * request. Where the criteria of a tab are unknown, `ask` fetches just those, so the members
 * themselves are looked for on a later trigger.
 */
import { inject, Service } from '@angular/core';
import { Actions, createEffect, ofType } from '@ngrx/effects';
import { type Action, Store } from '@ngrx/store';
import { catchError, EMPTY, map, merge, type Observable, of, switchMap, timer, withLatestFrom } from 'rxjs';
import { DirectoryView } from '../model/directory-view';
import { directoryFeature, type DirectoryState, usersPaging } from './directory-state';
import { DirectoryActions, DirectoryFormActions } from './directory.actions';
import { DirectoryService } from './directory.service';

/** Milliseconds without a further change, so that typing and moving the map cost one request. */
const DEBOUNCE_TIME_SPAN = 1000;

/** Searches whenever there is something else to look for. */
@Service()
export class DirectoryEffects {
  /**
   * The injected fields stand above the effects because `createEffect` runs its function at once,
   * while the fields are still being initialised in order.
   */
  private readonly actions$ = inject(Actions);
  private readonly store = inject(Store);
  private readonly directoryService = inject(DirectoryService);

  readonly getSettings$ = createEffect(() =>
    this.actions$.pipe(
      ofType(DirectoryActions.openDirectory),
      switchMap(() => this.directoryService.getSettings()),
      map((settings) => DirectoryActions.getSettingsSuccess({ settings })),
    ),
  );

  /**
   * The error is caught inside `switchMap`, so a failed request ends only the inner stream and a
   * later `getFormInputs` can try again.
   */
  readonly getFormInputs$ = createEffect(() =>
    this.actions$.pipe(
      ofType(DirectoryActions.openDirectory, DirectoryFormActions.getFormInputs),
      switchMap(() =>
        this.directoryService.getFilterInputs().pipe(
          map((inputs) => DirectoryFormActions.getFormInputsSuccess({ inputs })),
          catchError(() => of(DirectoryFormActions.formInputsError())),
        ),
      ),
    ),
  );

  /** A newer question drops the answer to the older one from the moment on which it is asked. */
  readonly search$ = createEffect(() =>
    merge(
      this.store.select(directoryFeature.selectSearch).pipe(map(({ isChanging }) => isChanging)),
      this.actions$.pipe(
        ofType(DirectoryActions.getMoreDirectory),
        map(() => false),
      ),
    ).pipe(
      switchMap((isChanging) =>
        timer(isChanging ? DEBOUNCE_TIME_SPAN : 0).pipe(
          withLatestFrom(this.store.select(directoryFeature.selectDirectoryState)),
          switchMap(([, state]) => this.ask(state)),
          catchError(() => of(DirectoryActions.directoryError())),
        ),
      ),
    ),
  );

  private ask(state: DirectoryState): Observable<Action> {
    const { directoryView, currentTab, areCriteriaKnown, directoryFilter, users, bounds } = state;
    if (directoryView === null) {
      return EMPTY;
    }
    // This comes before the choice of view, so that neither list nor map searches with a filter
    // that lacks what the tab stands for.
    if (!areCriteriaKnown) {
      return this.directoryService
        .getCriteria(currentTab)
        .pipe(map((criteria) => DirectoryActions.getCriteriaSuccess({ criteria })));
    }
    if (directoryView === DirectoryView.Map) {
      return bounds
        ? this.directoryService
            .getDirectoryMarkersByFilter(directoryFilter, bounds)
            .pipe(map((result) => DirectoryActions.getDirectoryMarkersSuccess({ result })))
        : EMPTY;
    }
    // A changed state alone does not fetch a page: unless the list is marked as loading, `EMPTY`
    // completes without an action.
    return users.isLoading
      ? this.directoryService
          .getDirectoryByFilter(directoryFilter, usersPaging.nextPage(users))
          .pipe(map((result) => DirectoryActions.getDirectorySuccess({ result })))
      : EMPTY;
  }
}
