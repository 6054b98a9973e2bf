import { inject } from '@angular/core';
import { RedirectCommand, Router } from '@angular/router';

/** For guards whose request failed: an error page, under the address that was asked for, so that a reload tries again. */
export function injectErrorPage(): () => RedirectCommand {
  const router = inject(Router);
  return () => new RedirectCommand(router.parseUrl('/errors/500'), { skipLocationChange: true });
}
