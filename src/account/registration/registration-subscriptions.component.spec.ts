/*
 * Checks when the subscriptions step lets a newcomer go on, by clicking its button against a test
 * gateway and counting what the output emits. Covered are a bare `false`, a failure with
 * `isSuccess` false, and options that could not be loaded.
 */
import { TestBed } from '@angular/core/testing';
import { provideRouter } from '@angular/router';
import { answer, provideTestGateway, requestTo } from '../../testing/gateway';
import { ZnErrorsService } from '../../core/feedback/zn-errors.service';
import { RegistrationSubscriptionsComponent } from './registration-subscriptions.component';

// The last number is how often the step goes on; the error is told once in both cases.
it.each([
  ['goes on when the back end answers with false', { isSuccess: true, data: false }, 1],
  ['stays when it says what is wrong', { isSuccess: false, data: false }, 0],
])('a step of the registration %s, and tells it', async (_, content, steps) => {
  TestBed.configureTestingModule({ providers: [provideTestGateway(), provideRouter([])] });
  const [told, goOn] = [vi.fn(), vi.fn()];
  TestBed.inject(ZnErrorsService).getAppError().subscribe(told);
  const fixture = TestBed.createComponent(RegistrationSubscriptionsComponent);
  fixture.componentInstance.notifyGoNextPage.subscribe(goOn);
  // Answered before the click, because the button is disabled while the options are loading. An
  // empty list is enough: the step still sends its request.
  answer('/GeneralSettings/AdditionalSettings/0', []);
  await fixture.whenStable();
  (fixture.nativeElement as HTMLElement).querySelector<HTMLElement>('#subscriptionsUpdateButton')!.click();
  // The -1 is the component's fallback for a missing current user.
  requestTo('/user-settings/-1/subscriptions').flush({ content: { ...content, errors: [] } });
  expect([told, goOn].map(({ mock }) => mock.calls.length)).toEqual([1, steps]);
});

it('waits for the options, but holds nobody when they do not arrive', async () => {
  TestBed.configureTestingModule({ providers: [provideTestGateway(), provideRouter([])] });
  const fixture = TestBed.createComponent(RegistrationSubscriptionsComponent);
  const goOn = vi.fn();
  fixture.componentInstance.notifyGoNextPage.subscribe(goOn);
  await fixture.whenStable();
  const button = (fixture.nativeElement as HTMLElement).querySelector<HTMLButtonElement>('#subscriptionsUpdateButton')!;
  expect(button.disabled).toBe(true);
  // The failure ends the loading, which enables the button again.
  requestTo('/GeneralSettings/AdditionalSettings/0').flush(null, { status: 500, statusText: 'Broken' });
  await fixture.whenStable();
  button.click();
  // No saving request has been answered, so the emission can only come from the branch for a
  // failed load.
  expect(goOn).toHaveBeenCalledOnce();
});
