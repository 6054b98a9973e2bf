import { TestBed } from '@angular/core/testing';
import { MatDialogRef } from '@angular/material/dialog';
import { EMPTY, type Observable, of, throwError } from 'rxjs';
import { NoticesService } from '../../core/feedback/notices.service';
import { UsersService } from '../../core/member/users.service';
import { SubscriptionService } from '../../core/settings/subscription.service';
import { LanguageService } from '../../core/translations/language.service';
import { EventLogService } from '../../core/usage-events/event-log.service';
import { SubscriptionDialogComponent } from './subscription-dialog.component';

it.each<[string, Observable<unknown>, number]>([
  ['closes once the answers are saved', of(true), 1],
  ['keeps them after a failure', throwError(() => new Error('500')), 0],
])('%s', async (_, answer, closings) => {
  const dialog = { close: vi.fn(), disableClose: true };
  const userOptions = [{ subscriptionId: 4, value: true, translationKey: 'news' }];
  const subscriptions = {
    getAdditionalSettings: () => of([{ id: 4, userTypeIds: [1] }]),
    getUserSubscriptions: () => of({ userOptions }),
    updateSubscriptionEntries: vi.fn(() => answer),
  };
  TestBed.configureTestingModule({
    providers: [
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
  (fixture.nativeElement as HTMLElement).querySelector<HTMLElement>('#saveButton')!.click();
  expect(subscriptions.updateSubscriptionEntries).toHaveBeenCalledWith(userOptions, 7);
  expect(dialog).toMatchObject({ disableClose: false });
  expect(dialog.close).toHaveBeenCalledTimes(closings);
});
