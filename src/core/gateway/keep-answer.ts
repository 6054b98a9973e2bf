import { catchError, EMPTY, EmptyError, pipe, ReplaySubject, share, throwError, throwIfEmpty } from 'rxjs';
import type { MonoTypeOperatorFunction } from 'rxjs';

/** One request for everybody who asks: its answer is kept, a failure or a call that ended without an answer is not. */
export function keepAnswer<T>(): MonoTypeOperatorFunction<T> {
  return pipe(
    throwIfEmpty<T>(),
    share({ connector: () => new ReplaySubject<T>(1), resetOnComplete: false, resetOnRefCountZero: false }),
    catchError((error: unknown) => (error instanceof EmptyError ? EMPTY : throwError(() => error))),
  );
}
