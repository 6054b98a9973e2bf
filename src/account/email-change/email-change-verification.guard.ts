import { inject } from '@angular/core';
import { type CanActivateFn, Router } from '@angular/router';
import { ZnErrorsService } from '../../core/messages/zn-errors.service';
import { LanguageService } from '../../core/translations/language.service';

/** The link of the mail names the member and carries a code; without them there is nothing to confirm. */
export const emailChangeVerificationGuard: CanActivateFn = ({ paramMap, queryParamMap }) => {
  const userId = parseInt(paramMap.get('userId') ?? '', 10);
  if (!Number.isNaN(userId) && queryParamMap.get('code')) {
    return true;
  }
  inject(ZnErrorsService).notifyGenericError(inject(LanguageService).translate('NoPermissionError'));
  return inject(Router).parseUrl('/redirectToRoot');
};
