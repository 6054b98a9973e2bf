import { inject, Service } from '@angular/core';
import {
  type ActivatedRouteSnapshot,
  type CanActivate,
  type GuardResult,
  Router,
  type RouterStateSnapshot,
} from '@angular/router';
import { defaultIfEmpty, map, of, switchMap, take, type Observable } from 'rxjs';
import { ZendeskService } from '../help-desk/zendesk.service';
import { pathOf } from '../navigation/page-address';
import { RedirectHomeService } from '../navigation/redirect-home.service';
import { ZnAuthService } from '../sign-in/zn-auth.service';
import { LocalStorageKey } from '../storage/local-storage-key';
import { ZnLocalStorageService } from '../storage/zn-local-storage.service';

/** Areas whose permission is not named like their address. */
const permissionNames: Record<string, string> = { 'photos-albums': 'album', 'business-hub': 'businesses' };

/** Keeps members out of the areas that the platform does not open to them. */
@Service()
export class PermissionsGuard implements CanActivate {
  private readonly router = inject(Router);
  private readonly znAuthService = inject(ZnAuthService);
  private readonly znLocalStorageService = inject(ZnLocalStorageService);
  private readonly zendeskService = inject(ZendeskService);
  private readonly redirectHomeService = inject(RedirectHomeService);

  canActivate(route: ActivatedRouteSnapshot, state: RouterStateSnapshot): Observable<GuardResult> {
    const token = this.znAuthService.isTokenExistAndNotExpired();
    this.zendeskService.setUserLoggedInStatus(Boolean(token));
    if (!token) {
      // Whoever was here when the sign-in ran out comes back after the next one.
      this.znLocalStorageService.set(LocalStorageKey.lastRequestedPath, pathOf(state.url));
      this.znAuthService.endSession();
      return of(this.router.parseUrl('/redirectToRoot'));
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
