import { HttpHeaders } from '@angular/common/http';
import { inject, injectAsync, Service, signal } from '@angular/core';
import { Router } from '@angular/router';
import {
  AsyncSubject,
  BehaviorSubject,
  defer,
  filter,
  finalize,
  Subject,
  switchMap,
  takeUntil,
  tap,
  timer,
  type Observable,
} from 'rxjs';
import { isNativeApp } from '../device/native-app';
import { AuthErrorType, type NativeAuthError } from '../device/native-auth-error';
import { failureIsTold } from '../feedback/failure-is-told';
import type { ApiResponseContent } from '../gateway/api-response';
import { falseIsAnAnswer } from '../gateway/request-options';
import type { TokenErrorBody, TokenResponse } from '../gateway/token-response';
import { ZnApiService } from '../gateway/zn-api.service';
import { MemberScope } from '../member/member-scope';
import { UsersService } from '../member/users.service';
import { pathOf } from '../navigation/page-address';
import { LandingPageService } from '../navigation/landing-page.service';
import { ReloadService } from '../navigation/reload.service';
import { UnsavedChangesService } from '../navigation/unsaved-changes.service';
import type { Permission } from '../permissions/permission';
import { LocalStorageKey } from '../storage/local-storage-key';
import { ZnLocalStorageService } from '../storage/zn-local-storage.service';
import { EventLogService } from '../usage-events/event-log.service';
import type { ExternalLoginLink, ExternalLoginProvider } from './external-login-provider';
import { LoginProvidersService } from './login-providers.service';
import { ProviderVisitService } from './provider-visit.service';
import { RunningCalls } from './running-calls.service';

/** How long signing out of the phone app waits for providers and back end, in milliseconds. */
const SIGN_OUT_PATIENCE = 3000;

/** Signs members in and out, and knows what the signed-in member may do. */
@Service()
export class ZnAuthService {
  private readonly znApiService = inject(ZnApiService);
  private readonly znLocalStorageService = inject(ZnLocalStorageService);
  private readonly usersService = inject(UsersService);
  private readonly memberScope = inject(MemberScope);
  private readonly eventLogService = inject(EventLogService);
  private readonly landingPage = inject(LandingPageService);
  private readonly reloadService = inject(ReloadService);
  private readonly unsavedChanges = inject(UnsavedChangesService);
  private readonly runningCalls = inject(RunningCalls);
  /** Only the phone app fetches it. */
  private readonly nativeAuthService = injectAsync(() =>
    import('../device/zn-native-auth.service').then((m) => m.ZnNativeAuthService),
  );
  private readonly nativePushService = injectAsync(() =>
    import('../device/native-push.service').then((m) => m.NativePushService),
  );
  private readonly loginProviders = inject(LoginProvidersService);
  private readonly providerVisit = inject(ProviderVisitService);
  private readonly router = inject(Router);
  private readonly loggedOut = new BehaviorSubject(false);

  /** Where the back end returns to after an outside sign-in. */
  readonly redirectUrl = this.loginProviders.redirectUrl;
  readonly loggedOut$ = this.loggedOut.asObservable();
  /** Opens or closes the header's sign-in popover. */
  readonly toggleLoginPopoverEmitter = new Subject<boolean>();

  providers: ExternalLoginProvider[] = [];
  private readonly restrictedPermissions = signal<string[] | undefined>(undefined);

  constructor() {
    this.memberScope.ended$.subscribe(() => (this.restrictedPermissionsDict = undefined));
  }

  /** Lower-case names of what the member may not do; unset until the permissions are loaded. Menus follow it. */
  get restrictedPermissionsDict(): string[] | undefined {
    return this.restrictedPermissions();
  }

  set restrictedPermissionsDict(names: string[] | undefined) {
    this.restrictedPermissions.set(names);
  }

  loginLocalUser(email: string, password: string, onlyAdminAllowed = false): Observable<TokenResponse> {
    return this.znApiService.token(email, password, onlyAdminAllowed).pipe(
      tap((token) => {
        this.usersService.currentUser.set(null);
        this.znLocalStorageService.setToken(token.access_token, token['.expires']);
        this.memberScope.end();
        this.startSession();
      }),
    );
  }

  /** The page on show asks first where something would be lost. Who then stays on it stays signed in. */
  logout(): Observable<unknown> {
    return this.unsavedChanges.mayLeave('/').pipe(
      filter(Boolean),
      tap(() => this.znLocalStorageService.remove(LocalStorageKey.sessionExpired)),
      switchMap(() => this.leave(() => this.reloadService.leaveNothing())),
    );
  }

