import { inject, Service } from '@angular/core';
import { Router } from '@angular/router';
import { filter, map, type Observable, of, switchMap, tap, throwIfEmpty } from 'rxjs';
import type { CurrentUser } from '../../../core/member/current-user';
import { UsersService } from '../../../core/member/users.service';
import { ZnErrorsService } from '../../../core/feedback/zn-errors.service';
import { RegistrationStep } from '../../../core/registration/registration-step';
import { OfferedTokenService } from '../../../core/sign-in/offered-token.service';
import { LocalStorageKey } from '../../../core/storage/local-storage-key';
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

  /** The account is there with the answer, whatever fails after it: the first step is done, and leads on. */
  doRegisterExternalProvider(member: object, providerToken: string): Observable<unknown> {
    return this.registerService.RegisterExternal(member, providerToken).pipe(
      tap((answer) => {
        this.znLocalStorageService.setToken(this.tokenIn(answer?.access_token), answer?.['.expires'] ?? null);
        this.usersService.currentUser.set(null);
        // What the provider told is still of use in the second step.
        this.state.update({
          memberId: answer?.userId,
          step: RegistrationStep.AdvancedProfile,
          entry: undefined,
          basicProfile: undefined,
          picture: undefined,
        });
      }),
    );
  }

  /** Answers whether the new administrator is signed in: who was somebody else here may want to stay so. */
  doRegisterInvitedAdmin(member: object): Observable<boolean> {
    return this.registerService
      .RegisterInvitedAdmin(member)
      .pipe(switchMap((token) => this.offeredTokenService.take(this.tokenIn(token), null, true)));
  }

  /**
   * Answers whether the new member is signed in; an address that was confirmed before ends the registration. Visitors are
   * not asked: the mail is often read on another device than the one on which they registered.
   */
  processEmailConfirm(userId: string, code: string): Observable<boolean> {
    return this.registerService.confirmUserEmail(userId, code).pipe(
      switchMap((answer) =>
        answer === 'Email already confirmed'
          ? of(false)
          : this.offeredTokenService.take(this.tokenIn(answer), null, true),
      ),
      tap((isSignedIn) => {
        if (isSignedIn) {
          this.state.update({ memberId: Number(userId), step: RegistrationStep.AdvancedProfile });
        }
      }),
    );
  }

  /** The new member's affiliations decide which steps follow. Without them the registration would end here. */
  initRegistrationSecondPage(): Observable<unknown> {
    return this.loadUser().pipe(
      tap(({ id }) => this.state.continueFor(id)),
      switchMap((user) => this.speakLanguageOf(user).pipe(map(() => user))),
      switchMap(({ id }) => this.registerService.getUserProfile(id)),
      map((profile) => (profile?.userTypes ?? []).map(({ id }) => id)),
      tap((userTypes) => this.state.update({ userTypes })),
      switchMap((ids) => this.registerService.getRegistrationSteps(ids)),
      tap((steps) => {
        if (steps.length > 0) {
          this.state.registerSteps.set(steps);
        }
        this.state.update({ url: SECOND_STEP_URL });
        void this.router.navigateByUrl(SECOND_STEP_URL, { replaceUrl: true });
      }),
    );
  }

  private tokenIn(token: string | null | undefined): string {
    if (!token) {
      this.znErrorsService.notifyGenericError(this.languageService.translate('ErrorMessageGenericError'));
      throw new Error('The back end registered somebody without a token.');
    }
    return token;
  }

  /** The mail may be read in another browser than the one in which they chose it. */
  private speakLanguageOf({ sharedLanguageId }: CurrentUser): Observable<unknown> {
    if (!sharedLanguageId || sharedLanguageId === this.languageService.currentLanguage()) {
      return of(null);
    }
    this.znLocalStorageService.set(LocalStorageKey.language, String(sharedLanguageId));
    return this.languageService.initTranslation(sharedLanguageId);
  }

  private loadUser(): Observable<CurrentUser> {
    const known = this.usersService.currentUser();
    return (known?.id ? of(known) : this.usersService.getCurrentUser()).pipe(
      filter((user): user is CurrentUser => Boolean(user?.id)),
      throwIfEmpty(),
      tap((user) => this.usersService.currentUser.set(user)),
    );
  }
}
