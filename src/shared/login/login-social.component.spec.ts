/*
 * Checks which ways to sign in are offered for a given list of providers, and when the button for
 * administrators joins them. Each row renders the component inside a small host and compares the
 * visible texts, in document order, with one expected string. Translations return their keys, so
 * the expected strings are mostly keys.
 */
import { Component } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { MatIconRegistry } from '@angular/material/icon';
import { EMPTY, of } from 'rxjs';
import { ZnAuthService } from '../../core/sign-in/zn-auth.service';
import { LanguageService } from '../../core/translations/language.service';
import { LoginSocialComponent } from './login-social.component';

/**
 * Needed because the form is projected content, which only a surrounding template can supply. The
 * bold text stands for it and shows up where Email is offered.
 */
@Component({
  imports: [LoginSocialComponent],
  template: `<zn-login-social [isLoginMode]="true"><b>form</b></zn-login-social>`,
})
class HostComponent {}

describe('LoginSocialComponent', () => {
  it.each([
    [['Email'], 'form iAmAnAdmin'],
    [['Google', 'Email'], 'signInWithGoogle Or form'],
    [['Saml2'], 'College account iAmAnAdmin'],
    [['Somebody', 'Apple'], 'signInWithApple iAmAnAdmin'],
    [[], 'iAmAnAdmin'],
  ])('offers %j as "%s"', async (names, expected) => {
    // Each provider gets the same caption, but only the Saml2 row expects it. Somebody has one too
    // and still gets no button.
    const providers = names.map((name) => ({ name, caption: 'College account', url: '', state: '' }));
    TestBed.configureTestingModule({
      providers: [
        { provide: ZnAuthService, useValue: { getAvailableLoginProviders: () => of(providers) } },
        { provide: LanguageService, useValue: { translate: (key: string) => key, setDirectionRtl: () => 'ltr' } },
      ],
    });
    // Keeps mat-icon from looking up the Google icon, which is not registered here; EMPTY
    // completes without delivering one.
    vi.spyOn(TestBed.inject(MatIconRegistry), 'getNamedSvgIcon').mockReturnValue(EMPTY);
    const fixture = TestBed.createComponent(HostComponent);
    await fixture.whenStable();
    expect(textOf(fixture.nativeElement as HTMLElement)).toBe(expected);
  });
});

/**
 * Collects buttons, paragraphs and the projected form. It may stand below its use, as the tests
 * run after the whole module has been evaluated.
 */
const textOf = (element: HTMLElement) =>
  [...element.querySelectorAll('button, p, b')].map(({ textContent }) => textContent.trim()).join(' ');
