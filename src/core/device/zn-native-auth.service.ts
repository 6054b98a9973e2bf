/*
 * Signs a member in through an outside provider, and signs the device out of providers and
 * platform. A table keyed by provider name puts two kinds of sign-in behind one interface: Google,
 * Facebook and LinkedIn give a token that `exchange` trades at the back end for a platform token,
 * while the other three go through the redirect service. Sign-in failures reach the caller as a
 * `NativeAuthError`, whichever step they come from. Signing out deals with the provider first,
 * then the platform, and then forgets the stored token.
 */
import { inject, Service } from '@angular/core';
import { catchError, defer, finalize, forkJoin, from, map, of, switchMap, throwError, type Observable } from 'rxjs';
import type { TokenErrorBody } from '../gateway/token-response';
import { ZnApiService } from '../gateway/zn-api.service';
import { LocalStorageKey } from '../storage/local-storage-key';
import { ZnLocalStorageService } from '../storage/zn-local-storage.service';
import { AuthErrorType, type NativeAuthError } from './native-auth-error';
import { NativePushService } from './native-push.service';
import { ZnNativeAuthRedirectService } from './providers/zn-native-auth-redirect.service';
import { ZnNativeFacebookService } from './providers/zn-native-facebook.service';
import { ZnNativeGoogleService } from './providers/zn-native-google.service';
import { ZnNativeLinkedinService } from './providers/zn-native-linkedin.service';

/**
 * What `login` and `logout` need from an entry of the table, so that neither has to know which
 * kind of provider it is dealing with.
 */
interface Provider {
  /** Signs in and tells whether a platform token was stored. */
  login(syncUserId?: number): Observable<boolean>;
  logout(): Promise<unknown>;
  /**
   * Also used by `logoutOf`, so a failed sign-out is told in the same form as a failed sign-in.
   */
  toError(failure: unknown): NativeAuthError;
}

/**
 * Error names from the token endpoint and what they mean to the client. `exchange` looks them up;
 * a name that is not listed becomes `Generic`.
 */
const tokenErrorTypes: Record<string, AuthErrorType> = {
  invalid_request: AuthErrorType.InvalidLoginRequest,
  unsupported_grant_type: AuthErrorType.InvalidLoginRequest,
  unregistered_user: AuthErrorType.UserNotRegistered,
  unregistered_provider: AuthErrorType.ProviderNotRegistered,
  email_unconfirmed: AuthErrorType.EmailUnconfirmed,
  unapproved_user: AuthErrorType.UserUnapproved,
  synced_user: AuthErrorType.SyncedUser,
};

/** Signs members in and out inside the phone app, whose page must not leave for a provider. */
@Service()
export class ZnNativeAuthService {
  private readonly znApiService = inject(ZnApiService);
  private readonly znLocalStorageService = inject(ZnLocalStorageService);
  private readonly nativePushService = inject(NativePushService);
  private readonly google = inject(ZnNativeGoogleService);
  private readonly facebook = inject(ZnNativeFacebookService);
  private readonly linkedin = inject(ZnNativeLinkedinService);
  private readonly redirect = inject(ZnNativeAuthRedirectService);

  /**
   * Must stay below the injected fields: fields are filled from top to bottom, and these calls
   * read `google`, `facebook` and `linkedin` at once. The keys are matched exactly, so `saml2` is
   * found and `Saml2` is not; the capitalised names are only for the redirect service.
   */
  private readonly providers: Record<string, Provider> = {
    google: this.tokenProvider('google', this.google, () => this.getGoogleToken(), googleError),
    facebook: this.tokenProvider('facebook', this.facebook, () => this.getFacebookToken(), facebookError),
    linkedin: this.tokenProvider(
      'linkedin',
      this.linkedin,
      async () => (await this.linkedin.login())?.access_token,
      linkedinError,
    ),
    saml2: this.redirectProvider('Saml2'),
    openidconnect: this.redirectProvider('OpenIdConnect'),
    apple: this.redirectProvider('Apple'),
  };

  /** Completes without a value when the member closes the provider's page. Fails with a `NativeAuthError`. */
  login(provider: string, syncUserId?: number): Observable<boolean> {
    // An unknown name gives an observable that fails, not an exception, so callers need only one
    // way to handle errors.
    return this.providers[provider]?.login(syncUserId) ?? throwError(() => generic(`No provider ${provider}`));
  }

  /** Signs the device out of one provider, or of all, and of the platform. */
  logout(provider?: string): Observable<unknown> {
    // Nothing starts before someone subscribes, and each subscription signs out anew.
    return defer(() => {
      // Started while the platform token is still stored; the steps below do not wait for it.
      this.nativePushService.unRegisterPushNotifications();
      return provider ? this.logoutOf(provider) : this.logoutOfAll();
    }).pipe(
      switchMap(() =>
        this.znApiService.account_post('/Account/Logout', null).pipe(
          // A back end that cannot be told must not leave the member signed in.
          finalize(() => this.forgetToken()),
        ),
      ),
    );
  }

  /**
   * A failure here ends the whole sign-out: the platform is not called and the token stays stored.
   * `logoutOfAll` goes on instead.
   */
  private logoutOf(name: string): Observable<unknown> {
    const provider = this.providers[name];
    return provider
      ? from(provider.logout()).pipe(catchError((failure) => throwError(() => provider.toError(failure))))
      : throwError(() => generic(`No provider ${name}`));
  }

