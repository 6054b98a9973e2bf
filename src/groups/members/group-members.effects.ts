import { inject, Service } from '@angular/core';
import { Actions, createEffect, ofType } from '@ngrx/effects';
import { Store } from '@ngrx/store';
import { catchError, EMPTY, map, mergeMap, of, switchMap, throwIfEmpty, withLatestFrom } from 'rxjs';
import { membersPaging, selectGroupDirectories } from './group-directory-state';
import { GroupMembersActions } from './group-members.actions';
import { GroupMembersService } from './group-members.service';

/** Finds the members of a group and takes them out of it. */
@Service()
export class GroupMembersEffects {
  private readonly actions$ = inject(Actions);
  private readonly groupMembersService = inject(GroupMembersService);
  private readonly directories$ = inject(Store).select(selectGroupDirectories);

  readonly searchMembers$ = createEffect(() =>
    this.actions$.pipe(
      ofType(GroupMembersActions.searchMembers, GroupMembersActions.getMoreMembers),
      withLatestFrom(this.directories$),
      switchMap(([{ groupId }, directories]) => {
        const { directoryFilter, members } = directories[groupId]!;
        return this.groupMembersService
          .getGroupMembersByFilter(directoryFilter, membersPaging.nextPage(members), groupId)
          .pipe(
            throwIfEmpty(),
            map((directory) =>
              GroupMembersActions.searchMembersSuccess({
                groupId,
                directory: directory ?? { data: [], totalCount: 0 },
              }),
            ),
            catchError(() => of(GroupMembersActions.searchMembersError({ groupId }))),
          );
      }),
    ),
  );

  readonly removeMember$ = createEffect(() =>
    this.actions$.pipe(
      ofType(GroupMembersActions.removeMemberFromGroup),
      mergeMap(({ groupId, userId }) =>
        this.groupMembersService.removeUserFromGroup(groupId, userId).pipe(
          map(() => GroupMembersActions.removeMemberFromGroupSuccess({ groupId, userId })),
          catchError(() => EMPTY),
        ),
      ),
    ),
  );
}
