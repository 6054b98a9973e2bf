import { inject } from '@angular/core';
import type { CanActivateFn } from '@angular/router';
import { map } from 'rxjs';
import { MobileService } from '../../core/device/mobile.service';
import { injectPageRefusal } from '../../core/guards/refuse-page';
import { SubscriptionService } from '../../core/settings/subscription.service';

/** Automatic e-mails are set up on wide screens, and only where the platform has some. */
export const automaticEmailsGuard: CanActivateFn = () => {
  const refuse = injectPageRefusal();
  const isMobile = inject(MobileService).isMobileModeOn();
  return inject(SubscriptionService)
    .getFeatureSettings()
    .pipe(map(({ isAutomaticEmailsEnabled }) => (isAutomaticEmailsEnabled && !isMobile) || refuse()));
};
