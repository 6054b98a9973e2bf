/*
 * Follows sign-in and sign-out from the provider's answer to the stored token. `start` subscribes
 * to one call and puts whatever comes of it in `outcome`, while the fake phone plays the plugins
 * and the browser window and the test gateway plays the back end. Plugin and LinkedIn sign-ins
 * pass through promises, so a test has to `settle()` before it looks for the next request. The
 * back end's own page works by window events and needs no such pause.
 */
import { HttpTestingController } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { provideRouter } from '@angular/router';
import { answer, provideTestGateway, requestTo } from '../../testing/gateway';
import { installPhoneBridge, type Phone, type PhoneOptions } from '../../testing/phone-bridge';
import { ZnApiService } from '../gateway/zn-api.service';
import { AuthErrorType } from './native-auth-error';
import { ZnNativeAuthService } from './zn-native-auth.service';

describe('ZnNativeAuthService', () => {
  let phone: Phone;
  // Holds the last value or the error, or `ended` when the stream completed with neither.
  let outcome: unknown;

  // A timer runs after the promise callbacks already queued, so the steps waiting on them are done
  // by then.
  const settle = () => new Promise((resolve) => setTimeout(resolve));

  /** Records what comes out: values, failures, and the end. */
  function start(
    options: PhoneOptions,
    run: (service: ZnNativeAuthService) => ReturnType<ZnNativeAuthService['login']>,
  ) {
    phone = installPhoneBridge(options);
    TestBed.configureTestingModule({ providers: [provideTestGateway(), provideRouter([])] });
    TestBed.inject(ZnApiService).urlAddress = 'larkmoor.test';
    outcome = undefined;
    run(TestBed.inject(ZnNativeAuthService)).subscribe({
      next: (value) => (outcome = value),
      error: (error: unknown) => (outcome = error),
      // `??=` replaces only null and undefined, so a result of false is not overwritten by
      // `ended`.
      complete: () => (outcome ??= 'ended'),
    });
  }

  // The token is kept in local storage, which would otherwise carry it from one test to the next.
  beforeEach(() => localStorage.clear());
  afterEach(() => {
    TestBed.inject(HttpTestingController).verify();
    phone.remove();
  });

  // An answer without `access_token` is no error: the result is false and nothing is stored.
  it.each([
    ['facebook', { access_token: 'mine', '.expires': 'soon' }, true, 'bearer mine'],
    ['google', {}, false, null],
  ])('trades a token of %s for one of the platform', async (provider, token, isSignedIn, stored) => {
    start({ googleToken: 'theirs', facebookToken: 'theirs' }, (service) => service.login(provider, 12));
    await settle();
    const exchange = requestTo('/token');
    // The body is form-encoded text, so it is parsed back into fields before the comparison.
    const fields = new URLSearchParams(exchange.request.body as string);
    expect(Object.fromEntries(fields)).toMatchObject({ subject_token: 'theirs', provider });
    // The second argument of `login` travels as a header and not in the body.
    expect(exchange.request.headers.get('SyncedUserId')).toBe('12');
    exchange.flush(token);
    expect(outcome).toBe(isSignedIn);
    expect(localStorage.getItem('authToken')).toBe(stored);
  });

  // Two refusals have a type of their own; `invalid_client` stands for the rest that end as
  // Generic. The refusal's body is passed on as `originalError`.
  it.each([
    ['synced_user', AuthErrorType.SyncedUser],
    ['unregistered_provider', AuthErrorType.ProviderNotRegistered],
    ['invalid_client', AuthErrorType.Generic],
  ])('tells why the platform refuses a token: %s', async (error, errorCode) => {
    start({ googleToken: 'theirs' }, (service) => service.login('google'));
    await settle();
    requestTo('/token').flush({ error }, { status: 400, statusText: 'Bad Request' });
    expect(outcome).toEqual({ errorCode, originalError: { error } });
  });

  it.each([
    ['google', AuthErrorType.UserCancelled],
    ['facebook', AuthErrorType.UserCancelled],
    ['unheard-of', AuthErrorType.Generic],
  ])('tells a sign-in that the member gave up: %s', async (provider, errorCode) => {
    // No tokens are given to the phone, so the known providers report a cancelled sign-in, whereas
    // an unknown provider fails as Generic.
    start({}, (service) => service.login(provider));
    await settle();
    expect(outcome).toMatchObject({ errorCode });
  });

  it('takes a LinkedIn code only with the state that it sent', async () => {
    start({}, (service) => service.login('linkedin'));
    const state = new URL(phone.browser.address).searchParams.get('state');
    // The address is the expected one but the state is not, so `authorize` rejects although a code
    // is present.
    phone.browser.visit('http://localhost/callback?code=foreign&state=other');
    await settle();
    expect(outcome).toMatchObject({ errorCode: AuthErrorType.Generic });

    // The second round needs a fresh phone and a fresh injector, since `start` configures the test
    // module again and that is refused once something has been injected.
    phone.remove();
    TestBed.resetTestingModule();
    start({}, (service) => service.login('linkedin'));
    const newState = new URL(phone.browser.address).searchParams.get('state')!;
    expect(newState).not.toBe(state);
    phone.browser.visit(`http://localhost/callback?code=mine&state=${newState}`);
    // The code passes through a promise before it is sent to the back end, and the token passes
    // through another before the exchange; hence a pause after each.
    await settle();
    answer('/social-linkedin/get-token?authCode=mine', { access_token: 'theirs' });
    await settle();
    requestTo('/token').flush({ access_token: 'mine' });
    expect(outcome).toBe(true);
  });

  describe('with the back end’s own page', () => {
    // The name `saml2` is sent as `Saml2`, and the path that comes back is appended to the
    // gateway's base address before the window opens.
    const signIn = () => {
      start({}, (service) => service.login('saml2'));
      answer('/account/auth-redirect-uri?provider=Saml2', '/Account/Saml2');
      expect(phone.browser.address).toBe('https://api.test/Account/Saml2');
    };

    it('takes the token from the platform’s address, and from no other', () => {
      signIn();
      // This code means that a load was given up for the next one, so the sign-in goes on.
      phone.browser.fail(-999);
      // The words in the address are right but its origin is neither the platform's nor the back
      // end's, so it is passed over and the window stays open.
      phone.browser.visit('https://evil.test/feed#expires=X&access_token=stolen');
      expect(localStorage.getItem('authToken')).toBeNull();
      // The token ends at the next `&`, giving `mine` without `more=1`, and `%20` in the expiry is
      // decoded to a space. Storing it closes the window, and only the exit event that follows
      // hands the token on.
      phone.browser.visit('https://larkmoor.test/feed#expires=Tue,%2005%20Mar%202030&access_token=mine&more=1');
      expect(outcome).toBe(true);
      expect(localStorage.getItem('authToken')).toBe('bearer mine');
      expect(localStorage.getItem('authTokenExpires')).toBe('Tue, 05 Mar 2030');
    });

    // The path decides the error type, and everything after `#` becomes the description, such as
    // `abc` for the first address.
    it.each([
      [
        'https://larkmoor.test/account/sync#abc',
        { errorCode: AuthErrorType.ProviderNotRegistered, originalError: { error_description: 'abc' } },
      ],
      [
        'https://larkmoor.test/account/registration#a=1',
        { errorCode: AuthErrorType.UserNotRegistered, originalError: { error_description: 'a=1' } },
      ],
    ])('hands on where it led: %s', (address, error) => {
      signIn();
      phone.browser.visit(address);
      expect(outcome).toEqual(error);
    });

    it('ends without an answer when the member closes it', () => {
      signIn();
      // Exit without a token completes the stream with no value, which `start` records as `ended`.
      phone.browser.close();
      expect(outcome).toBe('ended');
    });
  });

  describe('signing out', () => {
    // The token is stored first so that each test can see whether signing out removed it. The cast
    // only lets `start` take the result of `logout`.
    const signOut = (provider?: string) => {
      localStorage.setItem('authToken', 'bearer mine');
      start({}, (service) => service.logout(provider) as ReturnType<ZnNativeAuthService['login']>);
    };

    it('forgets the token even when a provider fails and the back end cannot be told', async () => {
      signOut();
      // The bridge is taken away while the sign-out is under way, and the request below then fails
      // as a network error. Neither may keep the token in storage.
      phone.remove();
      await settle();
      requestTo('/Account/Logout').error(new ProgressEvent('error'));
      expect(localStorage.getItem('authToken')).toBeNull();
      expect(localStorage.getItem('userSignedOut')).toBe('true');
    });

    it('keeps the token when the one provider fails', async () => {
      // With a named provider its failure is handed on and the token stays; the check after each
      // test also shows that no logout request was left open.
      signOut('unheard-of');
      await settle();
      expect(outcome).toMatchObject({ errorCode: AuthErrorType.Generic });
      expect(localStorage.getItem('authToken')).toBe('bearer mine');
    });
  });
});
