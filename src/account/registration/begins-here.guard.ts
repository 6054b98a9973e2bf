import { DOCUMENT } from '@angular/common';
import { inject } from '@angular/core';
import { type CanActivateFn, Router } from '@angular/router';
import { WelcomeService } from '../../core/registration/welcome.service';
import { ProviderVisitService } from '../../core/sign-in/provider-visit.service';
import { ZnAuthService } from '../../core/sign-in/zn-auth.service';
import { providerAnswer } from '../provider-answer';
import { readRegistrationEntry } from './basic-profile/read-registration-entry';

/**
 * Somebody else's link could tie a newcomer's account to that person's login. A registration with an outside provider that
 * did not begin in this tab therefore begins anew, with the choice of the home page.
 */
export const beginsHere: CanActivateFn = (route) => {
  const { accessToken, providerKey } = readRegistrationEntry(route.paramMap, providerAnswer(route));
  if (!(accessToken || providerKey) || inject(ProviderVisitService).end()) {
    return true;
  }
  if (!inject(ZnAuthService).isTokenExistAndNotExpired()) {
    inject(WelcomeService).setShowGetStarted(inject(DOCUMENT).body);
  }
  return inject(Router).parseUrl('/');
};
