import { DOCUMENT } from '@angular/common';
import { inject } from '@angular/core';
import { type NavigationError, RedirectCommand, Router } from '@angular/router';
import { ZnErrorsService } from '../../core/messages/zn-errors.service';

/** How the browsers say that a part of the client could not be fetched. */
const MISSING_CODE = /dynamically imported module|importing a module script/i;

const ERROR_PAGE = '/errors/500';

/**
 * A new version takes the code of the old one away, so a page that was open meanwhile cannot load its other areas:
 * the client starts anew at the address that was asked for. When the first page fails there is none to stay on, so an
 * error page takes its place, under the same address for another try.
 */
export function handleNavigationError({ error, url }: NavigationError): RedirectCommand | void {
  const router = inject(Router);
  if (router.navigated) {
    if (MISSING_CODE.test(String(error))) {
      inject(DOCUMENT).location.assign(url);
    }
  } else if (url === ERROR_PAGE) {
    inject(ZnErrorsService).notifyZnApiResponseWrapperError([500, undefined, undefined]);
  } else {
    return new RedirectCommand(router.parseUrl(ERROR_PAGE), { skipLocationChange: true });
  }
}
