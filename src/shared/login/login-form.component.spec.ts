/*
 * Drives the login form through its rendered inputs and button, with stubs in place of the
 * services it calls. Each test chooses what the back end answers by setting a shared variable,
 * submits, and then looks at the requests, the current user and the page that follows. The signal
 * and the mocks outlive a single test, so they are reset before each one.
 */
import { signal } from '@angular/core';
import { type ComponentFixture, TestBed } from '@angular/core/testing';
import { provideRouter, Router } from '@angular/router';
import { type Observable, of, Subject, throwError } from 'rxjs';
import type { TokenResponse } from '../../core/gateway/token-response';
import type { CurrentUser } from '../../core/member/current-user';
import { UserApprovalStatus } from '../../core/member/user-approval-status';
import { UsersService } from '../../core/member/users.service';
import { LandingPageService } from '../../core/navigation/landing-page.service';
import { ZnAuthService } from '../../core/sign-in/zn-auth.service';
import { LanguageService } from '../../core/translations/language.service';
import { EventLogService } from '../../core/usage-events/event-log.service';
import { LoginFormComponent } from './login-form.component';

describe('LoginFormComponent', () => {
  // A real signal, since the form both reads and sets it; a plain mock would not keep what
  // submitForm writes.
  const currentUser = signal<CurrentUser | null>(null);
  const log = vi.fn();
  const moveToLandingPage = vi.fn();
  let answer: Observable<Partial<TokenResponse>>;
  // Reads the answer at the time of the call, so a test can still replace it after the component
  // has been created.
  const loginLocalUser = vi.fn(() => answer);
  let fixture: ComponentFixture<LoginFormComponent>;
  let element: HTMLElement;

  beforeEach(async () => {
    // Clears the recorded calls but keeps the implementation, so loginLocalUser still returns the
    // answer.
    vi.clearAllMocks();
    currentUser.set(null);
    answer = of({ access_token: 'a/b', userName: 'a@b.example', userRoles: ['User'] });
    TestBed.configureTestingModule({
      providers: [
        provideRouter([]),
        { provide: UsersService, useValue: { currentUser } },
        { provide: LandingPageService, useValue: { moveToLandingPage } },
        { provide: ZnAuthService, useValue: { loginLocalUser } },
        { provide: EventLogService, useValue: { log } },
        { provide: LanguageService, useValue: { translate: (key: string) => key } },
      ],
    });
    fixture = TestBed.createComponent(LoginFormComponent);
    element = fixture.nativeElement as HTMLElement;
    await fixture.whenStable();
  });

  // Setting the value alone would leave the form control unchanged: reactive forms take over the
  // text on the input event.
  const type = (name: string, value: string) => {
    const input = element.querySelector<HTMLInputElement>(`input[name=${name}]`)!;
    input.value = value;
    input.dispatchEvent(new Event('input'));
  };
  const press = (key: string) =>
    element.querySelector('input[name=password]')!.dispatchEvent(new KeyboardEvent('keydown', { key }));
  // Waits for the rendering after the click, so that messages can be read from the element
  // straight away.
  const submit = async () => {
    element.querySelector<HTMLButtonElement>('[name=signInButton]')!.click();
    await fixture.whenStable();
  };

  it('says what is missing or wrong and sends nothing', async () => {
    // Both fields are still empty. submitForm marks them as touched and returns before the request
    // and before the log entry, which is why neither mock may have a call at the end.
    await submit();
    expect(element.textContent).toContain('emailIsRequired');
    expect(element.textContent).toContain('passwordIsRequired');
    type('email', 'nobody');
    await fixture.whenStable();
    expect(element.textContent).toContain('emailFormatIsIncorrect');
    expect(loginLocalUser).not.toHaveBeenCalled();
    expect(log).not.toHaveBeenCalled();
  });

  it('keeps the address of a refused visitor for the error dialog, but never replaces a member', async () => {
    // The error is made anew for each subscription, so all three submits below are refused. Each
    // refusal must also end the sending state, or the next submit would return early and the count
    // of three would not be reached.
    answer = throwError(() => new Error());
    type('email', 'a@b.example');
    type('password', 'wrong');
    await submit();
    expect(currentUser()).toEqual({ email: 'a@b.example' });

    // Somebody who is signed in but not yet approved gives way to the typed address, just as an
    // empty current user does.
    currentUser.set({ id: 6, email: 'waits@b.example', approvalStatus: UserApprovalStatus.Pending } as CurrentUser);
    await submit();
    expect(currentUser()).toEqual({ email: 'a@b.example' });

    const member = { id: 7, approvalStatus: UserApprovalStatus.Approved } as CurrentUser;
    currentUser.set(member);
    await submit();
    expect(loginLocalUser).toHaveBeenCalledTimes(3);
    // Compares by identity: for an approved member the form must leave the very same object in
    // place, not an equal copy.
    expect(currentUser()).toBe(member);
    expect(moveToLandingPage).not.toHaveBeenCalled();
  });

  it.each([
    ['Enter', 1],
    ['Enter followed by another key', 0],
  ])('takes %s for a submit %i times', (keys, requests) => {
    // Must come before the key press, because debounceTime sets its timer when the key arrives. A
    // timer set on the real clock would not move with advanceTimersByTime.
    vi.useFakeTimers();
    type('email', 'a@b.example');
    type('password', 'secret');
    press('Enter');
    // Stays below the 200 ms of the debounce. Enter alone is let through at 200 ms, within the 350
    // ms that pass in all. With x at 150 ms the wait starts again and ends at 350 ms with x as the
    // latest key, which the filter drops, so no request is sent.
    vi.advanceTimersByTime(150);
    if (keys !== 'Enter') {
      press('x');
    }
    vi.advanceTimersByTime(200);
    vi.useRealTimers();
    expect(loginLocalUser).toHaveBeenCalledTimes(requests);
    expect(moveToLandingPage).toHaveBeenCalledTimes(requests);
  });

  it('signs in once however often the button is pressed: a second time would leave the page asked for before', async () => {
    // Keeps the request open between the two presses. An answer made with of() would complete at
    // once, and the second press would rightly send another request.
    const token = new Subject<Partial<TokenResponse>>();
    answer = token;
    type('email', 'a@b.example');
    type('password', 'secret');
    await submit();
    await submit();
    // Has no userRoles, which counts as an ordinary account and leads to the landing page.
    token.next({ access_token: 'a' });
    expect(loginLocalUser).toHaveBeenCalledTimes(1);
    expect(moveToLandingPage).toHaveBeenCalledTimes(1);
  });

  it('sends an account of the older system to a new password', async () => {
    answer = of({ access_token: 'a/b', userName: 'a@b.example', userRoles: ['LegacyUser'] });
    // Replaces the navigation itself, since the test router has no routes and could not match the
    // address.
    const navigate = vi.spyOn(TestBed.inject(Router), 'navigate').mockResolvedValue(true);
    type('email', 'a@b.example');
    type('password', 'secret');
    await submit();
    // Both values arrive encoded once by the form: the slash of a/b becomes %2F and the @ of the
    // address %40. The router would encode them again when it writes the URL.
    expect(navigate).toHaveBeenCalledWith(['/account/forgotPassword'], {
      queryParams: { code: 'a%2Fb', email: 'a%40b.example' },
    });
    expect(moveToLandingPage).not.toHaveBeenCalled();
  });
});
