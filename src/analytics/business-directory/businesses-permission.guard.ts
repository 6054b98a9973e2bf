import { inject } from '@angular/core';
import { type CanActivateFn, Router } from '@angular/router';
import { RightsService } from '../../core/permissions/rights.service';

/** Keeps the report from administrators who have nothing to do with businesses. */
export const businessesPermissionGuard: CanActivateFn = () => {
  const router = inject(Router);
  return inject(RightsService).may('businesses') || (!router.navigated && router.parseUrl('/redirectToRoot'));
};
