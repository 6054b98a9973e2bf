import { inject } from '@angular/core';
import { type CanActivateFn, Router } from '@angular/router';
import { ZnAuthService } from '../../core/sign-in/zn-auth.service';

/** Keeps the report from administrators who have nothing to do with businesses. */
export const businessesPermissionGuard: CanActivateFn = () => {
  const router = inject(Router);
  return (
    inject(ZnAuthService).hasPermissionForAction('businesses') ||
    (!router.navigated && router.parseUrl('/redirectToRoot'))
  );
};