  /**
   * The platform has ended the session, or the sign-in ran out. Nobody is asked, since nothing can be saved any more. The
   * member is told, and comes back to the address after signing in again.
   */
  endSession(address: string): Observable<unknown> {
    const wasSignedIn = this.znLocalStorageService.ownToken !== null;
    this.znLocalStorageService.set(LocalStorageKey.lastRequestedPath, pathOf(address));
    // Visitors, who are refused a page too, have no session that could run out.
    if (this.znLocalStorageService.get(LocalStorageKey.authToken)) {
      this.znLocalStorageService.set(LocalStorageKey.sessionExpired, 'true');
    }
    return this.leave(() => void this.reloadService.moveToOrigin(wasSignedIn ? '/?error=sessionended' : '/'));
  }

  /** For whoever signs in and still waits, or was refused. The home page tells them: the client must not start anew. */
  turnAway(): Observable<unknown> {
    return this.leave(() => void this.router.navigateByUrl('/'));
  }

  isLoggedOut(): boolean {
    return this.znLocalStorageService.get(LocalStorageKey.userSignedOut) === 'true';
  }

  signoutUser(): void {
    this.znLocalStorageService.set(LocalStorageKey.userSignedOut, 'true');
  }

  removeAuthTokens(): void {
    this.znLocalStorageService.removeToken();
    this.signoutUser();
    this.memberScope.end();
  }

  /** The stored token while it is valid; a token without an expiry does not expire. */
  isTokenExistAndNotExpired(): string | false {
    const token = this.znLocalStorageService.get(LocalStorageKey.authToken);
    const expires = this.znLocalStorageService.get(LocalStorageKey.authTokenExpires);
    if (!token) {
      return false;
    }
    const expiry = expires ? Math.floor(Date.parse(expires) / 1000) * 1000 : Infinity;
    return expiry > Date.now() && token;
  }

  externalLogin(
    providerName: string,
    syncUserId?: number,
    targetMemberId?: number,
    onlyAdminAllowed = false,
    sync = false,
  ): void {
    const isOffered = sync
      ? this.loginProviders.isProviderAvailableWithSyncProviders(providerName)
      : this.loginProviders.isProviderAvailable(providerName);
    if (!onlyAdminAllowed && !isOffered) {
      return;
    }
    if (isNativeApp()) {
      this.nativeLogin(providerName.toLowerCase(), syncUserId);
      return;
    }
    this.eventLogService.log('userend', 'landing_signin_type_click', { type: providerName.toLowerCase() }, true);
    this.loginProviders.getLoginStart(onlyAdminAllowed, sync).subscribe({
      next: (list) => {
        if (!onlyAdminAllowed) {
          this.providers = list;
        }
        this.loginUser(providerName, syncUserId, targetMemberId, list);
      },
      error: failureIsTold,
    });
  }

  /** Leaves for the provider; the back end returns to this page's origin with the token. */
  loginUser(providerName: string, syncUserId?: number, targetMemberId?: number, list = this.providers): void {
    const provider = list.find(({ name }) => name.toLowerCase() === providerName.toLowerCase());
    if (!provider) {
      return;
    }
    const address = pathOf(this.router.url) === '/' ? '' : this.router.url.slice(1);
    const returnPath = targetMemberId ? `invite-message/${targetMemberId}` : address;
    this.providerVisit.begin();
    this.znApiService.redirectToApi(
      `${provider.url}&state=${provider.state}&isSignedOut=true&code=` +
        (syncUserId ? `&syncUserId=${syncUserId}` : '') +
        (returnPath ? `&urnToRedirect=${encodeURIComponent(returnPath)}` : ''),
      true,
    );
  }

  getAvailableLoginProviders(): Observable<ExternalLoginProvider[]> {
    return this.loginProviders.getAvailableLoginProviders();
  }

  getAvailableLoginProvidersWithSyncProviders(): Observable<ExternalLoginProvider[]> {
    return this.loginProviders.getAvailableLoginProvidersWithSyncProviders();
  }

  resetLoginProviders(): void {
    this.loginProviders.resetLoginProviders();
  }

  getDisabledLoginProviders(): Observable<string> {
    return this.loginProviders.getDisabledLoginProviders();
  }

  getSSOButtonCaption(): Observable<string> {
    return this.loginProviders.getSSOButtonCaption();
  }

  isProviderAvailable(name: string): boolean {
    return this.loginProviders.isProviderAvailable(name);
  }

  /** Answers a token for the account. Nothing, not even a stream, when the platform does not offer the provider. */
  addLogin(link: ExternalLoginLink): Observable<string> | undefined {
    if (!this.isProviderAvailable(link.loginProvider)) {
      return undefined;
    }
    return this.znApiService
      .account_post<Partial<TokenResponse> | null>('/Account/AddExternalLogin', link)
      .pipe(switchMap((answer) => (answer?.access_token ? [answer.access_token] : [])));
  }

