import { inject } from '@angular/core';
import type { CanActivateFn } from '@angular/router';
import { map } from 'rxjs';
import { orElse } from '../../core/helpers/or-else';
import type { FeatureSettings } from '../../core/settings/feature-settings';
import { SubscriptionService } from '../../core/settings/subscription.service';

/** Opens a report on platforms that have bought it. */
export const reportFeatureGuard =
  (feature: keyof FeatureSettings): CanActivateFn =>
  () =>
    inject(SubscriptionService)
      .getFeatureSettings()
      .pipe(
        map((settings) => Boolean(settings[feature])),
        orElse(false),
      );
