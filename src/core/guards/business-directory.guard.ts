import { inject, Service } from '@angular/core';
import { type ActivatedRouteSnapshot, type CanActivate, type GuardResult, Router } from '@angular/router';
import { map, take, type Observable } from 'rxjs';
import { SubscriptionService } from '../settings/subscription.service';

/** Opens the business pages only on platforms that have them. */
@Service()
export class BusinessDirectoryGuard implements CanActivate {
  private readonly router = inject(Router);
  private readonly subscriptionService = inject(SubscriptionService);

  canActivate({ data }: ActivatedRouteSnapshot): Observable<GuardResult> {
    return this.subscriptionService.getFeatureSettings().pipe(
      take(1),
      map(({ isBusinessDirectoryEnabled }) => {
        if (data['feature'] !== 'businessDirectory') {
          return false;
        }
        return isBusinessDirectoryEnabled || this.router.createUrlTree([data['redirectUrl']]);
      }),
    );
  }
}