  /** Whether the back end did it; if not, why. */
  removeExternalLogin(loginProvider: string): Observable<ApiResponseContent<unknown> | null> {
    return this.znApiService.account_post('/Account/RemoveLogin', { loginProvider });
  }

  getPermissions(): Observable<Permission[]> {
    return this.znApiService
      .get<Permission[]>('/Account/Permissions')
      .pipe(tap((permissions) => this.setAuthorizations(permissions)));
  }

  setAuthorizations(permissions: Permission[] | null): void {
    this.restrictedPermissionsDict = (permissions ?? [])
      .filter(({ isAuthorized }) => !isAuthorized)
      .map(({ actionTitle }) => actionTitle.toLowerCase());
  }

  /** Takes lower-case names, as the menus and guards do; until the permissions are loaded nothing is allowed. */
  hasPermissionForAction(action: string): boolean {
    return (
      action === action.toLowerCase() &&
      this.restrictedPermissionsDict !== undefined &&
      !this.restrictedPermissionsDict.includes(action)
    );
  }

  isSchoolAdmin(): boolean {
    return this.usersService.currentUser()?.isSchoolAdmin ?? false;
  }

  toggleLoginPopover(isOpen: boolean): void {
    this.toggleLoginPopoverEmitter.next(isOpen);
  }

  /** The road out of every session: the back end is told, the session ends, and the client moves on. */
  private leave(moveOn: () => void): Observable<unknown> {
    return defer(() => {
      const end = (): void => {
        this.removeAuthTokens();
        moveOn();
      };
      this.signoutUser();
      this.loggedOut.next(true);
      if (isNativeApp()) {
        return this.nativeLogout().pipe(takeUntil(timer(SIGN_OUT_PATIENCE)), finalize(end));
      }
      // Nobody waits for it: the requests take the token along.
      const isTold = new AsyncSubject<unknown>();
      this.tellBackEnd().subscribe(isTold);
      end();
      return isTold;
    });
  }

  /** Calls are left first, while the session lasts. */
  private tellBackEnd(): Observable<unknown> {
    const token = this.znLocalStorageService.get(LocalStorageKey.authToken);
    const headers = new HttpHeaders(token ? { Authorization: token } : {});
    // The session ends here whatever the back end answers.
    const options = { ...falseIsAnAnswer, headers, keepalive: true };
    return this.runningCalls.leaveAll().pipe(switchMap(() => this.znApiService.post('/Account/Logout', null, options)));
  }

  private startSession(): void {
    if (isNativeApp()) {
      void this.nativePushService().then((service) => {
        service.initializeDevice();
        service.resetNotificationsStack();
      });
    }
    this.loggedOut.next(false);
  }

  // The pauses let the app's own windows close before the next step takes the screen.
  private nativeLogin(provider: string, syncUserId?: number): void {
    this.usersService.currentUser.set(null);
    timer(100)
      .pipe(
        switchMap(() => this.nativeAuthService()),
        switchMap((service) => service.login(provider, syncUserId)),
      )
      .subscribe({
        next: (isSignedIn) => {
          if (isSignedIn) {
            this.memberScope.end();
            this.startSession();
            timer(200).subscribe(() => this.landingPage.moveToLandingPage());
          } else {
            this.nativeLogout(provider).subscribe({ error: failureIsTold });
          }
        },
        error: (error: NativeAuthError) => this.handleNativeFailure(provider, error),
      });
  }

  private nativeLogout(provider?: string): Observable<unknown> {
    return defer(this.nativeAuthService).pipe(switchMap((service) => service.logout(provider)));
  }

  private handleNativeFailure(provider: string, { errorCode, originalError }: NativeAuthError): void {
    void this.nativePushService().then((service) => service.unRegisterPushNotifications());
    if (errorCode === AuthErrorType.SyncedUser) {
      this.reloadService.reload();
      return;
    }
    const page = { [AuthErrorType.UserNotRegistered]: 'registration', [AuthErrorType.ProviderNotRegistered]: 'sync' }[
      errorCode as number
    ];
    if (page) {
      const { error_description } = originalError as TokenErrorBody;
      // The account pages must not be taken for those of somebody who is signing out: their failures would stay hidden.
      this.nativeLogout(provider)
        .pipe(
          takeUntil(timer(SIGN_OUT_PATIENCE)),
          finalize(() => {
            this.providerVisit.begin();
            // The router decodes the whole of it at once. What the page reads is what the back end sent.
            void this.router.navigateByUrl(`/account/${page}#${encodeURIComponent(`&${error_description}`)}`);
          }),
        )
        .subscribe({ error: failureIsTold });
    }
  }
}
