/*
 * Connects the root store with services around it. The end of a member's scope becomes memberLeft,
 * on which forgetMember resets the slices, and live events become serverSentEvent actions while
 * somebody is signed in. In the other direction, leaving a video chat room releases the wake lock
 * and ends the call. A user object that changes but keeps its id does not restart the live events;
 * another id or a sign-out drops the running stream.
 */
import { inject, injectAsync, Service } from '@angular/core';
import { toObservable } from '@angular/core/rxjs-interop';
import { Actions, createEffect, ofType } from '@ngrx/effects';
import { catchError, combineLatest, distinctUntilChanged, EMPTY, from, map, mergeMap, switchMap, tap } from 'rxjs';
import { AppActions } from '../../core/app-state/app.actions';
import { MemberScope } from '../../core/member/member-scope';
import { UsersService } from '../../core/member/users.service';
import { RunningCalls } from '../../core/sign-in/running-calls.service';
import { ZnAuthService } from '../../core/sign-in/zn-auth.service';
import { PwaService } from '../../core/web-push/pwa.service';

/** Feeds the root store from outside, and lets the outside know what happened in it. */
@Service()
export class AppEffects {
  private readonly actions$ = inject(Actions);
  private readonly usersService = inject(UsersService);
  /**
   * combineLatest below passes nothing on until this has given its first value.
   */
  private readonly loggedOut$ = inject(ZnAuthService).loggedOut$;
  private readonly memberScope = inject(MemberScope);
  private readonly pwaService = inject(PwaService);
  private readonly runningCalls = inject(RunningCalls);
  /**
   * Fetched only when a user is signed in, so visitors do not load the code for live events.
   */
  private readonly liveEvents = injectAsync(() =>
    import('../live-events/live-events.service').then((m) => m.LiveEventsService),
  );

  readonly memberLeft$ = createEffect(() => this.memberScope.ended$.pipe(map(() => AppActions.memberLeft())));

  /** Only while a member is signed in: who waits for approval stays known on the home page after signing out. */
  readonly serverSentEvents$ = createEffect(() =>
    combineLatest([toObservable(this.usersService.currentUser), this.loggedOut$]).pipe(
      map(([user, isLoggedOut]) => (isLoggedOut || !user?.id ? null : user)),
      distinctUntilChanged((previous, user) => previous?.id === user?.id),
      switchMap((user) => (user ? from(this.liveEvents()).pipe(switchMap((events) => events.listen(user))) : EMPTY)),
      map((event) => AppActions.serverSentEvent({ event })),
    ),
  );

  /**
   * Dispatches nothing. mergeMap lets the leaving of two rooms run side by side, where switchMap
   * would drop the first. A failure is caught inside it and ends only that one request.
   */
  readonly leaveVideoChatRoom$ = createEffect(
    () =>
      this.actions$.pipe(
        ofType(AppActions.groupVideoChatLeave),
        tap(() => void this.pwaService.releaseWakeLock()),
        mergeMap(({ roomId }) => this.runningCalls.leave(roomId).pipe(catchError(() => EMPTY))),
      ),
    { dispatch: false },
  );
}
