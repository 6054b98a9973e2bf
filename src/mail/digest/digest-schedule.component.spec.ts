import { HttpTestingController } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { provideRouter } from '@angular/router';
import { NoticesService } from '../../core/feedback/notices.service';
import { EventLogService } from '../../core/usage-events/event-log.service';
import { answer, provideTestGateway, requestTo } from '../../testing/gateway';
import { DigestFrequency, type DigestScheduleDto } from '../model/digest';
import { SendToType } from '../model/send-to-type';
import { DigestScheduleComponent } from './digest-schedule.component';

const stored: DigestScheduleDto = {
  sendTo: SendToType.MailingList,
  mailingListIds: [1, 2, 3, 4, 5, 6, 7, 8, 9, 10],
  affiliations: null,
  replyEmailAddress: 'alumni@college.test',
  frequency: DigestFrequency.Weekly,
  day: 4,
  hour: '08:00:00',
  timeZone: 'Europe/London',
  sendToPrepopWithoutAffiliation: false,
  nextDigestDate: '2026-03-05T08:00:00Z',
};

describe('DigestScheduleComponent', () => {
  const open = async (schedule = stored) => {
    Element.prototype.scrollIntoView = vi.fn();
    vi.spyOn(Element.prototype, 'getClientRects').mockReturnValue([{}] as never);
    TestBed.configureTestingModule({
      providers: [
        provideTestGateway(),
        provideRouter([]),
        { provide: NoticesService, useValue: { tell: vi.fn() } },
        { provide: EventLogService, useValue: { log: vi.fn() } },
      ],
    });
    const fixture = TestBed.createComponent(DigestScheduleComponent);
    const page = fixture.nativeElement as HTMLElement;
    fixture.detectChanges();
    answer('/digests/schedule', schedule);
    answer('/UserTypes', [{ id: 1, eTranslationId: 1 }]);
    answer(
      '/distribution-lists/mailing-view',
      Array.from({ length: 12 }, (_, index) => ({ id: index + 1, name: `List ${index + 1}` })),
    );
    await fixture.whenStable();
    const press = async (selector: string) => {
      document.querySelector<HTMLElement>(selector)!.click();
      await fixture.whenStable();
    };
    return { page, press };
  };
  const listField = '#digest_schedule_choose_mailing_list';
  const save = '.save-bar .btn.primary';

  it('takes ten mailing lists and no more', async () => {
    const { page, press } = await open();
    await press(listField);
    const options = document.querySelectorAll<HTMLElement>('[role="listbox"] [role="option"]');
    options[11]!.click();
    expect(TestBed.inject(NoticesService).tell).toHaveBeenCalledWith('digest_ChooseUpToTenMailingLists');
    await press(save);
    answer('/digests/schedule', stored);
    const request = requestTo('/digests/schedule');
    const { nextDigestDate, ...unchanged } = stored;
    expect(request.request.body).toEqual(unchanged);
    request.flush({ content: { isSuccess: true, data: nextDigestDate, errors: [] } });
    expect(page.querySelector(listField)!.textContent).not.toContain('List 12');
  });

  it('sends to people once that is chosen, whatever lists were chosen before, but not to nobody', async () => {
    const { page, press } = await open();
    await press('#digest_schedule_send_to_users_box input');
    await press(save);
    expect(page.textContent).toContain('digestNeedsRecipients');
    await press('#sendToPrepopUsersTestId');
    await press(save);
    answer('/digests/schedule', stored);
    expect(requestTo('/digests/schedule').request.body).toMatchObject({
      sendTo: SendToType.Both,
      affiliations: [],
      mailingListIds: null,
      sendToPrepopWithoutAffiliation: true,
    });
  });

  it('asks for other recipients once the chosen lists are deleted', async () => {
    const { page, press } = await open({ ...stored, mailingListIds: [77] });
    expect(page.textContent).toContain('digestNeedsRecipients');
    expect(page.querySelector('next-digest')).toBeNull();
    await press(save);
    TestBed.inject(HttpTestingController).expectNone(({ method }) => method === 'POST');
  });
});
