import { TestBed } from '@angular/core/testing';
import { MatIconRegistry } from '@angular/material/icon';
import { ActivatedRoute, provideRouter, Router } from '@angular/router';
import { EMPTY, type Observable, of } from 'rxjs';
import { ZnErrorsService } from '../../core/feedback/zn-errors.service';
import { OfferedTokenService } from '../../core/sign-in/offered-token.service';
import { ZnAuthService } from '../../core/sign-in/zn-auth.service';
import { LanguageService } from '../../core/translations/language.service';
import { RegisterService } from '../register.service';
import { LoginAddAnotherComponent } from './login-add-another.component';

describe('LoginAddAnotherComponent', () => {
  const addLogin = vi.fn((): Observable<string> => of('new'));
  const forgotPassword = vi.fn(() => of(null));
  const take = vi.fn(() => of(true));
  let element: HTMLElement;

  const render = async (providerAnswer: string, inputs: Record<string, unknown> = {}) => {
    sessionStorage.clear();
    TestBed.configureTestingModule({
      providers: [
        provideRouter([]),
        { provide: ActivatedRoute, useValue: { snapshot: { data: { providerAnswer } } } },
        { provide: OfferedTokenService, useValue: { take } },
        { provide: LanguageService, useValue: { translate: (key: string) => key } },
        { provide: RegisterService, useValue: { forgotPassword } },
        { provide: ZnAuthService, useValue: { getSSOButtonCaption: () => of('College account'), addLogin } },
      ],
    });
    vi.spyOn(TestBed.inject(MatIconRegistry), 'getNamedSvgIcon').mockReturnValue(EMPTY);
    const router = TestBed.inject(Router);
    const calls = [vi.spyOn(router, 'navigateByUrl'), vi.spyOn(router, 'navigate')] as const;
    calls.forEach((call) => call.mockResolvedValue(true));
    const fixture = TestBed.createComponent(LoginAddAnotherComponent);
    Object.entries(inputs).forEach(([name, value]) => fixture.componentRef.setInput(name, value));
    await fixture.whenStable();
    element = fixture.nativeElement as HTMLElement;
    return calls;
  };
  const textOf = (node: Element | null) => node?.textContent.replace(/\s+/g, ' ').trim();
  const buttons = () => [...element.querySelectorAll('button')];

  it.each([
    ['Google,Saml2', 'Saml2', 'Google.', ['continueWith Google']],
    ['Saml2', 'Saml2', 'College account, loginMethodDisabled.', []],
    ['Email,Google', '', 'Email, Google.', ['continueWith Google']],
    ['Your account was stolen,Google', '', 'Google.', ['continueWith Google']],
  ])('names %s without %s', async (providers, disabled, sentence, ways) => {
    await render(`#&providers=${providers}&disabledProviders=${disabled}&loginProvider=LinkedIn&userId=5`);
    expect(textOf(element.querySelector('.lead'))).toBe(`youAlreadyHaveAnAccountUsing ${sentence}`);
    expect(buttons().map(textOf)).toEqual([...ways, 'add LinkedIn login']);
  });

  it('links the new login with what the address brought, and keeps none of it there', async () => {
    const [navigateByUrl] = await render('#check=c&providers=Email&loginProvider=LinkedIn&userId=5&k=a%3D');
    expect(navigateByUrl).toHaveBeenCalledWith('/', { replaceUrl: true });
    buttons()[0]!.click();
    expect(addLogin).toHaveBeenCalledWith({ loginProvider: 'LinkedIn', providerKey: 'a=', userId: 5, check: 'c' });
    // Nobody has gone to the provider from here.
    expect(take).toHaveBeenCalledWith('new', null, false);
    expect(navigateByUrl).toHaveBeenLastCalledWith('/feed');
  });

  it('says so when the new login was not accepted', async () => {
    addLogin.mockReturnValueOnce(EMPTY);
    const [navigateByUrl] = await render('#providers=Email&loginProvider=LinkedIn&userId=5');
    const report = vi.spyOn(TestBed.inject(ZnErrorsService), 'notifyGenericError');
    buttons()[0]!.click();
    expect(report).toHaveBeenCalledWith('ErrorMessageGenericError');
    expect(navigateByUrl).not.toHaveBeenCalledWith('/feed');
  });

  it('sends the mail for a password when the account has none', async () => {
    const inputs = { userProviders: 'Google', email: 'a+b@c.example', code: '7', isForgotPassword: true };
    const [, navigate] = await render('#loginProvider=LinkedIn', inputs);
    expect(buttons().map(textOf)).toEqual(['continueWith Google', 'addPasswordForEmailLogin']);
    buttons()[1]!.click();
    expect(forgotPassword).toHaveBeenCalledWith('a+b@c.example', true);
    expect(navigate).toHaveBeenCalledWith(['/account/forgotPassword'], {
      queryParams: { code: '7', email: 'a%2Bb%40c.example', forgotPasswordStep: 1 },
    });
  });
});
