import { inject, injectAsync, Service } from '@angular/core';
import { type CanActivate, type GuardResult, Router } from '@angular/router';
import { map, type Observable, of, take } from 'rxjs';
import { isNativeApp } from '../../core/device/native-app';
import { UsersService } from '../../core/member/users.service';
import { RedirectHomeService } from '../../core/navigation/redirect-home.service';
import { LandingPageService } from '../../core/navigation/landing-page.service';
import { OfferedTokenService } from '../../core/sign-in/offered-token.service';
import { ZnAuthService } from '../../core/sign-in/zn-auth.service';

/**
 * Members go on to their landing page. Visitors stay, and so do members who wait for approval, who read here how
 * things stand, and those whose landing page has just refused them.
 */
@Service()
export class LoggedOutHomeGuard implements CanActivate {
  private readonly router = inject(Router);
  private readonly znAuthService = inject(ZnAuthService);
  private readonly usersService = inject(UsersService);
  private readonly nativePushService = injectAsync(() =>
    import('../../core/device/native-push.service').then((m) => m.NativePushService),
  );
  private readonly landingPage = inject(LandingPageService);
  private readonly redirectHomeService = inject(RedirectHomeService);
  private readonly offeredTokenService = inject(OfferedTokenService);

  canActivate(): Observable<GuardResult> {
    return this.offeredTokenService.takeFromAddress(() => this.enter());
  }

  private enter(): Observable<GuardResult> {
    if (!this.znAuthService.isTokenExistAndNotExpired() || this.usersService.isCurrentUserNotApproved()) {
      return of(true);
    }
    if (isNativeApp()) {
      void this.nativePushService().then((service) => {
        service.initializeDevice();
        service.resetNotificationsStack();
      });
    }
    return this.landingPage.takeLandingPage().pipe(
      take(1),
      map((path) => this.redirectHomeService.isRefused(path) || this.router.parseUrl(path)),
    );
  }
}
