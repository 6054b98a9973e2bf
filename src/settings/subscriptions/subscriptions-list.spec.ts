/*
 * Opens the list for member 7, who has never answered, clicks the first switch and compares the
 * logged events after each step. The same steps run once for the member and once for an
 * administrator.
 */
import { signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { EMPTY, of } from 'rxjs';
import { NoticesService } from '../../core/feedback/notices.service';
import { UsersService } from '../../core/member/users.service';
import { SubscriptionService } from '../../core/settings/subscription.service';
import { LanguageService } from '../../core/translations/language.service';
import { EventLogService } from '../../core/usage-events/event-log.service';
import { provideTestGateway } from '../../testing/gateway';
import { SubscriptionsListComponent } from './subscriptions-list.component';

// The columns are the title, the id of the viewer, the events after opening and those after the
// click. Opening logs three times "off" for the member; the administrator's click logs the two
// untouched options first, then its own "on".
it.each([
  ['the member', 7, ['off', 'off', 'off'], ['off', 'off', 'off', 'on']],
  ['an administrator', 1, [], ['off', 'off', 'on']],
])('counts each "no" that is stored for the first time by %s once', async (_, id, opened, changed) => {
  const device = signal('desktop');
  const log = vi.fn<(channel: string, name: string, fields: { type: string }) => unknown>(() => device());
  const subscriptions = {
    getAdditionalSettings: () => of([4, 5, 6].map((option) => ({ id: option, order: 1, titleTranslationId: 'news' }))),
    // No stored answers makes the member new, so the entries are built from the options, all with
    // "no".
    getUserSubscriptions: () => of({ userOptions: [] }),
    updateSubscriptionEntries: () => of(true),
  };
  TestBed.configureTestingModule({
    providers: [
      provideTestGateway(),
      { provide: SubscriptionService, useValue: subscriptions },
      { provide: UsersService, useValue: { currentUser: () => ({ id }) } },
      { provide: LanguageService, useValue: { translate: (key: string) => key, getUpdated: () => EMPTY } },
      { provide: NoticesService, useValue: { tell: () => undefined } },
      { provide: EventLogService, useValue: { log } },
    ],
  });
  const logged = () => log.mock.calls.map(([, , { type }]) => type.replace('subscriptions_', ''));
  const fixture = TestBed.createComponent(SubscriptionsListComponent);
  fixture.componentRef.setInput('userId', 7);
  await fixture.whenStable();
  // `log` reads this signal. If the effect in the component tracked that read, the change would
  // run it again and log three more.
  device.set('mobile');
  await fixture.whenStable();
  expect(logged()).toEqual(opened);
  (fixture.nativeElement as HTMLElement).querySelector('input')!.click();
  expect(logged()).toEqual(changed);
});
