import { inject } from '@angular/core';
import { type GuardResult, RedirectCommand, Router } from '@angular/router';

/**
 * For guards whose request failed: the page in view stays. Without one an error page opens, under the address that was
 * asked for, so that a reload tries again.
 */
export function injectErrorPage(): () => GuardResult {
  const router = inject(Router);
  return () => !router.navigated && new RedirectCommand(router.parseUrl('/errors/500'), { skipLocationChange: true });
}