  /**
   * Each failure is replaced by null, because `forkJoin` would otherwise fail with the first one
   * and the platform sign-out would not follow.
   */
  private logoutOfAll(): Observable<unknown> {
    return forkJoin(
      Object.values(this.providers).map((provider) => from(provider.logout()).pipe(catchError(() => of(null)))),
    );
  }

  /**
   * Called from `finalize`, so it runs after success, after failure, and when the caller
   * unsubscribes during the request.
   */
  private forgetToken(): void {
    this.znLocalStorageService.removeToken();
    this.znLocalStorageService.set(LocalStorageKey.userSignedOut, 'true');
  }

  /**
   * Builds an entry for a provider that hands its token to the app. `toError` covers only the
   * steps before `exchange`, which stands after that `catchError`; otherwise the error code that
   * `exchange` has chosen would be replaced by the provider's reading of it. A missing token
   * counts as a failure too.
   */
  private tokenProvider(
    name: string,
    service: { logout(): Promise<unknown> },
    getToken: () => Promise<string | undefined>,
    toError: Provider['toError'],
  ): Provider {
    return {
      toError,
      logout: () => service.logout(),
      login: (syncUserId) =>
        defer(getToken).pipe(
          switchMap((token) => (token ? of(token) : throwError(() => 'No access token'))),
          catchError((failure) => throwError(() => toError(failure))),
          switchMap((token) => this.exchange(token, name, syncUserId)),
        ),
    };
  }

  /**
   * Builds an entry for a provider that is reached through the redirect service. No `exchange`
   * follows: the answer is only turned into true or false.
   */
  private redirectProvider(name: string): Provider {
    return {
      toError: redirectError,
      logout: () => this.redirect.logout(),
      login: () =>
        this.redirect.getAccessToken(name).pipe(
          map((token) => token !== ''),
          catchError((failure) => throwError(() => redirectError(failure))),
        ),
    };
  }

  /**
   * Gives false, and stores nothing, when the answer has no token. Otherwise the result is that of
   * `setToken`. A refusal with `email_unconfirmed`, for example, fails with `EmailUnconfirmed` and
   * keeps the whole answer as `originalError`.
   */
  private exchange(token: string, provider: string, syncUserId?: number): Observable<boolean> {
    return this.znApiService.tokenExchange(token, provider, syncUserId).pipe(
      map(
        (answer) =>
          Boolean(answer?.access_token) && this.znLocalStorageService.setToken(answer.access_token, answer['.expires']),
      ),
      catchError((failure: TokenErrorBody) =>
        throwError(() => ({
          ...generic(failure),
          errorCode: tokenErrorTypes[failure.error ?? ''] ?? AuthErrorType.Generic,
        })),
      ),
    );
  }

  /**
   * Tries without a window first. A failure of that attempt only means that the member has to be
   * asked, so it is swallowed; a failure of the second attempt goes on to `googleError`.
   */
  private async getGoogleToken(): Promise<string | undefined> {
    const silent = await this.google.trySilentLogin().catch(() => undefined);
    if (silent?.accessToken) {
      return silent.accessToken;
    }
    const { accessToken } = await this.google.login();
    // The plugin answers before its window has gone.
    await new Promise((resolve) => setTimeout(resolve, 200));
    return accessToken;
  }

  /**
   * Takes the token of a session that is still open and shows the login only when there is none.
   * If that gives no token either, the undefined result becomes the failure 'No access token' in
   * `tokenProvider`.
   */
  private async getFacebookToken(): Promise<string | undefined> {
    const status = await this.facebook.getLoginStatus();
    return status.authResponse?.accessToken ?? (await this.facebook.login()).authResponse?.accessToken;
  }
}

/**
 * This and the constants below may stand after the class because they are read only when the
 * service is created or used, when the module has run to its end.
 */
const generic = (originalError: unknown): NativeAuthError => ({ errorCode: AuthErrorType.Generic, originalError });

const cancelledIf = (isCancelled: boolean, originalError: unknown): NativeAuthError => ({
  errorCode: isCancelled ? AuthErrorType.UserCancelled : AuthErrorType.Generic,
  originalError,
});

/**
 * The comparison is strict: the number 12501 counts as cancelled, the text '12501' does not.
 * Facebook's code below is compared as text.
 */
const googleError = (failure: unknown): NativeAuthError => cancelledIf(failure === 12501, failure);

const facebookError = (failure: unknown): NativeAuthError =>
  cancelledIf((failure as { errorCode?: string } | undefined)?.errorCode === '4201', failure);

/**
 * The plugin's details come as JSON in the message of the error. A message that is no JSON, or a
 * failure without one, ends in the `catch` and becomes a generic error.
 */
function linkedinError(failure: unknown): NativeAuthError {
  try {
    const details = JSON.parse((failure as Error).message) as { errorCode?: string };
    return cancelledIf(details.errorCode === 'USER_CANCELLED', details);
  } catch {
    return generic(failure);
  }
}

/**
 * Lets an error through that already has the right form, so its code is not lost by wrapping it
 * twice. Comparing with undefined keeps a code of 0 valid.
 */
function redirectError(failure: unknown): NativeAuthError {
  const known = failure as NativeAuthError | undefined;
  return known?.errorCode !== undefined && known.originalError !== undefined ? known : generic(failure);
}
