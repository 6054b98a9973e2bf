import { inject, Service } from '@angular/core';
import { Router } from '@angular/router';
import { map, type Observable, of, switchMap, tap } from 'rxjs';
import { orElse } from '../../../core/helpers/or-else';
import type { CurrentUser } from '../../../core/member/current-user';
import { UsersService } from '../../../core/member/users.service';
import { ZnErrorsService } from '../../../core/feedback/zn-errors.service';
import { OfferedTokenService } from '../../../core/sign-in/offered-token.service';
import { ZnLocalStorageService } from '../../../core/storage/zn-local-storage.service';
import { LanguageService } from '../../../core/translations/language.service';
import { RegisterService } from '../../register.service';
import { RegistrationState } from '../registration-state';

/** Opens the registration at its second step, for a member who is signed in. */
export const SECOND_STEP_URL = '/account/registration;afterEmailConfirm=1';

/** The three ways to become a member, and the return from the confirmation mail. */
@Service()
export class SignUpService {
  private readonly registerService = inject(RegisterService);
  private readonly usersService = inject(UsersService);
  private readonly znLocalStorageService = inject(ZnLocalStorageService);
  private readonly offeredTokenService = inject(OfferedTokenService);
  private readonly state = inject(RegistrationState);
  private readonly znErrorsService = inject(ZnErrorsService);
  private readonly languageService = inject(LanguageService);
  private readonly router = inject(Router);

  /** Answers the new member's id, if the back end tells it; the account opens with the confirmation mail. */
  doRegister(member: object): Observable<number | null> {
    return this.registerService.Signout().pipe(
      tap(() => {
        this.znLocalStorageService.removeToken();
        this.usersService.currentUser.set(null);
      }),
      switchMap(() => this.registerService.RegisterPageOne(member)),
      map((id) => Number(id) || null),
    );
  }

  doRegisterExternalProvider(member: object, providerToken: string): Observable<unknown> {
    return this.registerService.RegisterExternal(member, providerToken).pipe(
      switchMap((answer) => this.signIn(answer?.access_token, answer?.['.expires'])),
      // The first step is saved; what the provider told is still of use in the second.
      tap((user) =>
        this.state.update({ memberId: user?.id, entry: undefined, basicProfile: undefined, picture: undefined }),
      ),
      switchMap((user) => this.initRegistrationSecondPage(user)),
    );
  }

  /** Answers whether the new administrator is signed in: who was somebody else here may want to stay so. */
  doRegisterInvitedAdmin(member: object): Observable<boolean> {
    return this.registerService
      .RegisterInvitedAdmin(member)
      .pipe(switchMap((token) => this.offeredTokenService.take(this.tokenIn(token), null, true)));
  }

  /**
   * Answers whether the registration goes on; an address that was confirmed before ends it. Visitors are not asked: the
   * mail is often read on another device than the one on which they registered.
   */
  processEmailConfirm(userId: string, code: string): Observable<boolean> {
    return this.registerService.confirmUserEmail(userId, code).pipe(
      switchMap((answer) =>
        answer === 'Email already confirmed'
          ? of(false)
          : this.offeredTokenService.take(this.tokenIn(answer), null, true),
      ),
      switchMap((isSignedIn) =>
        isSignedIn
          ? this.loadUser().pipe(
              switchMap((user) => this.initRegistrationSecondPage(user)),
              map(() => true),
            )
          : of(false),
      ),
    );
  }

  /** The new member's affiliations decide which steps follow. What cannot be read stays as it was. */
  initRegistrationSecondPage(user: CurrentUser | null): Observable<unknown> {
    this.state.continueFor(user?.id);
    return this.registerService.getUserProfile(user?.id ?? 0).pipe(
      map((profile) => (profile?.userTypes ?? []).map(({ id }) => id)),
      tap((userTypes) => this.state.update({ userTypes })),
      switchMap((ids) => this.registerService.getRegistrationSteps(ids)),
      tap((steps) => steps.length > 0 && this.state.registerSteps.set(steps)),
      orElse(null),
      tap(() => {
        this.state.update({ url: SECOND_STEP_URL });
        void this.router.navigateByUrl(SECOND_STEP_URL, { replaceUrl: true });
      }),
    );
  }

  private signIn(token: string | null | undefined, expires?: string): Observable<CurrentUser | null> {
    this.znLocalStorageService.setToken(this.tokenIn(token), expires ?? null);
    return this.loadUser();
  }

  private tokenIn(token: string | null | undefined): string {
    if (!token) {
      this.znErrorsService.notifyGenericError(this.languageService.translate('ErrorMessageGenericError'));
      throw new Error('The back end registered somebody without a token.');
    }
    return token;
  }

  private loadUser(): Observable<CurrentUser | null> {
    return this.usersService.getCurrentUser().pipe(tap((user) => this.usersService.currentUser.set(user)));
  }
}
