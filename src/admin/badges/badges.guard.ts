import { inject } from '@angular/core';
import type { CanActivateFn } from '@angular/router';
import { map } from 'rxjs';
import { MobileService } from '../../core/device/mobile.service';
import { injectPageRefusal } from '../../core/guards/refuse-page';
import { SubscriptionService } from '../../core/settings/subscription.service';

/** Badges are made on wide screens, and only where the platform has them. */
export const badgesGuard: CanActivateFn = () => {
  const refuse = injectPageRefusal();
  const isMobile = inject(MobileService).isMobileModeOn();
  return inject(SubscriptionService)
    .getFeatureSettings()
    .pipe(map(({ isBadgesEnabled }) => (isBadgesEnabled && !isMobile) || refuse()));
};
