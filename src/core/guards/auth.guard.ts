import { Location } from '@angular/common';
import { inject, Service } from '@angular/core';
import {
  type ActivatedRouteSnapshot,
  type CanActivate,
  type CanLoad,
  type GuardResult,
  RedirectCommand,
  type Route,
  Router,
} from '@angular/router';
import { catchError, concatAll, defaultIfEmpty, map, NEVER, of, switchMap, take, type Observable } from 'rxjs';
import { isNativeApp } from '../device/native-app';
import { failureIsTold } from '../feedback/failure-is-told';
import { ZnErrorsService } from '../feedback/zn-errors.service';
import type { ApiErrorBody } from '../gateway/api-response';
import { isRefusal } from '../gateway/is-refusal';
import type { CurrentUser } from '../member/current-user';
import { UserApprovalStatus } from '../member/user-approval-status';
import { UsersService } from '../member/users.service';
import { addressOnItsWay } from '../navigation/page-address';
import { RedirectHomeService } from '../navigation/redirect-home.service';
import { LandingPageService } from '../navigation/landing-page.service';
import { ReloadService } from '../navigation/reload.service';
import { RunningRegistration } from '../registration/running-registration.service';
import { OfferedTokenService } from '../sign-in/offered-token.service';
import { ZnAuthService } from '../sign-in/zn-auth.service';
import { LocalStorageKey } from '../storage/local-storage-key';
import { ZnLocalStorageService } from '../storage/zn-local-storage.service';
import { LanguageService } from '../translations/language.service';

/** Opens the logged-in areas for approved members, and the administration for administrators. */
@Service()
export class AuthGuard implements CanLoad, CanActivate {
  private readonly router = inject(Router);
  private readonly location = inject(Location);
  private readonly znAuthService = inject(ZnAuthService);
  private readonly znLocalStorageService = inject(ZnLocalStorageService);
  private readonly usersService = inject(UsersService);
  private readonly languageService = inject(LanguageService);
  private readonly landingPage = inject(LandingPageService);
  private readonly reloadService = inject(ReloadService);
  private readonly redirectHomeService = inject(RedirectHomeService);
  private readonly offeredTokenService = inject(OfferedTokenService);
  private readonly runningRegistration = inject(RunningRegistration);
  /** The back end has refused something since the member was seen last: the session may be over. */
  private isInDoubt = false;

  constructor() {
    inject(ZnErrorsService)
      .getHttpError()
      .subscribe(([status]) => (this.isInDoubt ||= status === 401));
  }

  canLoad(route: Route): Observable<GuardResult> {
    return this.check(route.data?.['role'] as string | undefined);
  }

  canActivate(route: ActivatedRouteSnapshot): Observable<GuardResult> {
    return this.check(route.data['role'] as string | undefined);
  }

  private check(role: string | undefined): Observable<GuardResult> {
    if (this.znLocalStorageService.remove(LocalStorageKey.userSignedOut)) {
      this.usersService.currentUser.set(null);
    }
    return this.offeredTokenService.takeFromAddress((isTaken) => this.enter(role, isTaken));
  }

  private enter(role: string | undefined, hasNewToken: boolean): Observable<GuardResult> {
    // The sign-in form holds a record with nothing but an e-mail address: that is nobody yet.
    const heldUser = this.usersService.currentUser();
    const isIn = Boolean(heldUser?.id) && !this.isInDoubt && this.znLocalStorageService.hasOwnToken();
    // Whoever waits may have been approved since.
    if (isIn && heldUser?.approvalStatus === UserApprovalStatus.Approved) {
      return this.admit(heldUser, role);
    }
    const hasToken = () => Boolean(this.znLocalStorageService.get(LocalStorageKey.authToken));
    const isVisitor = !hasToken();
    // The back end would refuse it, and the member would read an error in place of the home page.
    if (!isVisitor && !this.znAuthService.isTokenExistAndNotExpired()) {
      return this.refuseVisitor();
    }
    // Another tab may have signed in since: its session is not this visitor's to end.
    const refuse = () => (isVisitor && hasToken() ? this.enter(role, hasNewToken) : this.refuseVisitor());
    return this.usersService.getCurrentUser().pipe(
      map((user) =>
        user?.id
          ? this.mayStay(user, isIn).pipe(switchMap((mayStay) => this.welcome(user, role, hasNewToken, mayStay)))
          : refuse(),
      ),
      catchError((failure: ApiErrorBody) => of(isRefusal(failure) ? refuse() : this.askForPatience())),
      // No answer: the member has left, and the page is about to go. The session may already be somebody else's.
      defaultIfEmpty(NEVER),
      concatAll(),
    );
  }

