import { inject, Service } from '@angular/core';
import { type ActivatedRouteSnapshot, type CanActivate, type GuardResult, Router } from '@angular/router';
import { ZnErrorsService } from '../../core/feedback/zn-errors.service';
import { LanguageService } from '../../core/translations/language.service';

/** The link of the mail names the member and carries a code; without them there is nothing to confirm. */
@Service()
export class EmailChangeVerificationGuard implements CanActivate {
  private readonly router = inject(Router);
  private readonly znErrorsService = inject(ZnErrorsService);
  private readonly languageService = inject(LanguageService);

  canActivate({ paramMap, queryParamMap }: ActivatedRouteSnapshot): GuardResult {
    const userId = parseInt(paramMap.get('userId') ?? '', 10);
    if (!Number.isNaN(userId) && queryParamMap.get('code')) {
      return true;
    }
    this.znErrorsService.notifyGenericError(this.languageService.translate('NoPermissionError'));
    return this.router.parseUrl('/redirectToRoot');
  }
}
