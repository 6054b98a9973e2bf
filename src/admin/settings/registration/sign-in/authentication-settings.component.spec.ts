/*
 * The component runs here with its real store feature and effects, while the test plays the server
 * and answers each request by hand. show() builds everything and answers which kind of single
 * sign-on is in use; the tests then answer the settings, let the page settle and click. They check
 * that no option appears before both answers are in, that saves wait for each other and start from
 * freshly read settings, and that a refused change is undone.
 */
import { TestBed } from '@angular/core/testing';
import { ActivatedRoute } from '@angular/router';
import { provideEffects } from '@ngrx/effects';
import { provideState, provideStore } from '@ngrx/store';
import { NoticesService } from '../../../../core/feedback/notices.service';
import { ZnAuthService } from '../../../../core/sign-in/zn-auth.service';
import { LanguageService } from '../../../../core/translations/language.service';
import { answer, provideTestGateway, requestTo } from '../../../../testing/gateway';
import { AuthenticationSettingsComponent } from './authentication-settings.component';
import { AuthenticationSettingsEffects } from './authentication-settings.effects';
import { authenticationSettingsFeature } from './authentication-settings.state';

/**
 * The base for all answers. Google starts on, while facebook and apple are absent, so a change of
 * any of them is visible in the request.
 */
const stored = {
  canActivateSingleSignOn: true,
  googleLoginEnabled: true,
  emailLoginEnabled: true,
  saml2Enabled: false,
  openIdLoginEnabled: false,
  openIdAuthority: 'https://login.oakwood.edu',
};

describe('the ways to sign in', () => {
  const refuse = (path: string) => requestTo(path).flush({ httpStatusCode: 500 }, { status: 500, statusText: '' });
  // The answer about the kind can be exchanged, which lets a test refuse it instead.
  const show = (isOpenIdEnabled = true, answerKind: (path: string, kind: object) => void = answer) => {
    // The translation stub returns the key itself, so labels can be found by keys such as
    // 'google', whatever the language.
    TestBed.configureTestingModule({
      providers: [
        provideTestGateway(),
        provideStore(),
        provideState(authenticationSettingsFeature),
        provideEffects(AuthenticationSettingsEffects),
        { provide: ActivatedRoute, useValue: {} },
        { provide: LanguageService, useValue: { translate: (key: string) => key } },
        { provide: ZnAuthService, useValue: { resetLoginProviders: vi.fn() } },
        { provide: NoticesService, useValue: { tell: vi.fn() } },
      ],
    });
    const fixture = TestBed.createComponent(AuthenticationSettingsComponent);
    fixture.detectChanges();
    // The two protocols are opposites here: exactly one of them is enabled in each test.
    answerKind('/sso/isenabled', { isEnabled: false, isOpenIdEnabled, isSaml2Enabled: !isOpenIdEnabled });
    const element = fixture.nativeElement as HTMLElement;
    const settle = async () => {
      // A timeout without delay resolves after the promise callbacks that are already waiting.
      // Only then is the page drawn again, so the expectations see the result of the last answer.
      await new Promise((resolve) => setTimeout(resolve));
      fixture.detectChanges();
    };
    // The label is searched anew on each call, so a checkbox that was drawn again is still found.
    // A missing label makes the test fail right here.
    const toggle = (name: string) =>
      [...element.querySelectorAll('login-options label')]
        .find((label) => label.textContent.includes(name))!
        .querySelector('input')!;
    return { element, settle, toggle };
  };
  const path = '/sso/settings/login-options';

  it('cannot be changed before they have arrived', async () => {
    const { element, settle } = show();
    // The kind was already answered by show(), so only the settings are missing, and that alone
    // must keep the options away.
    refuse('/sso/settings');
    await settle();
    expect(element.querySelector('input')).toBeNull();
    element.querySelector<HTMLElement>('zn-load-failure button')!.click();
    answer('/sso/settings', stored);
    await settle();
    expect(element.querySelectorAll('login-options input')).toHaveLength(6);
  });

  it('cannot be changed before the kind of single sign-on is known', async () => {
    const { element, settle } = show(true, refuse);
    answer('/sso/settings', stored);
    await settle();
    expect(element.querySelector('input')).toBeNull();
    element.querySelector<HTMLElement>('zn-load-failure button')!.click();
    await settle();
    // The settings had arrived the first time, yet they are answered again: trying again asks for
    // both.
    answer('/sso/settings', stored);
    answer('/sso/isenabled', { isEnabled: false, isOpenIdEnabled: false, isSaml2Enabled: true });
    await settle();
    expect(element.querySelectorAll('login-options input')).toHaveLength(6);
  });

  it('are saved one after another, and go back when they are refused', async () => {
    const { settle, toggle } = show();
    answer('/sso/settings', stored);
    await settle();
    toggle('google').click();
    // Clicked before the first save has had any answer, so this change has to wait for its turn.
    toggle('facebook').click();
    await settle();
    // Answers the read that comes before the save; the save request itself exists only after this.
    answer('/sso/settings', stored);
    await settle();
    // Taken without an answer, so that its body can be checked before it is refused.
    const first = requestTo(path);
    expect(first.request.body).toMatchObject({ googleLoginEnabled: false, openIdAuthority: '' });
    first.flush({ httpStatusCode: 400, error: {} }, { status: 400, statusText: 'No' });
    await settle();

    // The refused change does not travel with the next one, but what another administrator has saved since then does.
    answer('/sso/settings', { ...stored, appleLoginEnabled: true });
    // Lets the queued change go out, built on the settings that were just read.
    await settle();
    const second = answer(path, { ...stored, facebookLoginEnabled: true });
    // Google is true again because its change was refused, facebook comes from the second click,
    // and apple from the read in between.
    expect(second.request.body).toMatchObject({
      googleLoginEnabled: true,
      facebookLoginEnabled: true,
      appleLoginEnabled: true,
    });
    await settle();
    // The boxes agree with the server's last answer: google is back on, and facebook has stayed
    // on.
    expect([toggle('google').checked, toggle('facebook').checked]).toEqual([true, true]);
  });

  it.each([
    ['OpenID Connect', true, { openIdLoginEnabled: true, saml2Enabled: false }],
    ['SAML2', false, { openIdLoginEnabled: false, saml2Enabled: true }],
  ])('switch single sign-on with %s', async (_, isOpenIdEnabled, expected) => {
    const { settle, toggle } = show(isOpenIdEnabled);
    answer('/sso/settings', stored);
    await settle();
    // The same box is clicked in both cases, and both protocols are stored as off. The kind
    // answered in show() alone decides which one is switched on: with OpenID enabled
    // openIdLoginEnabled becomes true, otherwise saml2Enabled does.
    toggle('singleSignOn').click();
    await settle();
    answer('/sso/settings', stored);
    await settle();
    expect(answer(path, stored).request.body).toMatchObject(expected);
  });
});
