import { inject, Service } from '@angular/core';
import { type ActivatedRouteSnapshot, type CanActivate, type GuardResult, Router } from '@angular/router';
import { injectPageRefusal } from '../core/guards/refuse-page';
import { UsersService } from '../core/member/users.service';

/** The member whose settings the address names; no number when it names nobody. */
export const settingsUserId = ({ paramMap }: ActivatedRouteSnapshot): number =>
  Number.parseInt(paramMap.get('id') ?? '', 10);

/** Members open their own settings, administrators everybody's. */
@Service()
export class SettingsAccessGuard implements CanActivate {
  private readonly currentUser = inject(UsersService).currentUser;
  private readonly refusePage = injectPageRefusal();

  canActivate(route: ActivatedRouteSnapshot): GuardResult {
    const user = this.currentUser();
    return user?.isSchoolAdmin || user?.id === settingsUserId(route) || this.refusePage();
  }
}

/** How somebody signs in is nobody else's business, not even an administrator's. */
@Service()
export class AccountTabGuard implements CanActivate {
  private readonly currentUser = inject(UsersService).currentUser;
  private readonly router = inject(Router);

  canActivate(route: ActivatedRouteSnapshot): GuardResult {
    return (
      settingsUserId(route) === this.currentUser()?.id ||
      this.router.createUrlTree(['/settings', route.paramMap.get('id'), 'notifications'])
    );
  }
}
