import { TestBed } from '@angular/core/testing';
import { ActivatedRoute, convertToParamMap, provideRouter } from '@angular/router';
import type { CurrentUser } from '../../../core/member/current-user';
import { UsersService } from '../../../core/member/users.service';
import { answer, provideTestGateway, requestTo } from '../../../testing/gateway';
import { RegistrationReturnComponent } from './registration-return.component';

it.each([
  ['a visitor', null],
  ['the member who came with it before', { id: 7 } as CurrentUser],
])('the code of a confirmation mail leads %s on, after a failure, too', async (_, member) => {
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
  TestBed.inject(UsersService).currentUser.set(member);
  const fixture = TestBed.createComponent(RegistrationReturnComponent);
  const [goOn, finish] = [vi.fn(), vi.fn()];
  fixture.componentInstance.notifyGoNextPage.subscribe(goOn);
  fixture.componentInstance.notifyFinishRegistration.subscribe(finish);
  const tryAgain = async () => {
    await fixture.whenStable();
    (fixture.nativeElement as HTMLElement).querySelector('button')!.click();
  };

  if (!member) {
    answer('/Account/ConfirmEmail?userId=7&code=once', 'token');
    requestTo('/Account/CurrentUser').error(new ProgressEvent('error'));
    await tryAgain();
    requestTo('/Account/CurrentUser').flush({ content: { id: 7 } });
  }
  requestTo('/UserProfile/7').error(new ProgressEvent('error'));
  await tryAgain();
  answer('/UserProfile/7', { userTypes: [{ id: 2 }] });
  requestTo('/registration/steps').error(new ProgressEvent('error'));
  await tryAgain();
  expect([goOn, finish].map(({ mock }) => mock.calls.length)).toEqual([0, 0]);
  answer('/UserProfile/7', { userTypes: [{ id: 2 }] });
  answer('/registration/steps', []);
  expect([goOn, finish].map(({ mock }) => mock.calls.length)).toEqual([1, 0]);
});
