import { inject, Service } from '@angular/core';
import {
  type ActivatedRouteSnapshot,
  type CanActivate,
  type GuardResult,
  type RouterStateSnapshot,
} from '@angular/router';
import { defaultIfEmpty, map, of, switchMap, take, type Observable } from 'rxjs';
import { failureIsTold } from '../feedback/failure-is-told';
import { ZendeskService } from '../help-desk/zendesk.service';
import { RedirectHomeService } from '../navigation/redirect-home.service';
import { ZnAuthService } from '../sign-in/zn-auth.service';

/** Areas whose permission is not named like their address. */
const permissionNames: Record<string, string> = { 'photos-albums': 'album', 'business-hub': 'businesses' };

/** Keeps members out of the areas that the platform does not open to them. */
@Service()
export class PermissionsGuard implements CanActivate {
  private readonly znAuthService = inject(ZnAuthService);
  private readonly zendeskService = inject(ZendeskService);
  private readonly redirectHomeService = inject(RedirectHomeService);

  canActivate(route: ActivatedRouteSnapshot, state: RouterStateSnapshot): Observable<GuardResult> {
    const token = this.znAuthService.isTokenExistAndNotExpired();
    this.zendeskService.setUserLoggedInStatus(Boolean(token));
    if (!token) {
      this.znAuthService.endSession(state.url).subscribe({ error: failureIsTold });
      return of(false);
    }
    const name = permissionOf(route);
    return this.isRestricted(permissionNames[name] ?? name).pipe(
      switchMap((isRestricted) => (isRestricted ? this.redirectHomeService.homeOf(state.url) : of(true))),
    );
  }

  private isRestricted(name: string): Observable<boolean> {
    const permissions$: Observable<unknown> = this.znAuthService.restrictedPermissionsDict
      ? of(null)
      : this.znAuthService.getPermissions();
    return permissions$.pipe(
      take(1),
      defaultIfEmpty(null),
      map(() => !this.znAuthService.hasPermissionForAction(name.toLowerCase())),
    );
  }
}

function permissionOf(route: ActivatedRouteSnapshot): string {
  return (route.firstChild?.routeConfig?.data?.['routeForPermissions'] as string) ?? route.routeConfig?.path ?? '';
}
