import { DOCUMENT } from '@angular/common';
import { inject } from '@angular/core';
import { Router, type NavigationError } from '@angular/router';
import { ZnErrorsService } from '../../core/messages/zn-errors.service';

/** How the browsers say that a part of the client could not be fetched. */
const MISSING_CODE = /dynamically imported module|importing a module script/i;

/**
 * A new version takes the code of the old one away, so a page that was open meanwhile cannot load its other areas:
 * the client starts anew at the address that was asked for. The first page has no older version to blame.
 */
export function handleMissingCode({ error, url }: NavigationError): void {
  if (!MISSING_CODE.test(String(error))) {
    return;
  }
  if (inject(Router).navigated) {
    inject(DOCUMENT).location.assign(url);
  } else {
    inject(ZnErrorsService).notifyZnApiResponseWrapperError([500, undefined, undefined]);
  }
}
