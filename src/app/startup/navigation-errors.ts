import { inject } from '@angular/core';
import { type NavigationError, RedirectCommand, Router } from '@angular/router';
import { ZnErrorsService } from '../../core/feedback/zn-errors.service';
import type { ApiErrorBody } from '../../core/gateway/api-response';
import { injectStay } from '../../core/guards/stay';
import { isMissingCode, MissingCodeService } from './missing-code.service';

const ERROR_PAGE = '/errors/500';

/**
 * When the code of the next page is gone, the client starts anew there. When the first page fails there is none to stay
 * on, so an error page takes its place, under the same address for another try.
 */
export function handleNavigationError({ error, url }: NavigationError): RedirectCommand | void {
  const router = inject(Router);
  if (router.navigated) {
    if (isMissingCode(error)) {
      inject(MissingCodeService).openAnew(url);
    } else {
      injectStay()(error as ApiErrorBody);
    }
  } else if (url === ERROR_PAGE) {
    inject(ZnErrorsService).notifyZnApiResponseWrapperError([500, undefined, undefined]);
  } else {
    return new RedirectCommand(router.parseUrl(ERROR_PAGE), { skipLocationChange: true });
  }
}
