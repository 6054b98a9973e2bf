/*
 * Builds a route guard for a named feature: it reads the platform's feature settings and lets the
 * page open if that setting is truthy, otherwise it answers with the refusal.
 */
import { inject } from '@angular/core';
import type { CanActivateFn } from '@angular/router';
import { map } from 'rxjs';
import { injectOrStay } from '../../core/guards/or-stay';
import { injectPageRefusal } from '../../core/guards/refuse-page';
import type { FeatureSettings } from '../../core/settings/feature-settings';
import { SubscriptionService } from '../../core/settings/subscription.service';

/** Opens a report on platforms that have bought it. */
export const reportFeatureGuard =
  (feature: keyof FeatureSettings): CanActivateFn =>
  () => {
    // Fetched up front, because inject no longer works by the time the settings may arrive.
    const refuse = injectPageRefusal();
    return inject(SubscriptionService)
      .getFeatureSettings()
      .pipe(
        map((settings) => Boolean(settings[feature]) || refuse()),
        injectOrStay(),
      );
  };