  private admit(user: CurrentUser, role: string | undefined): Observable<GuardResult> {
    return role === 'admin' && !user.isSchoolAdmin ? this.redirectHomeService.homeOf() : of(true);
  }

  /**
   * Another tab may lead a newcomer through the registration: what was typed there would go with the session. It is asked
   * before the home page hears of them, which would read its notice in a session that is just ending.
   */
  private mayStay({ id, approvalStatus }: CurrentUser, isIn: boolean): Observable<boolean> {
    return isIn || approvalStatus === UserApprovalStatus.Approved ? of(true) : this.runningRegistration.isOf(id);
  }

  private welcome(
    user: CurrentUser,
    role: string | undefined,
    hasNewToken: boolean,
    mayStay: boolean,
  ): Observable<GuardResult> {
    this.isInDoubt = false;
    this.usersService.currentUser.set(user);
    const isApproved = user.approvalStatus === UserApprovalStatus.Approved;
    // Before the language: the client would start anew, and take them for somebody who is just signing in.
    if (mayStay && !isApproved) {
      return of(this.router.parseUrl('/'));
    }
    if (this.usesOtherLanguage(user)) {
      // The home page knows the way of those who have just come in.
      this.restartIn(user, hasNewToken && role !== 'admin' ? '/' : undefined);
      return NEVER;
    }
    if (user.sharedLanguageId) {
      this.languageService.initTranslation(user.sharedLanguageId).subscribe();
    }
    if (!isApproved) {
      this.znAuthService.turnAway().subscribe({ error: failureIsTold });
      return of(false);
    }
    if (role === 'admin') {
      return this.admit(user, role);
    }
    const wasAskedFor = this.znLocalStorageService.get(LocalStorageKey.lastRequestedPath) !== null && !isNativeApp();
    return hasNewToken || wasAskedFor
      ? this.landingPage.takeLandingPage().pipe(
          take(1),
          map((path) => this.router.parseUrl(path)),
        )
      : of(true);
  }

  private refuseVisitor(): Observable<false> {
    this.znAuthService.endSession(addressOnItsWay(this.router)).subscribe({ error: failureIsTold });
    return of(false);
  }

  private usesOtherLanguage({ sharedLanguageId }: CurrentUser): boolean {
    const storedLanguage = Number(this.znLocalStorageService.get(LocalStorageKey.language));
    return Boolean(sharedLanguageId && storedLanguage) && storedLanguage !== sharedLanguageId;
  }

  /** Texts never change in place: the client starts anew in the member's language, on the page that was asked for. */
  private restartIn({ sharedLanguageId, culture }: CurrentUser, path = addressOnItsWay(this.router)): void {
    this.znLocalStorageService.set(LocalStorageKey.language, String(sharedLanguageId));
    this.znLocalStorageService.set(LocalStorageKey.culture, culture);
    this.location.replaceState(path);
    this.reloadService.reload();
  }

  /** A phone in a tunnel is still its member's: the token stays for the next try, under the same address. */
  private askForPatience(): Observable<RedirectCommand> {
    return of(new RedirectCommand(this.router.parseUrl('/errors/500'), { skipLocationChange: true }));
  }
}
