/*
 * Drives the companies list through its page and a fake gateway. `open` creates the component and
 * answers the settings, which must come first because companies are asked for only with a
 * connection and a source. `show` then answers one page of companies and waits until its counts
 * are on screen. The tests cover missing settings, the order of ticks, the page chosen after
 * companies have left, and a source that could not be saved.
 */
import { type ComponentFixture, TestBed } from '@angular/core/testing';
import { provideRouter } from '@angular/router';
import { NoticesService } from '../../../core/feedback/notices.service';
import { EventLogService } from '../../../core/usage-events/event-log.service';
import { eventually } from '../../../testing/eventually';
import { answer, provideTestGateway, requestTo } from '../../../testing/gateway';
import type { CrmCompany } from '../model/crm-companies';
import type { PlatformCrmSettings } from '../model/crm-settings';
import { CompaniesListComponent } from './companies-list.component';

/**
 * Batch id 7 comes back in the bodies and addresses that the tests expect.
 */
const company = (id: number): CrmCompany => ({
  id,
  bulkLoadBatchId: 7,
  selected: false,
  name: `Company ${id}`,
  address: '',
  websiteUrl: '',
  externalId: '',
});

describe('CompaniesListComponent', () => {
  const list = (page: number) => `/crm/companies?pageNumber=${page}&perPage=100`;
  const log = vi.fn();
  let fixture: ComponentFixture<CompaniesListComponent>;
  let page: HTMLElement;

  beforeEach(() => (Element.prototype.scrollIntoView = vi.fn()));

  const open = (settings: PlatformCrmSettings) => {
    // The mock is shared by the tests, so calls from an earlier one would spoil the count.
    log.mockClear();
    TestBed.configureTestingModule({
      providers: [
        provideTestGateway(),
        provideRouter([]),
        { provide: EventLogService, useValue: { log } },
        { provide: NoticesService, useValue: { tell: vi.fn() } },
      ],
    });
    fixture = TestBed.createComponent(CompaniesListComponent);
    page = fixture.nativeElement as HTMLElement;
    fixture.detectChanges();
    answer('/Crm/platform-settings', settings);
  };
  const show = async (totalCount: number, at = 1, totalSelected = 0) => {
    // Two rows come whatever the total says; the component takes its paging and its counts from
    // the totals.
    await eventually(() =>
      answer(list(at), { data: [company(1), company(2)], totalCount, totalSelected, lastSyncDate: null }),
    );
    await eventually(() => expect(page.textContent).toContain(`(${totalSelected}/${totalCount})`));
  };
  const press = async (text: string) => {
    // Compares the end of the text, so content in front of a button's label does no harm.
    [...page.querySelectorAll('button')].find(({ textContent }) => textContent.trim().endsWith(text))!.click();
    await fixture.whenStable();
  };

  // The last column counts logged events. `Connected` logs the visit even without a source, the
  // two other states log nothing.
  it.each<[string, PlatformCrmSettings, notice: string, events: number]>([
    ['without a connection', { status: 'Unauthorized', companiesDataSource: 'A' }, 'crmConnectionFailed', 0],
    ['with a setting that does not fit', { status: 'ConfigurationError' }, 'configurationError', 0],
    ['without a source', { status: 'Connected' }, 'companyDataSourceNotSpecified', 1],
  ])('says what is missing %s', async (_, settings, notice, events) => {
    open(settings);
    await eventually(() => expect(page.textContent).toContain(notice));
    expect(page.querySelector('details')!.open).toBe(true);
    expect(log).toHaveBeenCalledTimes(events);
  });

  it('sends each tick as it shows, one after the other, and shows the stored ones after a failure', async () => {
    open({ status: 'Connected', companiesDataSource: 'Employers' });
    await show(2);
    const box = () => page.querySelectorAll<HTMLInputElement>('tbody input')[1]!;
    // Three clicks before any answer: the box must change at once each time, while the first
    // request is still open.
    for (const isTicked of [true, false, true]) {
      box().click();
      await fixture.whenStable();
      expect(box().checked).toBe(isTicked);
    }
    // Each answer lets the next request out, so the bodies arrive in the order of the clicks.
    for (const toggleOn of [true, false]) {
      const { request } = answer('/crm/companies', toggleOn ? 1 : 0);
      expect(request.body).toEqual({ companyId: 2, bulkLoadBatchId: 7, toggleOn });
    }
    // The third tick fails. The list is loaded again, and its unticked row replaces the tick that
    // was shown too early.
    requestTo('/crm/companies').flush({}, { status: 503, statusText: '' });
    await show(2);
    await eventually(() => expect(box().checked).toBe(false));

    page.querySelector<HTMLInputElement>('.toolbar input')!.click();
    await fixture.whenStable();
    // The box above the list sends no company id, which stands for all companies.
    expect(answer('/crm/companies', 2).request.body).toEqual({ bulkLoadBatchId: 7, toggleOn: true });
  });

  // 250 companies fill three pages, and the third begins after 200. With 201 left it still has one
  // row; with 200 it no longer exists, and page 1 is loaded.
  it.each([
    [201, 3],
    [200, 1],
  ])('shows a page that still exists when %i companies are left', async (countLeft, pageAfterwards) => {
    open({ status: 'Connected', companiesDataSource: 'Employers' });
    await show(250);
    page.querySelector<HTMLButtonElement>('.mat-mdc-paginator-navigation-last')!.click();
    await show(250, 3, 1);
    await press('addToListCapitals');
    // The address carries the batch id and `false`, which adds to the platform's companies instead
    // of replacing them.
    answer('/crm/companies/sync/7/false', countLeft);
    await show(countLeft, pageAfterwards);
  });

  it('keeps what was typed when the source could not be saved, and saves it at the next try', async () => {
    open({ status: 'Connected', companiesDataSource: 'Employers' });
    await show(2);
    const text = page.querySelector<HTMLInputElement>('details input')!;
    text.value = 'Firms';
    text.dispatchEvent(new Event('input'));
    await press('saveCapitals');
    requestTo('/Crm/platform-settings').flush({}, { status: 503, statusText: '' });
    await fixture.whenStable();
    // The field keeps the new text, while the source in use is still the old one.
    expect([text.value, page.querySelector('.now')!.textContent]).toEqual(['Firms', 'Employers']);

    await press('saveCapitals');
    expect(answer('/Crm/platform-settings', true).request.body).toEqual({ companiesDataSource: 'Firms' });
    // A successful save is followed by a fresh request for the settings, and the source on show
    // changes with its answer.
    answer('/Crm/platform-settings', { status: 'Connected', companiesDataSource: 'Firms' });
    await eventually(() => expect(page.querySelector('.now')!.textContent).toBe('Firms'));
  });
});
