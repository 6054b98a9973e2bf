import { catchError, defaultIfEmpty, of, type OperatorFunction, pipe } from 'rxjs';

/** Goes on with something else when a request fails or ends without an answer. */
export function orElse<T, F>(fallback: F): OperatorFunction<T, T | F> {
  return pipe(
    catchError(() => of(fallback)),
    defaultIfEmpty(fallback),
  );
}
