/*
 * Drives the whole sync log page against a test gateway. Setting up the component already asks for
 * the first page, so each test answers that request before it goes on, and later clicks and typing
 * bring further requests. A tick after each step lets signals and view settle, so that the next
 * request exists and the last answer is on the page. Notices are collected in said and compared
 * there.
 */
import { signal } from '@angular/core';
import { TestBed, type ComponentFixture } from '@angular/core/testing';
import { provideRouter } from '@angular/router';
import { CrmExecutionType } from '../../../core/crm/crm-execution-type';
import { CrmType } from '../../../core/crm/crm-type';
import { ZnCrmService } from '../../../core/crm/zn-crm.service';
import { MobileService } from '../../../core/device/mobile.service';
import { NoticesService } from '../../../core/feedback/notices.service';
import { eventually } from '../../../testing/eventually';
import { answer, provideTestGateway } from '../../../testing/gateway';
import { CrmFieldSyncStatus, CrmSyncFilter, CrmSyncStatusCode, type CrmSyncLogEntry } from '../model/crm-log';
import { SyncLogComponent } from './sync-log.component';

/**
 * A failed entry unless told otherwise. The user id is the length of the first name, so Leila gets
 * 5. The details are spread last and win: user: undefined gives the entry of a deleted member.
 */
const entryOf = (firstName: string, details: Partial<CrmSyncLogEntry> = {}): CrmSyncLogEntry => ({
  user: { id: firstName.length, firstName, lastName: '', photoUrl: '' },
  uniqueId: '',
  fieldName: '',
  fieldTypeName: 'phone',
  fieldMapping: '[]',
  data: '1',
  hasJsonData: false,
  oldData: '',
  status: CrmFieldSyncStatus.Failure,
  syncStatusCode: CrmSyncStatusCode.MissingUniqueId,
  updateDate: '2026-06-01T10:00:00Z',
  syncDate: null,
  ...details,
});

describe('SyncLogComponent', () => {
  let fixture: ComponentFixture<SyncLogComponent>;
  let said: (string | number)[];

  beforeEach(() => {
    TestBed.configureTestingModule({
      providers: [
        provideTestGateway(),
        provideRouter([]),
        { provide: MobileService, useValue: { isMobileModeOn: signal(false) } },
      ],
    });
    said = [];
    // Replaces tell, so the texts are only collected. The void drops the number that push returns.
    vi.spyOn(TestBed.inject(NoticesService), 'tell').mockImplementation((text) => void said.push(text));
    fixture = TestBed.createComponent(SyncLogComponent);
    TestBed.tick();
  });

  const element = () => fixture.nativeElement as HTMLElement;
  // Takes the first button whose text contains the given one. If there is none, the call on
  // undefined throws and fails the test.
  const click = (text: string) => {
    [...element().querySelectorAll('button')].find(({ textContent }) => textContent.includes(text))!.click();
    TestBed.tick();
  };
  // Answers the waiting log request and returns the parts of its body that the tests compare.
  // totalCount is the length of the list, so this one page is the whole log. A test that needs
  // more to follow calls answer itself.
  const send = (syncData: CrmSyncLogEntry[], totalSucceeded = 0, totalFailed = 0) => {
    const request = answer('/Crm/sync-log', { syncData, totalCount: syncData.length, totalSucceeded, totalFailed });
    TestBed.tick();
    const { pageNumber, searchText, crmSyncFilter } = request.request.body as Record<string, unknown>;
    return { pageNumber, searchText, crmSyncFilter };
  };

  it('shows who and why, by result and by member, and counts the whole log', async () => {
    // Two entries are sent and one row is expected, as the entry without a user is filtered out.
    // The empty search goes out as null, and 0 is the filter that shows all.
    const nobody = entryOf('Gone', { user: undefined });
    expect(send([entryOf('Leila'), nobody], 5, 2)).toEqual({ pageNumber: 1, searchText: null, crmSyncFilter: 0 });
    expect([...element().querySelectorAll('tbody tr')].map((row) => row.textContent)).toEqual([
      expect.stringMatching(/Leila.*MissingUniqueId/s),
    ]);

    click('failed');
    expect(send([], 5, 2)).toMatchObject({ pageNumber: 1, crmSyncFilter: CrmSyncFilter.Failed });
    const box = element().querySelector('input')!;
    box.value = 'Jon';
    box.dispatchEvent(new Event('input'));
    // The request may not follow the typing at once, so the check is repeated until there is one
    // to answer.
    await eventually(() =>
      expect(send([], 0, 0)).toEqual({ pageNumber: 1, searchText: 'Jon', crmSyncFilter: CrmSyncFilter.Failed }),
    );
    // The answer to the search carried totals of 0 and 0, yet the buttons keep the 5 and 2 of the
    // answers without a search text.
    expect(element().querySelector('.toggle')!.textContent).toMatch(/success\s*\(5\).*failed\s*\(2\)/s);
    expect(element().querySelector('.empty')).not.toBeNull();
  });

  it('does not take a page of deleted members for the end', () => {
    const syncData = [entryOf('Gone', { user: undefined })];
    // One entry of 31 has come and its member is deleted, so no row shows, but the log has not
    // ended and must not be called empty. The next answer has a totalCount of 1, which ends it,
    // and then the message appears.
    answer('/Crm/sync-log', { syncData, totalCount: 31, totalSucceeded: 0, totalFailed: 31 });
    TestBed.tick();
    expect(element().querySelector('.empty')).toBeNull();
    click('failed');
    send(syncData, 0, 1);
    expect(element().querySelector('.empty')!.textContent).toContain('logOfDeletedMembers');
  });

  it.each([
    [CrmExecutionType.On, 'reSyncLog', '/Crm/reset-all-failed', true, 'DataHasBeenResynced'],
    [CrmExecutionType.On, 'reSyncLog', '/Crm/reset-all-failed', false, 'SyncUnsuccessfulCheckYourSyncSettings'],
    [CrmExecutionType.Batch, 'sendToBatch', '/Crm/batch-reset', true, 'fieldsHaveBeenSentToBatch'],
    [CrmExecutionType.Batch, 'sendToBatch', '/Crm/batch-reset', false, 'itemsCouldNotBeSentToBatch'],
  ])('in mode %s, "%s" asks %s; answered %s it says %s', (executionType, button, path, isDone, text) => {
    send([entryOf('Leila')]);
    // Set after the page was created: the label and the click both read the mode anew, so the
    // change still reaches them.
    TestBed.inject(ZnCrmService).platformCrmType.set({ crmType: CrmType.NXT, executionType });
    TestBed.tick();
    click(button);
    answer(path, isDone);
    TestBed.tick();
    expect(said).toEqual([text]);
    // Only a success reloads the log, so only then is there a second page request to answer.
    if (isDone) {
      send([entryOf('Leila', { status: CrmFieldSyncStatus.Success })]);
    }
  });

  it.each([true, false])('announces the file only when it is on its way: %s', (isSent) => {
    send([]);
    click('sendMeTheList');
    // The click alone must not open the dialog. It waits for the answer, and an answer of false
    // keeps it closed.
    expect(element().querySelector('[role=dialog]')).toBeNull();
    answer('/Crm/send-sync-log', isSent);
    TestBed.tick();
    expect(element().querySelector('[role=dialog]') !== null).toBe(isSent);
  });
});
