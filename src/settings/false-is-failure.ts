import { inject } from '@angular/core';
import { type Observable, tap } from 'rxjs';
import { ZnErrorsService } from '../core/feedback/zn-errors.service';

/** Some calls answer with false when nothing was changed. The member hears of it as of any other failure. */
export function injectFalseIsFailure(): <T>(answer$: Observable<T>) => Observable<T> {
  const errors = inject(ZnErrorsService);
  return (answer$) =>
    answer$.pipe(
      tap((answer) => {
        if (!answer) {
          errors.notifyZnResponseError([]);
          throw new Error('Nothing was changed.');
        }
      }),
    );
}
