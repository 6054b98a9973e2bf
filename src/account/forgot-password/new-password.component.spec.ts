import { TestBed } from '@angular/core/testing';
import { provideRouter, Router } from '@angular/router';
import { type Observable, of, throwError } from 'rxjs';
import { OfferedTokenService } from '../../core/sign-in/offered-token.service';
import { LanguageService } from '../../core/translations/language.service';
import { RegisterService } from '../register.service';
import { NewPasswordComponent } from './new-password.component';

describe('NewPasswordComponent', () => {
  it.each<[string, Observable<string | null>, { isDone: boolean; isRefused: boolean }]>([
    ['signs in with the answer', of('token'), { isDone: true, isRefused: false }],
    ['says so when the back end refuses the code', of(null), { isDone: false, isRefused: true }],
    ['does not blame the code when the request fails', throwError(() => ({})), { isDone: false, isRefused: false }],
  ])('%s', async (_, answer, { isDone, isRefused }) => {
    const submitNewPassword = vi.fn(() => answer);
    const take = vi.fn(() => of(true));
    TestBed.configureTestingModule({
      providers: [
        provideRouter([]),
        { provide: LanguageService, useValue: { translate: (key: string) => key } },
        { provide: RegisterService, useValue: { submitNewPassword } },
        { provide: OfferedTokenService, useValue: { take } },
      ],
    });
    const navigate = vi.spyOn(TestBed.inject(Router), 'navigateByUrl').mockResolvedValue(true);
    const fixture = TestBed.createComponent(NewPasswordComponent);
    fixture.componentRef.setInput('email', 'a@b.example');
    fixture.componentRef.setInput('code', 'a/b');
    await fixture.whenStable();
    const element = fixture.nativeElement as HTMLElement;
    element.querySelectorAll('input').forEach((input) => {
      input.value = 'Secret12!';
      input.dispatchEvent(new Event('input'));
    });
    element.querySelector('button')!.click();
    await fixture.whenStable();

    expect(submitNewPassword).toHaveBeenCalledWith({
      email: 'a@b.example',
      code: 'a/b',
      password: 'Secret12!',
      confirmPassword: 'Secret12!',
    });
    expect(element.querySelector('[role=alert]') !== null).toBe(isRefused);
    expect([navigate.mock.calls, take.mock.calls]).toEqual(isDone ? [[['/feed']], [['token', null, true]]] : [[], []]);
    expect(element.querySelector('input')!.value).toBe('Secret12!');
  });
});
