import { inject } from '@angular/core';
import { type GuardResult, Router } from '@angular/router';
import { catchError, defaultIfEmpty, type MonoTypeOperatorFunction, of, pipe } from 'rxjs';
import type { ApiErrorBody } from '../gateway/api-response';
import { injectStay } from './stay';

/** For guards that ask the back end for one thing: what it does not know has no page. Any other failure changes nothing. */
export function injectOrStay(): MonoTypeOperatorFunction<GuardResult> {
  const notFound = inject(Router).parseUrl('/errors/404');
  const stay = injectStay();
  return pipe(
    defaultIfEmpty<GuardResult, GuardResult>(notFound),
    catchError((failure: ApiErrorBody) => of(failure.httpStatusCode === 404 ? notFound : stay(failure))),
  );
}
