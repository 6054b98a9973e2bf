import { inject } from '@angular/core';
import { RedirectCommand, Router } from '@angular/router';
import { catchError, defaultIfEmpty, map, of, type Observable } from 'rxjs';

/** For resolvers: without an answer the error page opens in place of the page. */
export function orErrorPage<T>(answer$: Observable<T | null>): Observable<T | RedirectCommand> {
  const errorPage = new RedirectCommand(inject(Router).parseUrl('/errors/500'));
  return answer$.pipe(
    map((answer) => answer ?? errorPage),
    defaultIfEmpty(errorPage),
    catchError(() => of(errorPage)),
  );
}
