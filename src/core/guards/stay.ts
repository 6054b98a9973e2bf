import { inject } from '@angular/core';
import { type GuardResult, RedirectCommand, Router } from '@angular/router';

/**
 * For guards whose request failed: the page in view stays. Where there is none, an error page opens under the address that
 * was asked for, so that a reload tries again.
 */
export function injectStay(): () => GuardResult {
  const router = inject(Router);
  return () => !router.navigated && new RedirectCommand(router.parseUrl('/errors/500'), { skipLocationChange: true });
}
