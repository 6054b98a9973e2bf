import { inject } from '@angular/core';
import { type GuardResult, Router } from '@angular/router';
import { ZnErrorsService } from '../feedback/zn-errors.service';
import { LanguageService } from '../translations/language.service';

/** For guards: says that a page is not for this member, who stays on the page in view. Without one the home page opens. */
export function injectPageRefusal(): () => GuardResult {
  const router = inject(Router);
  const znErrorsService = inject(ZnErrorsService);
  const languageService = inject(LanguageService);
  return () => {
    znErrorsService.notifyGenericError(languageService.translate('NoPermissionError'));
    return router.navigated ? false : router.parseUrl('/redirectToRoot');
  };
}
