import { TestBed } from '@angular/core/testing';
import { ActivatedRoute, convertToParamMap, provideRouter } from '@angular/router';
import { of } from 'rxjs';
import type { CurrentUser } from '../../../core/member/current-user';
import { UsersService } from '../../../core/member/users.service';
import { RegistrationStep } from '../../../core/registration/registration-step';
import { LanguageService } from '../../../core/translations/language.service';
import { answer, provideTestGateway, requestTo } from '../../../testing/gateway';
import { RegistrationState } from '../registration-state';
import { RegistrationReturnComponent } from './registration-return.component';

const member = { id: 7 } as CurrentUser;

/** Opens the link of a confirmation mail. */
function open(user: CurrentUser | null, step?: RegistrationStep) {
  localStorage.clear();
  const snapshot = {
    paramMap: convertToParamMap({ afterEmailConfirm: '1', userId: '7' }),
    queryParamMap: convertToParamMap({ code: 'once' }),
  };
  TestBed.configureTestingModule({
    providers: [
      provideTestGateway(),
      provideRouter([{ path: '**', children: [] }]),
      { provide: ActivatedRoute, useValue: { snapshot } },
    ],
  });
  TestBed.inject(UsersService).currentUser.set(user);
  TestBed.inject(RegistrationState).update({ step });
  const fixture = TestBed.createComponent(RegistrationReturnComponent);
  const [goOn, finish] = [vi.fn(), vi.fn()];
  fixture.componentInstance.notifyGoNextPage.subscribe(goOn);
  fixture.componentInstance.notifyFinishRegistration.subscribe(finish);
  return { fixture, outcome: () => [goOn, finish].map(({ mock }) => mock.calls.length) };
}

it.each([
  ['a visitor', null],
  ['the member who is on the way', member],
])('the code of a confirmation mail leads %s on, after a failure, too', async (_, user) => {
  const { fixture, outcome } = open(user, user ? RegistrationStep.AdvancedProfile : undefined);
  const speak = vi.spyOn(TestBed.inject(LanguageService), 'initTranslation').mockReturnValue(of(true));
  const tryAgain = async () => {
    await fixture.whenStable();
    (fixture.nativeElement as HTMLElement).querySelector('button')!.click();
  };

  if (!user) {
    answer('/Account/ConfirmEmail?userId=7&code=once', 'token');
    requestTo('/Account/CurrentUser').error(new ProgressEvent('error'));
    await tryAgain();
    requestTo('/Account/CurrentUser').flush({ content: { id: 7, sharedLanguageId: 3 } });
    expect(speak).toHaveBeenCalledWith(3);
  }
  requestTo('/UserProfile/7').error(new ProgressEvent('error'));
  await tryAgain();
  answer('/UserProfile/7', { userTypes: [{ id: 2 }] });
  requestTo('/registration/steps').error(new ProgressEvent('error'));
  await tryAgain();
  expect(outcome()).toEqual([0, 0]);
  answer('/UserProfile/7', { userTypes: [{ id: 2 }] });
  answer('/registration/steps', []);
  expect(outcome()).toEqual([1, 0]);
});

it('the code of a confirmation mail leads nobody through the steps again', () => {
  const { outcome } = open(member);
  answer('/Account/ConfirmEmail?userId=7&code=once', 'Email already confirmed');
  expect(outcome()).toEqual([0, 1]);
});
