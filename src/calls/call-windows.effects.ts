import { ErrorHandler, inject, Service } from '@angular/core';
import { Actions, createEffect, ofType } from '@ngrx/effects';
import { mergeMap } from 'rxjs';
import { AppActions } from '../core/app-state/app.actions';
import { CallWindows } from './call-windows';
import { VideoCallsActions } from './video-calls.actions';

/**
 * Fetches the windows with the first call. Where they do not come, the member is told and the call is closed: nobody
 * could hold it or hang up. The next one asks for them again, as a deferred block never would.
 */
@Service()
export class CallWindowsEffects {
  private readonly actions$ = inject(Actions);
  private readonly errorHandler = inject(ErrorHandler);
  private readonly callWindows = inject(CallWindows);

  readonly fetch$ = createEffect(() =>
    this.actions$.pipe(
      ofType(
        VideoCallsActions.offerCall,
        VideoCallsActions.offerMeeting,
        VideoCallsActions.joinCall,
        AppActions.groupVideoChatJoin,
      ),
      mergeMap(async (action) => {
        try {
          await import('./call-windows.component');
          this.callWindows.areFetched.set(true);
          return [];
        } catch (error) {
          this.errorHandler.handleError(error);
          return 'roomId' in action
            ? [AppActions.groupVideoChatLeave({ roomId: action.roomId })]
            : [VideoCallsActions.closeCall()];
        }
      }),
      mergeMap((actions) => actions),
    ),
  );
}
