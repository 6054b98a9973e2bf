import { inject } from '@angular/core';
import type { CanActivateFn } from '@angular/router';
import { map } from 'rxjs';
import { injectPageRefusal } from '../../core/guards/refuse-page';
import { SubscriptionService } from '../../core/settings/subscription.service';

/** Badges are made only where the platform has them. */
export const badgesGuard: CanActivateFn = () => {
  const refuse = injectPageRefusal();
  return inject(SubscriptionService)
    .getFeatureSettings()
    .pipe(map(({ isBadgesEnabled }) => isBadgesEnabled || refuse()));
};
