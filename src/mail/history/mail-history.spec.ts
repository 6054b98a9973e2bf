import { TestBed } from '@angular/core/testing';
import { provideRouter, Router } from '@angular/router';
import { provideEffects } from '@ngrx/effects';
import { provideState, provideStore } from '@ngrx/store';
import { EventLogService } from '../../core/usage-events/event-log.service';
import { eventually } from '../../testing/eventually';
import { answer, provideTestGateway, requestTo } from '../../testing/gateway';
import { EmailMessageType } from '../model/email-message-type';
import { HistoryStatisticsComponent } from './history-statistics.component';
import { MailHistoryEffects } from './mail-history.effects';
import { mailHistoryFeature } from './mail-history-state';

/**
 * Numbers the messages from `first` on, while recipientCount starts at 0 again: page(1, 20) gives
 * ids 1 to 20 with counts 0 to 19.
 */
const page = (first: number, count: number) =>
  Array.from({ length: count }, (_, index) => ({
    id: first + index,
    subject: `Message ${first + index}`,
    sentDate: '2026-03-05T08:00:00Z',
    type: EmailMessageType.Newsletter,
    recipientCount: index,
  }));

it('lists what was sent, each group apart, and asks again for a page that did not come', async () => {
  TestBed.configureTestingModule({
    providers: [
      provideTestGateway(),
      provideRouter([{ path: '**', children: [] }]),
      provideStore(),
      provideState(mailHistoryFeature),
      provideEffects(MailHistoryEffects),
      { provide: EventLogService, useValue: { log: vi.fn() } },
    ],
  });
  const router = TestBed.inject(Router);
  await router.navigateByUrl('/admin/mail/history');
  const fixture = TestBed.createComponent(HistoryStatisticsComponent);
  const element = fixture.nativeElement as HTMLElement;
  const subjects = () => [...element.querySelectorAll('tbody .strong')].map(({ textContent }) => textContent.trim());
  const platform = '/mail/mail-history';
  fixture.detectChanges();
  expect(answer(platform, page(1, 20)).request.body).toEqual({ pageNumber: 1, perPage: 20 });
  await fixture.whenStable();
  expect(subjects()).toHaveLength(20);
  // The first two rows have 0 and 1 recipients: a count of 0 is plain text, a count of 1 has a
  // button.
  const counts = [...element.querySelectorAll('td.num')].slice(0, 2);
  expect(counts.map((cell) => [cell.textContent.trim(), !!cell.querySelector('button')])).toEqual([
    ['0', false],
    ['1', true],
  ]);

  const more = () => element.querySelector<HTMLElement>('.list-end button')!;
  const trigger = fixture.debugElement.query((node) => node.name === 'zn-scroll-trigger');
  trigger.triggerEventHandler('scrolled');
  // Page 2 fails here. The button at the end of the list must then ask for page 2 again and not go
  // on to page 3.
  requestTo(platform).flush('', { status: 500, statusText: 'Down' });
  await eventually(() => expect(more()).toBeTruthy());
  more().click();
  expect(answer(platform, page(21, 1)).request.body).toEqual({ pageNumber: 2, perPage: 20 });
  await fixture.whenStable();
  expect(subjects()).toHaveLength(21);

  // The same component stays in use, so the 21 platform rows have to give way to the group's own.
  await router.navigateByUrl('/groups/20/messaging/history');
  await fixture.whenStable();
  answer('/groups/20/mail/group-admin-messages', page(90, 1));
  await fixture.whenStable();
  expect(subjects()).toEqual(['Message 90']);
});
