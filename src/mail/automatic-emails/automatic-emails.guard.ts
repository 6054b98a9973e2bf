import { inject } from '@angular/core';
import type { CanActivateFn } from '@angular/router';
import { map } from 'rxjs';
import { injectPageRefusal } from '../../core/guards/refuse-page';
import { SubscriptionService } from '../../core/settings/subscription.service';

/** Automatic e-mails are set up only where the platform has some. */
export const automaticEmailsGuard: CanActivateFn = () => {
  const refuse = injectPageRefusal();
  return inject(SubscriptionService)
    .getFeatureSettings()
    .pipe(map(({ isAutomaticEmailsEnabled }) => isAutomaticEmailsEnabled || refuse()));
};
