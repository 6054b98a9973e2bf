import { TestBed } from '@angular/core/testing';
import { NoticesService } from '../../core/feedback/notices.service';
import { SubscriptionService } from '../../core/settings/subscription.service';
import { eventually } from '../../testing/eventually';
import { answer, provideTestGateway, requestTo } from '../../testing/gateway';
import { SendToType } from '../model/send-to-type';
import { AutomaticEmailsComponent } from './automatic-emails.component';

it('saves each switch at once, remembers who got the e-mail, and goes back when that is refused', async () => {
  TestBed.configureTestingModule({
    providers: [provideTestGateway(), { provide: NoticesService, useValue: { tell: vi.fn() } }],
  });
  TestBed.inject(SubscriptionService).featureSettings.set({
    isMentoringAutomaticEmailsEnabled: true,
    isBirthdayAutomaticEmailsEnabled: true,
    isClassAutomaticEmailsEnabled: true,
  });
  const fixture = TestBed.createComponent(AutomaticEmailsComponent);
  const page = fixture.nativeElement as HTMLElement;
  const path = '/automatic-emails/settings';
  fixture.detectChanges();
  const stored = {
    mentoringEmailSendType: SendToType.Both,
    birthdayEmailSendType: SendToType.Registered,
    classEmailSendType: null,
  };
  answer(path, stored);
  await fixture.whenStable();
  const [, birthday, classEmail] = page.querySelectorAll<HTMLInputElement>('input[role="switch"]');
  expect(page.querySelectorAll('automatic-email-card')).toHaveLength(3);

  const sendNow = () => page.querySelector<HTMLButtonElement>('[id$="SendEmailNow"]')!;
  const press = async (toggle: HTMLInputElement, isRefused = false) => {
    toggle.click();
    await fixture.whenStable();
    answer(path, stored);
    await fixture.whenStable();
    const request = requestTo(path);
    // What is sent by hand goes out as it is stored.
    expect(sendNow().disabled).toBe(true);
    request.flush({ content: { isSuccess: !isRefused, data: true, errors: [] } });
    await fixture.whenStable();
    if (isRefused) {
      answer(path, stored);
    }
    await eventually(() => expect(sendNow().disabled).toBe(false));
    return request.request.body as unknown;
  };
  expect(await press(birthday!)).toEqual({ settingKeyType: 93, value: null });
  expect(await press(birthday!)).toEqual({ settingKeyType: 93, value: SendToType.Registered });
  expect(await press(classEmail!)).toEqual({ settingKeyType: 94, value: SendToType.Prepopulated });
  await press(birthday!, true);
  await eventually(() => expect(birthday!.checked).toBe(true));
});
