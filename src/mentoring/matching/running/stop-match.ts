/*
 * Builds a function whose Observable asks nothing until it is subscribed to, then sends the cancel
 * request only after approval; a refusal yields false. The dependencies are taken up front, so the
 * factory needs an injection context and the returned function does not.
 */
import { inject } from '@angular/core';
import { map, type Observable, of, switchMap } from 'rxjs';
import { injectAsk } from '../../../shared/dialogs/ready-made/ask';
import { injectProgramLog } from '../matching-place';
import { MatchingService } from '../matching.service';

/** Asks whether the match in the background is to end, and ends it. Answers with true once it has. */
export function injectStopMatch(): (programId: string) => Observable<boolean> {
  const matchingService = inject(MatchingService);
  const ask = injectAsk();
  const log = injectProgramLog();
  return (programId) =>
    of(null).pipe(
      switchMap(() =>
        ask({
          dialogContentKey: 'autoMatch_StopAutoMatchProcessWarning',
          approveButtonTextKey: 'autoMatch_Stop',
          isWarning: true,
        }),
      ),
      switchMap((isApproved) => {
        if (!isApproved) {
          return of(false);
        }
        // Logged before the request goes out, so a cancellation that fails is logged too.
        log('mentoring_auto_match_cancel');
        return matchingService.cancelAutoMatchProcess(programId).pipe(map(() => true));
      }),
    );
}
