import { inject, Service } from '@angular/core';
import { Observable, switchMap } from 'rxjs';
import { ZnApiService } from '../../gateway/zn-api.service';
import { decode } from '../../helpers/decode';
import { paramFromHash } from '../../helpers/param-from-hash';
import { ZnLocalStorageService } from '../../storage/zn-local-storage.service';
import { phone } from '../native-app';
import { AuthErrorType, type NativeAuthError } from '../native-auth-error';

/** Code of a page load that was given up for the next one. */
const LOAD_CANCELLED = -999;

/** Runs the back end's own provider sign-in in a window of the app, and takes the token from the address it ends on. */
@Service()
export class ZnNativeAuthRedirectService {
  private readonly znApiService = inject(ZnApiService);
  private readonly znLocalStorageService = inject(ZnLocalStorageService);

  /** Completes without a value when the member closes the window before the sign-in has ended. */
  getAccessToken(providerName: string): Observable<string> {
    return this.znApiService
      .get<string>(`/account/auth-redirect-uri?provider=${providerName}`)
      .pipe(switchMap((path) => this.signIn(`${this.znApiService.baseUrl}${path}`)));
  }

  logout(): Promise<void> {
    return Promise.resolve();
  }

  private signIn(address: string): Observable<string> {
    return new Observable((subscriber) => {
      const browser = phone.cordova!.InAppBrowser.open(address, '_blank', 'location=no,toolbar=no');
      let token: string | undefined;
      const fail = (error?: NativeAuthError): void => {
        subscriber.error(error);
        browser.close();
      };
      browser.addEventListener('loadstop', ({ url }) => {
        if (!this.isTrusted(url)) {
          return;
        }
        if (url.includes('/account/registration')) {
          fail(refusal(AuthErrorType.UserNotRegistered, url));
        } else if (url.includes('/account/sync')) {
          fail(refusal(AuthErrorType.ProviderNotRegistered, url));
        } else if (url.includes('feed#expires=') && url.includes('access_token')) {
          token = paramFromHash(url, 'access_token');
          this.znLocalStorageService.setToken(token, decode(paramFromHash(url, 'expires')));
          browser.close();
        }
      });
      browser.addEventListener('loaderror', ({ code }) => {
        if (code !== LOAD_CANCELLED) {
          fail();
        }
      });
      browser.addEventListener('exit', () => {
        if (token !== undefined) {
          subscriber.next(token);
        }
        subscriber.complete();
      });
    });
  }

  /** Any page could carry the right words in its address; only the platform's own and the back end's count. */
  private isTrusted(url: string): boolean {
    const { baseUrl, urlAddress } = this.znApiService;
    const server = new URL(baseUrl ?? '');
    const { origin } = new URL(url);
    return origin === server.origin || origin === `${server.protocol}//${urlAddress}`;
  }
}

function refusal(errorCode: AuthErrorType, url: string): NativeAuthError {
  return { errorCode, originalError: { error_description: url.slice(url.indexOf('#') + 1) } };
}
