import { inject } from '@angular/core';
import { RedirectCommand, Router } from '@angular/router';
import { catchError, defaultIfEmpty, map, of, type Observable } from 'rxjs';
import type { ApiErrorBody } from '../gateway/api-response';

/** For resolvers: an error page opens in place of a page whose data did not come, or that does not exist any more. */
export function orErrorPage<T>(answer$: Observable<T | null>): Observable<T | RedirectCommand> {
  const router = inject(Router);
  const errorPage = new RedirectCommand(router.parseUrl('/errors/500'));
  const notFound = new RedirectCommand(router.parseUrl('/errors/404'));
  return answer$.pipe(
    map((answer) => answer ?? errorPage),
    defaultIfEmpty(errorPage),
    catchError((failure: ApiErrorBody) => of(failure.httpStatusCode === 404 ? notFound : errorPage)),
  );
}
