import { inject } from '@angular/core';
import { type Observable, tap } from 'rxjs';
import { ZnErrorsService } from './zn-errors.service';

/**
 * Some calls answer with false, 0 or nothing when nothing was changed. The member hears of it as of any other failure.
 * Where an empty answer is the usual one, only false refuses.
 */
export function injectFalseIsFailure(
  isRefusal = (answer: unknown) => !answer,
): <T>(answer$: Observable<T>) => Observable<T> {
  const errors = inject(ZnErrorsService);
  return (answer$) =>
    answer$.pipe(
      tap((answer) => {
        if (isRefusal(answer)) {
          errors.notifyZnResponseError([]);
          throw new Error('Nothing was changed.');
        }
      }),
    );
}
