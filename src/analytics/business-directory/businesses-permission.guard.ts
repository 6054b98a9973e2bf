import { inject } from '@angular/core';
import type { CanActivateFn } from '@angular/router';
import { ZnAuthService } from '../../core/sign-in/zn-auth.service';

/** Keeps the report from administrators who have nothing to do with businesses. */
export const businessesPermissionGuard: CanActivateFn = () =>
  inject(ZnAuthService).hasPermissionForAction('businesses');
