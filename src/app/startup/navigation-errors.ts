import { DOCUMENT } from '@angular/common';
import { inject } from '@angular/core';
import { type NavigationError, RedirectCommand, Router } from '@angular/router';
import { ZnErrorsService } from '../../core/messages/zn-errors.service';

/** How the browsers say that a part of the client could not be fetched. */
const MISSING_CODE = /dynamically imported module|importing a module script/i;

/**
 * A new version takes the code of the old one away, so a page that was open meanwhile cannot load its other areas:
 * the client starts anew at the address that was asked for. The first page has no older version to blame.
 * When it fails for another reason there is no page to stay on, so an error page takes its place. The address stays,
 * for another try.
 */
export function handleNavigationError({ error, url }: NavigationError): RedirectCommand | void {
  const router = inject(Router);
  if (MISSING_CODE.test(String(error))) {
    if (router.navigated) {
      inject(DOCUMENT).location.assign(url);
    } else {
      inject(ZnErrorsService).notifyZnApiResponseWrapperError([500, undefined, undefined]);
    }
  } else if (!router.navigated) {
    return new RedirectCommand(router.parseUrl('/errors/500'), { skipLocationChange: true });
  }
}
