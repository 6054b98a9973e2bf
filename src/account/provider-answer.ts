import { DOCUMENT } from '@angular/common';
import { inject } from '@angular/core';
import { type ActivatedRouteSnapshot, Router } from '@angular/router';
import { isFramed } from '../core/browser/is-framed';

/**
 * What an outside provider has sent back in the address of a page. The router decodes the whole of it at once, after which
 * a "+" or "&" inside a value looks like those between them: the first address is therefore read from the browser. In a
 * frame it counts for nothing.
 */
export function providerAnswer({ fragment }: ActivatedRouteSnapshot): string {
  if (!fragment || isFramed()) {
    return '';
  }
  return inject(Router).navigated ? fragment : inject(DOCUMENT).location.hash;
}
