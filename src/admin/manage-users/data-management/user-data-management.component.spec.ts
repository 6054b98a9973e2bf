import { TestBed } from '@angular/core/testing';
import { By } from '@angular/platform-browser';
import { provideRouter } from '@angular/router';
import { ApiErrorCode } from '../../../core/gateway/api-response';
import { answer, provideTestGateway, requestTo } from '../../../testing/gateway';
import { PeopleImportComponent } from './people-import.component';
import { UserDataManagementComponent } from './user-data-management.component';

afterEach(() => vi.useRealTimers());

it('takes no file while that of somebody else is read in, and asks until it is done', async () => {
  vi.useFakeTimers();
  TestBed.configureTestingModule({ providers: [provideTestGateway(), provideRouter([])] });
  const fixture = TestBed.createComponent(UserDataManagementComponent);
  const page = fixture.nativeElement as HTMLElement;
  const status = (isRunning: boolean) => {
    answer('/users-resources/upload-status', isRunning);
    TestBed.tick();
    return page.querySelector('zn-file-drop') === null;
  };
  TestBed.tick();
  expect(status(false)).toBe(false);

  const people = fixture.debugElement.query(By.directive(PeopleImportComponent));
  (people.componentInstance as PeopleImportComponent).chosen.emit(new File(['a'], 'people.csv'));
  const errors = [{ code: ApiErrorCode.PrepopulatedListUploadIsInProgress, message: '' }];
  requestTo('/users-resources/upload').flush({ content: { isSuccess: false, errors } });
  await vi.advanceTimersByTimeAsync(0);
  expect(status(true)).toBe(true);
  expect(page.textContent).toContain('uploadOfSomebodyElse');
  await vi.advanceTimersByTimeAsync(5000);
  expect(status(false)).toBe(false);
});
