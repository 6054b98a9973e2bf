import { inject } from '@angular/core';
import { type GuardResult, RedirectCommand, Router } from '@angular/router';
import { ZnErrorsService } from '../feedback/zn-errors.service';
import type { ApiErrorBody } from '../gateway/api-response';
import { ZnApiService } from '../gateway/zn-api.service';

/**
 * For guards whose request failed: the page in view stays, and the member hears of it. Where there is none, an error page
 * opens under the address that was asked for, so that a reload tries again.
 */
export function injectStay(): (failure?: ApiErrorBody) => GuardResult {
  const router = inject(Router);
  const gateway = inject(ZnApiService);
  const errors = inject(ZnErrorsService);
  return (failure) => {
    if (!router.navigated) {
      return new RedirectCommand(router.parseUrl('/errors/500'), { skipLocationChange: true });
    }
    if (failure && gateway.isOwnTrouble(failure)) {
      errors.notifyZnResponseError([]);
    }
    return false;
  };
}
