/*
 * Opens the dialog with stubbed services, presses the first switch, changes what the server would
 * answer, and then saves. The two rows differ in whether updating succeeds. They check which
 * answers are sent last, that the dialog can be closed afterwards, and whether it closes by
 * itself.
 */
import { TestBed } from '@angular/core/testing';
import { MatDialogRef } from '@angular/material/dialog';
import { EMPTY, type Observable, of, throwError } from 'rxjs';
import { NoticesService } from '../../core/feedback/notices.service';
import { emptyRefuses } from '../../core/gateway/request-options';
import { UsersService } from '../../core/member/users.service';
import { SubscriptionService } from '../../core/settings/subscription.service';
import { LanguageService } from '../../core/translations/language.service';
import { EventLogService } from '../../core/usage-events/event-log.service';
import { provideTestGateway } from '../../testing/gateway';
import { SubscriptionDialogComponent } from './subscription-dialog.component';

/**
 * Ids 4 and 5 match those from getAdditionalSettings below; the switch pressed in the test is the
 * first, "news".
 */
const answersOf = (news: boolean, meetings: boolean) => [
  { subscriptionId: 4, value: news, translationKey: 'news' },
  { subscriptionId: 5, value: meetings, translationKey: 'meetings' },
];

// In the first row "news" was switched on here and "meetings" elsewhere, so both are sent as true.
// In the second every update fails, and "news" is expected to be false again although its switch
// was pressed.
it.each<[string, Observable<unknown>, ReturnType<typeof answersOf>, number]>([
  ['saves what was answered here and elsewhere, and closes', of(true), answersOf(true, true), 1],
  ['stays after a failure', throwError(() => new Error('500')), answersOf(false, true), 0],
])('%s', async (_, answer, saved, closings) => {
  const dialog = { close: vi.fn(), disableClose: true };
  let userOptions = answersOf(false, false);
  const subscriptions = {
    getAdditionalSettings: () => of([4, 5].map((id) => ({ id, order: id, userTypeIds: [1] }))),
    // Reads the variable at each call, so a later change to it looks like a change on the server.
    getUserSubscriptions: () => of({ userOptions }),
    updateSubscriptionEntries: vi.fn(() => answer),
  };
  TestBed.configureTestingModule({
    providers: [
      provideTestGateway(),
      { provide: MatDialogRef, useValue: dialog },
      { provide: SubscriptionService, useValue: subscriptions },
      { provide: UsersService, useValue: { currentUser: () => ({ id: 7 }), getCurrentUserTypeIds: () => [1] } },
      { provide: LanguageService, useValue: { translate: (key: string) => key, getUpdated: () => EMPTY } },
      { provide: NoticesService, useValue: { tell: () => undefined } },
      { provide: EventLogService, useValue: { log: () => undefined } },
    ],
  });
  const fixture = TestBed.createComponent(SubscriptionDialogComponent);
  await fixture.whenStable();
  const press = (selector: string) =>
    (fixture.nativeElement as HTMLElement).querySelector<HTMLElement>(selector)!.click();
  press('zn-switch input');
  // Stands for an answer given elsewhere while the dialog is open. It reaches the saved answers
  // only if they are read afresh on saving.
  userOptions = answersOf(false, true);
  press('#saveButton');
  expect(subscriptions.updateSubscriptionEntries).toHaveBeenLastCalledWith(saved, 7, emptyRefuses);
  // It began as true; both outcomes must release it.
  expect(dialog).toMatchObject({ disableClose: false });
  expect(dialog.close).toHaveBeenCalledTimes(closings);
});
