/*
 * Listens for hub actions, calls the back end and turns each answer into a success or error action
 * for the reducer. The way of flattening differs by need: a new search or page replaces the one
 * under way, deletions and status changes run side by side, and promotions wait for each other.
 * Data that is read once is skipped when the state already has it. Failures are caught inside each
 * request, so that one of them does not end the listening.
 */
import { inject, Service } from '@angular/core';
import { Actions, createEffect, ofType } from '@ngrx/effects';
import { type Action, type ActionCreator, Store } from '@ngrx/store';
import {
  catchError,
  concatMap,
  EMPTY,
  exhaustMap,
  filter,
  map,
  mergeMap,
  type Observable,
  of,
  switchMap,
  withLatestFrom,
} from 'rxjs';
import { NoticesService } from '../../core/feedback/notices.service';
import { StringHelper } from '../../core/helpers/string-helper';
import { LanguageService } from '../../core/translations/language.service';
import { businessHubFeature, businessPaging, BUSINESSES_PER_PAGE, type BusinessHubState } from './business-hub-state';
import { BusinessHubActions } from './business-hub.actions';
import { BusinessHubService } from './business-hub.service';

/** The way from the store to the back end. The gateway tells the member about failures. */
@Service()
export class BusinessHubEffects {
  /**
   * These fields must stay above the effects: createEffect runs its function at once, while the
   * fields below are being set, and reads them.
   */
  private readonly actions$ = inject(Actions);
  private readonly businessHubService = inject(BusinessHubService);
  private readonly languageService = inject(LanguageService);
  private readonly notices = inject(NoticesService);
  /**
   * Reducers run before effects, so an effect sees the state as its own action has left it.
   */
  private readonly state$ = inject(Store).select(businessHubFeature.selectBusinessHubState);

  /**
   * switchMap drops the request under way when a newer search comes, so an answer for an older
   * filter cannot land in the new list.
   */
  readonly searchBusinesses$ = createEffect(() =>
    this.actions$.pipe(
      ofType(BusinessHubActions.searchBusinesses),
      withLatestFrom(this.state$),
      switchMap(([, { businessFilter, businesses }]) => {
        // The page follows from what is held: with 20 businesses received, page 2 is next, and
        // after a failure the same page is asked for again.
        const pagination = { pageNumber: businessPaging.nextPage(businesses), perPage: BUSINESSES_PER_PAGE };
        return this.businessHubService.searchBusinesses({ ...businessFilter, pagination }).pipe(
          map((answer) => BusinessHubActions.searchBusinessSuccess({ businesses: answer })),
          catchError(() => of(BusinessHubActions.searchBusinessError())),
        );
      }),
    ),
  );

  /**
   * Opening another business cancels the one still loading, so a slow answer cannot replace the
   * newer one. An empty answer counts as a failure.
   */
  readonly getBusiness$ = createEffect(() =>
    this.actions$.pipe(
      ofType(BusinessHubActions.getBusiness),
      switchMap(({ id }) =>
        this.businessHubService.getBusiness(id).pipe(
          map((business) =>
            business ? BusinessHubActions.getBusinessSuccess({ business }) : BusinessHubActions.getBusinessError(),
          ),
          catchError(() => of(BusinessHubActions.getBusinessError())),
        ),
      ),
    ),
  );

  /**
   * A failed read dispatches nothing, so the categories stay null and the next request tries
   * again.
   */
  readonly getCategories$ = this.readOnce(BusinessHubActions.getCategories, 'categories', () =>
    this.businessHubService
      .getCategories()
      .pipe(map((categories) => BusinessHubActions.getCategoriesSuccess({ categories }))),
  );

  /**
   * The name of the state field must be the one the success action fills, or the settings would be
   * asked for each time.
   */
  readonly getBusinessSettings$ = this.readOnce(BusinessHubActions.getBusinessSettings, 'businessSettings', () =>
    this.businessHubService
      .getBusinessSettings()
      .pipe(map((settings) => BusinessHubActions.getBusinessSettingsSuccess({ settings }))),
  );

  readonly getStartLocation$ = this.readOnce(BusinessHubActions.getStartLocation, 'startLocation', () =>
    this.businessHubService
      .getStartLocation()
      .pipe(map((location) => BusinessHubActions.getStartLocationSuccess({ location }))),
  );

  /**
   * mergeMap lets several deletions run at once; switchMap would drop the answer to the first when
   * the second starts. On failure nothing is dispatched, and the business stays in the list.
   */
  readonly deleteBusiness$ = createEffect(() =>
    this.actions$.pipe(
      ofType(BusinessHubActions.deleteBusiness),
      mergeMap(({ id }) =>
        this.businessHubService.deleteBusiness(id).pipe(
          map(() => BusinessHubActions.deleteBusinessSuccess({ id })),
          catchError(() => EMPTY),
        ),
      ),
    ),
  );

  /**
   * Waits for the back end before the state changes, unlike promotion, so a failure has nothing to
   * undo and may end in EMPTY.
   */
  readonly updateBusinessStatus$ = createEffect(() =>
    this.actions$.pipe(
      ofType(BusinessHubActions.updateBusinessStatus),
      mergeMap(({ id, status }) =>
        this.businessHubService.updateBusinessStatus(id, status).pipe(
          map(() => BusinessHubActions.updateBusinessStatusSuccess({ id, status })),
          catchError(() => EMPTY),
        ),
      ),
    ),
  );

  /** One after the other: the switch may be moved twice in a row. */
  readonly promoteBusiness$ = createEffect(() =>
    this.actions$.pipe(
      ofType(BusinessHubActions.promoteBusiness),
      concatMap(({ id, isPromoted }) =>
        this.businessHubService.promoteBusiness(id, isPromoted).pipe(
          map(() => BusinessHubActions.promoteBusinessSuccess({ id, isPromoted })),
          catchError(() => of(BusinessHubActions.promoteBusinessError({ id, isPromoted }))),
        ),
      ),
    ),
  );

  /**
   * Only shows a notice. With dispatch off, the result of the map is not taken for an action,
   * which it is not.
   */
  readonly tellPromotion$ = createEffect(
    () =>
      this.actions$.pipe(
        ofType(BusinessHubActions.promoteBusinessSuccess),
        withLatestFrom(this.state$),
        map(([{ id, isPromoted }, { currentBusiness }]) => {
          const text = this.languageService.translate(
            isPromoted
              ? 'businessDirectory_PromotedSuccessfullySnackbar'
              : 'businessDirectory_UnpromotedSuccessfullySnackbar',
          );
          // Another business may have been opened before the answer came, so the ids are compared
          // to keep a wrong name out of the notice.
          const name = currentBusiness?.id === id ? currentBusiness.name : '';
          this.notices.tell(StringHelper.replaceAll(text, [{ replace: '#BusinessName#', with: name }]));
        }),
      ),
    { dispatch: false },
  );

  /** What the state holds is not asked for again; a failure leaves it to the next page that needs it. */
  private readOnce(
    creator: ActionCreator,
    part: keyof BusinessHubState,
    read: () => Observable<Action>,
  ): Observable<Action> {
    // exhaustMap ignores further requests while one is running. The null check alone would let
    // them through, since the state stays null until the answer. Two pages asking at the same time
    // therefore cause one request.
    return createEffect(() =>
      this.actions$.pipe(
        ofType(creator),
        withLatestFrom(this.state$),
        filter(([, state]) => state[part] === null),
        exhaustMap(() => read().pipe(catchError(() => EMPTY))),
      ),
    );
  }
}
