import {
  APP_BASE_HREF,
  BrowserPlatformLocation,
  Location,
  LocationStrategy,
  PathLocationStrategy,
  PlatformLocation,
} from '@angular/common';
import { TestBed } from '@angular/core/testing';
import { provideRouter, Router } from '@angular/router';
import { firstValueFrom, of } from 'rxjs';
import { NativePushService } from '../../core/device/native-push.service';
import { UsersService } from '../../core/member/users.service';
import { RedirectHomeService } from '../../core/navigation/redirect-home.service';
import { LandingPageService } from '../../core/navigation/landing-page.service';
import { ProviderVisitService } from '../../core/sign-in/provider-visit.service';
import { ZnAuthService } from '../../core/sign-in/zn-auth.service';
import { LocalStorageKey } from '../../core/storage/local-storage-key';
import { provideTestGateway } from '../../testing/gateway';
import { LoggedOutHomeGuard } from './logged-out-home.guard';

describe('LoggedOutHomeGuard', () => {
  it.each([
    ['lets a visitor stay', false, false, false, true],
    ['sends a member on', true, false, false, '/events?page=2'],
    ['lets a member stay who waits for approval', true, true, false, true],
    ['lets a member stay whose landing page was just refused', true, false, true, true],
  ])('%s', async (_, hasToken, isCurrentUserNotApproved, isRefused, expected) => {
    TestBed.configureTestingModule({
      providers: [
        provideTestGateway(),
        provideRouter([]),
        { provide: ZnAuthService, useValue: { isTokenExistAndNotExpired: () => hasToken } },
        { provide: NativePushService, useValue: {} },
        { provide: UsersService, useValue: { isCurrentUserNotApproved: () => isCurrentUserNotApproved } },
        { provide: LandingPageService, useValue: { takeLandingPage: () => of('/events?page=2') } },
        { provide: RedirectHomeService, useValue: { isRefused: () => isRefused } },
      ],
    });
    const result = await firstValueFrom(TestBed.inject(LoggedOutHomeGuard).canActivate());
    expect(result === true || TestBed.inject(Router).serializeUrl(result as never)).toBe(expected);
  });

  it('takes the token that an outside sign-in leaves behind a query', async () => {
    history.replaceState(null, '', '/?utm_source=letter#expires=2999-01-01&access_token=new');
    TestBed.configureTestingModule({
      providers: [
        provideTestGateway(),
        provideRouter([]),
        Location,
        { provide: LocationStrategy, useClass: PathLocationStrategy },
        { provide: PlatformLocation, useClass: BrowserPlatformLocation },
        { provide: APP_BASE_HREF, useValue: '/' },
        { provide: LandingPageService, useValue: { takeLandingPage: () => of('/feed') } },
      ],
    });
    TestBed.inject(ProviderVisitService).begin();
    const result = await firstValueFrom(TestBed.inject(LoggedOutHomeGuard).canActivate());
    expect(TestBed.inject(Router).serializeUrl(result as never)).toBe('/feed');
    expect(localStorage.getItem(LocalStorageKey.authToken)).toBe('bearer new');
    expect(location.hash).toBe('');
  });
});
