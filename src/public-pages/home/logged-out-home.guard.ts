import { inject } from '@angular/core';
import { type CanActivateFn, Router } from '@angular/router';
import { map, take } from 'rxjs';
import { isNativeApp } from '../../core/device/native-app';
import { NativePushService } from '../../core/device/native-push.service';
import { UsersService } from '../../core/member/users.service';
import { RedirectHomeService } from '../../core/navigation/redirect-home.service';
import { ReloadService } from '../../core/navigation/reload.service';
import { ZnAuthService } from '../../core/sign-in/zn-auth.service';

/**
 * Members go on to their landing page. Visitors stay, and so do members who wait for approval, who read here how
 * things stand, and those whose landing page has just refused them.
 */
export const loggedOutHomeGuard: CanActivateFn = () => {
  const router = inject(Router);
  const redirectHomeService = inject(RedirectHomeService);
  if (!inject(ZnAuthService).isTokenExistAndNotExpired() || inject(UsersService).isCurrentUserNotApproved()) {
    return true;
  }
  if (isNativeApp()) {
    const nativePushService = inject(NativePushService);
    nativePushService.initializeDevice();
    nativePushService.resetNotificationsStack();
  }
  return inject(ReloadService)
    .takeLandingPage()
    .pipe(
      take(1),
      map((path) => redirectHomeService.isRefused(path) || router.parseUrl(path)),
    );
};
