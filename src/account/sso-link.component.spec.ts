import { TestBed } from '@angular/core/testing';
import { ActivatedRoute, provideRouter, Router } from '@angular/router';
import { of, throwError } from 'rxjs';
import { ZnApiService } from '../core/gateway/zn-api.service';
import { ZnAuthService } from '../core/sign-in/zn-auth.service';
import { SsoLinkComponent } from './sso-link.component';

describe('SsoLinkComponent', () => {
  const saml = ['Email', 'Saml2'];

  it.each([
    ['a member whom the link names goes on', 'token', 'a%2Fb', true, saml, '/feed'],
    ['another member signs in anew', 'token', 'a%2Fb', false, saml, 'Saml2'],
    ['a link without a key signs in anew', 'token', '', true, saml, 'Saml2'],
    ['a visitor signs in', false, 'a%2Fb', true, saml, 'Saml2'],
    ['a member goes on where single sign-on is not offered', 'token', '', true, ['OpenIdConnect'], '/feed'],
    ['a member goes home when the providers do not come', 'token', '', true, null, '/'],
  ])('%s', (_, token, key, isSame, providers, expected) => {
    const get = vi.fn(() => of(isSame));
    const auth = {
      isTokenExistAndNotExpired: () => token,
      getAvailableLoginProviders: () =>
        providers ? of(providers.map((name) => ({ name }))) : throwError(() => new Error()),
      externalLogin: vi.fn(),
    };
    TestBed.configureTestingModule({
      providers: [
        provideRouter([]),
        { provide: ActivatedRoute, useValue: { snapshot: { data: { providerAnswer: `#x=1&provider_key=${key}` } } } },
        { provide: ZnApiService, useValue: { get } },
        { provide: ZnAuthService, useValue: auth },
      ],
    });
    const navigate = vi.spyOn(TestBed.inject(Router), 'navigateByUrl').mockResolvedValue(true);
    TestBed.createComponent(SsoLinkComponent);

    expect([...navigate.mock.calls, ...auth.externalLogin.mock.calls]).toEqual([[expected]]);
    expect(get.mock.calls).toEqual(token && key ? [['/Account/saml2-check/a%2Fb']] : []);
  });
});
