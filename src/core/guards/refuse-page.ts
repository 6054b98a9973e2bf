import { inject } from '@angular/core';
import { type GuardResult, Router } from '@angular/router';
import { ZnErrorsService } from '../feedback/zn-errors.service';
import { pathOf } from '../navigation/page-address';
import { LanguageService } from '../translations/language.service';

/** Where members sign in. They have no business there afterwards. */
const visitorsPages = ['/', '/login'];

/**
 * For guards: says that a page is not for this member, who stays on the page in view. Without one, or where it is for
 * visitors, the home page opens.
 */
export function injectPageRefusal(): () => GuardResult {
  const router = inject(Router);
  const znErrorsService = inject(ZnErrorsService);
  const languageService = inject(LanguageService);
  return () => {
    znErrorsService.notifyGenericError(languageService.translate('NoPermissionError'));
    const canStay = router.navigated && !visitorsPages.includes(pathOf(router.url));
    return canStay ? false : router.parseUrl('/redirectToRoot');
  };
}
