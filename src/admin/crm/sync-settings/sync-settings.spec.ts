/*
 * Takes the sync settings page through a load, a save that fails and a save that succeeds, with
 * each answer given by hand. A save is a read followed by a write to the same address, so the
 * order of the answers decides which of the two is meant. Between them the test changes the data
 * on both sides, to see whose choice wins.
 */
import { signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { provideRouter } from '@angular/router';
import { CrmExecutionType } from '../../../core/crm/crm-execution-type';
import { CrmType } from '../../../core/crm/crm-type';
import { ZnCrmService } from '../../../core/crm/zn-crm.service';
import { NoticesService } from '../../../core/feedback/notices.service';
import { HorizontalSettingsService } from '../../../core/settings/horizontal-settings.service';
import { ZnDateTimeService } from '../../../core/dates/zn-date-time.service';
import { LanguageService } from '../../../core/translations/language.service';
import { eventually } from '../../../testing/eventually';
import { answer, provideTestGateway, requestTo } from '../../../testing/gateway';
import { SyncSettingsComponent } from './sync-settings.component';

const { On, Batch } = CrmExecutionType;
const address = '/Crm/sync-settings';

const stored = {
  syncMode: On,
  testUsers: [{ id: 7, firstName: 'Ada', lastName: 'Moor', photoUrl: 'ada.svg' }],
  crmCompanySettings: [{ key: 'companyRelationship', value: 'Employer', controlType: 1 }],
  lastSync: null,
  nextSync: null,
  status: 1,
};

it('takes up a new mode once it is stored, not when the save fails', async () => {
  TestBed.configureTestingModule({
    providers: [
      provideTestGateway(),
      provideRouter([]),
      { provide: NoticesService, useValue: { tell: () => undefined } },
      { provide: HorizontalSettingsService, useValue: { horizontalSettings: signal(null) } },
      { provide: ZnDateTimeService, useValue: { getFormattedDateTime: () => '' } },
      { provide: LanguageService, useValue: { translate: (key: string) => key, currentCulture: signal('en-GB') } },
    ],
  });
  const crm = TestBed.inject(ZnCrmService);
  // The mode starts as On, like the stored one, so batch mode can only come from the save.
  crm.platformCrmType.set({ crmType: CrmType.NXT, executionType: On });
  const fixture = TestBed.createComponent(SyncSettingsComponent);
  const page = fixture.nativeElement as HTMLElement;
  // Runs the effects that make the resource send its request; before that there is nothing to
  // answer.
  TestBed.tick();
  answer(address, stored);
  await eventually(() =>
    expect(page.querySelector('zn-autocomplete-chips-extended')?.textContent).toContain('Ada Moor'),
  );

  const { syncMode, testUsers } = fixture.componentInstance['form'].controls;
  syncMode.setValue(Batch);
  // `setValue` alone leaves a control pristine, as if nobody had chosen anything.
  syncMode.markAsDirty();
  const save = page.querySelector<HTMLButtonElement>('[type=submit]')!;
  save.click();
  // The back end leaves out an empty list, and wants it all the same.
  answer(address, { ...stored, crmCompanySettings: null });
  // The read has just been answered, so the request waiting at this address is the write.
  const refused = requestTo(address);
  expect(JSON.parse(refused.request.serializeBody() as string)).toMatchObject({ crmCompanySettings: [] });
  refused.flush(null, { status: 500, statusText: 'Server Error' });
  // The shared mode is still On, while the form keeps Batch, which is why the second click needs
  // no new choice.
  expect(crm.isInBatchMode()).toBe(false);
  expect(syncMode.value).toBe(Batch);

  save.click();
  // Others have chosen somebody else since, and somebody is chosen here while the mode is saved.
  answer(address, { ...stored, testUsers: [{ id: 8, firstName: 'Ben', lastName: 'Holm', photoUrl: 'ben.svg' }] });
  const chosen = { id: 9, value: 'Cleo Wick', imageUrl: '' };
  testUsers.setValue([...testUsers.value, chosen]);
  testUsers.markAsDirty();
  const { request } = answer(address, { ...stored, syncMode: Batch });
  // The list was untouched at the click, so the user with id 8 from the fresh read goes out and
  // not 7 from the first load. The one with id 9 was added after this request had left.
  expect(request.body).toMatchObject({
    syncMode: Batch,
    testUsersIds: [8],
    testUsers: [{ id: 8, value: 'Ben Holm', imageUrl: 'ben.svg' }],
    crmCompanySettings: stored.crmCompanySettings,
  });
  expect(crm.isInBatchMode()).toBe(true);
  expect(testUsers.value).toContain(chosen);
  // The picker goes by the stored mode, and Batch is not among the modes that show it.
  await eventually(() => expect(page.querySelector('zn-autocomplete-chips-extended')).toBeNull());
});
