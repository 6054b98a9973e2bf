import { catchError, type MonoTypeOperatorFunction, throwError } from 'rxjs';
import type { ApiResponseContent } from '../../core/gateway/api-response';

/** Registration goes on when the back end answers a step with `false`; the gateway has told the newcomer. */
export const evenIfRefused = <T>(): MonoTypeOperatorFunction<T | null> =>
  catchError((failure: Partial<ApiResponseContent<unknown>>) =>
    failure.isSuccess !== false && failure.data === false ? [null] : throwError(() => failure),
  );
