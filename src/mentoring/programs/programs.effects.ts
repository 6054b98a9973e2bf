/*
 * Answers the program actions with requests and dispatches what comes back. Both effects use
 * `switchMap`, so a newer action drops an answer still awaited. Errors are caught within the inner
 * stream, which leaves the outer one listening for further actions.
 */
import { inject, Service } from '@angular/core';
import { Actions, createEffect, ofType } from '@ngrx/effects';
import { Store } from '@ngrx/store';
import { catchError, EMPTY, map, of, switchMap, withLatestFrom } from 'rxjs';
import { MentoringProgramsService } from './mentoring-programs.service';
import { mentoringProgramsFeature, PROGRAMS_PER_PAGE, programsPaging } from './programs-state';
import { MentoringProgramsActions } from './programs.actions';

@Service()
export class MentoringProgramsEffects {
  /**
   * The injected fields stand above the effects because `createEffect` runs its function at once,
   * and fields are set from top to bottom.
   */
  private readonly actions$ = inject(Actions);
  private readonly store = inject(Store);
  private readonly programsService = inject(MentoringProgramsService);

  /**
   * Reducers run before effects, so `board` already reflects the action, and `nextPage` counts
   * from there. The reset is listened to just for `switchMap`: it drops a running request, whose
   * late answer would otherwise fill the emptied board.
   */
  readonly loadBoard$ = createEffect(() =>
    this.actions$.pipe(
      ofType(
        MentoringProgramsActions.loadProgramsBoard,
        MentoringProgramsActions.loadMorePrograms,
        MentoringProgramsActions.resetProgramsBoard,
      ),
      withLatestFrom(this.store.select(mentoringProgramsFeature.selectProgramsBoard)),
      switchMap(([{ type }, board]) =>
        type === MentoringProgramsActions.resetProgramsBoard.type
          ? EMPTY
          : this.programsService
              .getMentoringProgramsBoard({ pageNumber: programsPaging.nextPage(board), perPage: PROGRAMS_PER_PAGE })
              .pipe(
                map(({ data, totalCount }) =>
                  MentoringProgramsActions.loadProgramsBoardSuccess({ programs: data, totalCount }),
                ),
                catchError((error: unknown) => of(MentoringProgramsActions.programsBoardError({ error }))),
              ),
      ),
    ),
  );

  /**
   * When p2 is opened while p1 is loading, p1's answer is dropped and cannot replace p2 in the
   * store.
   */
  readonly loadProgramForView$ = createEffect(() =>
    this.actions$.pipe(
      ofType(MentoringProgramsActions.loadProgramForView),
      switchMap(({ programId }) =>
        this.programsService.getMentoringProgramForView(programId).pipe(
          map((programForView) => MentoringProgramsActions.loadProgramForViewSuccess({ programForView })),
          // The gateway has told it; the page's tabs work without its head.
          catchError(() => EMPTY),
        ),
      ),
    ),
  );
}
