/*
 * Carries out the load and delete actions against the back end and answers with the actions that
 * the reducer listens to.
 */
import { inject, Service } from '@angular/core';
import { Actions, createEffect, ofType } from '@ngrx/effects';
import { catchError, EMPTY, map, mergeMap, of, switchMap } from 'rxjs';
import { SurveysService } from '../surveys.service';
import { SurveysActions } from './surveys.actions';

@Service()
export class SurveysEffects {
  private readonly actions$ = inject(Actions);
  private readonly surveysService = inject(SurveysService);

  /**
   * switchMap drops a load that a newer one overtakes, so a late answer cannot replace the list of
   * another scope. catchError sits inside the inner pipe; outside it, one failure would end the
   * effect's handling of later loads.
   */
  readonly getSurveysBoard$ = createEffect(() =>
    this.actions$.pipe(
      ofType(SurveysActions.getSurveysBoard),
      switchMap(({ programId }) =>
        this.surveysService.getSurveysBoard(programId).pipe(
          map((surveys) => SurveysActions.getSurveysBoardSuccessfully({ surveys })),
          catchError((error: unknown) => of(SurveysActions.surveysBoardError({ error }))),
        ),
      ),
    ),
  );

  /**
   * mergeMap lets several deletions run side by side; switchMap would cancel the earlier ones.
   */
  readonly deleteSurvey$ = createEffect(() =>
    this.actions$.pipe(
      ofType(SurveysActions.deleteSurvey),
      mergeMap(({ surveyId, programId }) =>
        this.surveysService.deleteSurvey(surveyId, programId).pipe(
          map(() => SurveysActions.deleteSurveySuccessfully({ surveyId })),
          // The gateway has told it, and the survey is still there.
          catchError(() => EMPTY),
        ),
      ),
    ),
  );
}
