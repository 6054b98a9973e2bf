/*
 * Turns the subgroup actions into requests and the answers into further actions. The store runs
 * the reducer before the effects see an action, so the state read here already contains its
 * result. A successful addition also sets off the loading of the list, by which time the reducer
 * has put it back to the start. A failure of any of the three requests ends in the same error
 * action.
 */
import { inject, Service } from '@angular/core';
import { Actions, createEffect, ofType } from '@ngrx/effects';
import { Store } from '@ngrx/store';
import { catchError, concatMap, map, mergeMap, of, switchMap, withLatestFrom } from 'rxjs';
import { SUBGROUPS_PER_PAGE, subgroupsFeature, subgroupsPaging } from './subgroups-state';
import { SubgroupsActions } from './subgroups.actions';
import { SubgroupsService } from './subgroups.service';

/** Everything is asked of the parent group that was set last. */
@Service()
export class SubgroupsEffects {
  private readonly actions$ = inject(Actions);
  private readonly subgroupsService = inject(SubgroupsService);
  private readonly state$ = inject(Store).select(subgroupsFeature.selectSubgroupsState);

  /**
   * switchMap drops a list request that is still running when the next one is asked for. After a
   * change of parent, a late page of the former group can therefore not end up in the new list.
   */
  readonly getSubgroups$ = createEffect(() =>
    this.actions$.pipe(
      ofType(SubgroupsActions.getListOfSubgroups, SubgroupsActions.relateGroupsToParentGroupSuccessfully),
      withLatestFrom(this.state$),
      switchMap(([, { parentGroupId, subgroups }]) => {
        // With 20 groups loaded this is page 2, and it is still page 2 after that page has failed.
        // After an addition it is page 1, because the reducer has reset the list.
        const page = { pageNumber: subgroupsPaging.nextPage(subgroups), perPage: SUBGROUPS_PER_PAGE };
        // The error is caught on the request, not on the stream of actions. Out there it would end
        // the effect, and later actions would go unanswered.
        return this.subgroupsService.getSubgroups(parentGroupId, page).pipe(
          map((items) => SubgroupsActions.loadListOfSubgroupsSuccessfully({ subgroups: items })),
          catchError(() => failed$),
        );
      }),
    ),
  );

  /**
   * concatMap sends additions one after the other, in the order they were dispatched. The parent
   * is read before the waiting begins, so an addition that waits still goes to the group it was
   * meant for.
   */
  readonly relateGroupsToParentGroup$ = createEffect(() =>
    this.actions$.pipe(
      ofType(SubgroupsActions.relateGroupsToParentGroup),
      withLatestFrom(this.state$),
      concatMap(([{ groupIds }, { parentGroupId }]) =>
        this.subgroupsService.relateGroupsToParentGroup(parentGroupId, groupIds).pipe(
          map(() => SubgroupsActions.relateGroupsToParentGroupSuccessfully({ groupIds })),
          catchError(() => failed$),
        ),
      ),
    ),
  );

  /**
   * mergeMap lets removals run side by side. With switchMap a second one would cut off the first,
   * whose success would then not reach the list.
   */
  readonly removeFromGroup$ = createEffect(() =>
    this.actions$.pipe(
      ofType(SubgroupsActions.removeSubgroupFromGroup),
      withLatestFrom(this.state$),
      mergeMap(([{ subgroupId }, { parentGroupId }]) =>
        this.subgroupsService.removeFromGroup(parentGroupId, subgroupId).pipe(
          map(() => SubgroupsActions.removeSubgroupFromGroupSuccessfully({ subgroupId })),
          catchError(() => failed$),
        ),
      ),
    ),
  );
}

// The gateway has told the member.
const failed$ = of(SubgroupsActions.actionErrorUnsuccess());
