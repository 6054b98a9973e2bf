/*
 * Checks how pending companies are listed, compared with one another and edited before the back
 * end has confirmed an edit. Requests are held by the test gateway until a test answers them, so
 * each test decides when an answer comes and whether it is a success, a refusal or a failure. The
 * service loads two lists, the pending companies from /Companies/0 and the approved ones from
 * /Companies/1, and a test that needs them answers both before it goes on. The last test works
 * through the real field component, because blur, sending and display have to agree there.
 */
import { ApplicationRef } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { answer, provideTestGateway, requestTo } from '../../../../testing/gateway';
import { CompanyExternalIdComponent } from './company-external-id.component';
import { companyAddress, type CompanyRecord, distinctCompanies } from './company-record';
import { PendingCompaniesService } from './pending-companies.service';

const company = (id: number, name: string, address = '', externalId = ''): CompanyRecord => ({
  id,
  name,
  address,
  externalId,
  userFullName: '',
  createDate: '',
});

describe('pending companies', () => {
  // Company 5 repeats name and address of 1 and is dropped, and 3 has no name and is left out.
  // KITES differs from Kites in case only, so 4 stays as a company of its own but stands next to
  // 1. Kites comes before Books, so the result is not in alphabetical order.
  it('are listed once for each name and address, with spellings of a name side by side', () => {
    const companies = [
      company(1, 'Kites', 'Larkmoor'),
      company(2, 'Books'),
      company(3, ''),
      company(4, 'KITES', 'Larkmoor'),
      company(5, 'Kites', 'Larkmoor'),
      company(6, 'Kites', 'Holmwick'),
    ];
    expect(distinctCompanies(companies).map(({ id }) => id)).toEqual([1, 4, 6, 2]);
  });

  // The house number goes and so does the unit before the street, while a part that only the
  // formatted address has, such as Kent, is kept.
  it.each([
    ['Mill Lane 4, Holmwick, UK', 'Mill Lane, Holmwick, UK'],
    ['Mill Lane 4, Holmwick, Kent, UK', 'Mill Lane, Holmwick, Kent, UK'],
    ['Unit 2, Mill Lane 4, Holmwick, UK', 'Mill Lane, Holmwick, UK'],
  ])('are at "%s" as "%s"', (formattedAddress, address) => {
    const parts = { street: 'Mill Lane', streetNumber: '4', city: 'Holmwick', country: 'UK' };
    expect(companyAddress({ formattedAddress, ...parts })).toBe(address);
  });

  it('share neither an id nor a name at one place with another company', async () => {
    TestBed.configureTestingModule({ providers: [provideTestGateway()] });
    const service = TestBed.inject(PendingCompaniesService);
    // The tick starts the two resources. Without it there would be no request to answer yet.
    TestBed.tick();
    const kites = company(1, 'Kites');
    answer('/Companies/0', [kites, company(2, 'Books', 'Larkmoor')]);
    answer('/Companies/1', [company(3, 'Kites', 'Larkmoor', 'K-7')]);
    await TestBed.inject(ApplicationRef).whenStable();

    // K-7 belongs to company 3 in the approved list, so the check has to look beyond the pending
    // ones. Blanks around an id do not count, and an empty or blank id is never taken, however
    // many companies have none.
    const taken = ['K-7', ' K-7 ', 'K-8', '', ' '].map((id) => service.isExternalIdTaken(kites, id));
    expect(taken).toEqual([true, true, false, false, false]);
    // Larkmoor is taken because of company 3, which is also called Kites. Books is at Larkmoor
    // too, but has another name and does not matter.
    expect([service.isLocationTaken(kites, 'Larkmoor'), service.isLocationTaken(kites, 'Holmwick')]).toEqual([
      true,
      false,
    ]);
  });

  describe('keep what is typed', () => {
    let service: PendingCompaniesService;
    // Read anew at each use, since storing a text puts a new record into the list and an older one
    // would still carry the former text.
    const kites = () => service.companies.value()![0]!;
    const failure = { status: 500, statusText: '' };

    beforeEach(async () => {
      TestBed.configureTestingModule({ providers: [provideTestGateway()] });
      service = TestBed.inject(PendingCompaniesService);
      TestBed.tick();
      answer('/Companies/0', [company(1, 'Kites', 'Larkmoor', 'K-1'), company(2, 'Books', '', 'B-1')]);
      answer('/Companies/1', []);
      await TestBed.inject(ApplicationRef).whenStable();
    });

    it('and ask before it is lost, unless it is stored, on its way or the old text again', () => {
      // Traced with Larkmoor stored: another text is unsaved, Larkmoor again is not, Holmwick is.
      // While Holmwick is on its way there is nothing to ask about, after the status 500 there is
      // again, and after the second, successful attempt there is not.
      const isUnsaved = [];
      for (const address of ['Behind the mill', 'Larkmoor', 'Holmwick']) {
        service.type(kites(), 'address', address);
        isUnsaved.push(service.hasUnsavedDetails());
      }
      service.AddCompanyLocation(kites(), 'Holmwick').subscribe({ error: () => undefined });
      isUnsaved.push(service.hasUnsavedDetails());
      requestTo('/Companies/Location').flush({}, failure);
      isUnsaved.push(service.hasUnsavedDetails());
      service.AddCompanyLocation(kites(), 'Holmwick').subscribe();
      answer('/Companies/Location');
      isUnsaved.push(service.hasUnsavedDetails());
      expect(isUnsaved).toEqual([true, false, true, false, true, false]);
    });

    it.each([
      ['before the refusal', true],
      ['after it', false],
    ])('but have nothing to lose once a refused text is taken out again, %s', (_, isEarly) => {
      // Books has no address, so an empty text equals what is stored. Typed early, it first counts
      // as a correction of Holmwick, and the refusal must lift that mark. Typed late, it finds
      // Holmwick still in the field, which is why the first check differs between the two cases.
      const books = service.companies.value()![1]!;
      const takeOut = () => service.type(books, 'address', '');
      service.AddCompanyLocation(books, 'Holmwick').subscribe({ error: () => undefined });
      const request = requestTo('/Companies/Location');
      if (isEarly) {
        takeOut();
      }
      request.flush({ httpStatusCode: 400 }, { status: 400, statusText: '' });
      expect(service.hasUnsavedDetails()).toBe(!isEarly);
      takeOut();
      expect(service.hasUnsavedDetails()).toBe(false);
    });

    it('and send it with the decision, but no id that another company has', () => {
      // K-2 is free and goes out as typed. B-1 belongs to Books, so the second request falls back
      // to the stored K-1, while the typed address is sent both times.
      service.type(kites(), 'address', 'Behind the mill');
      service.type(kites(), 'externalId', 'K-2');
      service.UpdatePendingCompanies([kites()], 1).subscribe();
      service.type(kites(), 'externalId', 'B-1');
      service.UpdatePendingCompanies([kites()], 3).subscribe();
      const sent = ['/Companies/1', '/Companies/3'].map((path) => requestTo(path).request.body as object);
      const details = { id: 1, address: 'Behind the mill' };
      expect(sent).toMatchObject([
        { Companies: [{ ...details, externalId: 'K-2' }] },
        { Companies: [{ ...details, externalId: 'K-1' }] },
      ]);
    });

    it('in the field for the id, whatever order the answers come in and however often a search hides it', () => {
      const show = () => {
        // Each call creates a new component, as when a search hides the company and shows it
        // again. What was typed must therefore come from the service, not from the field.
        const fixture = TestBed.createComponent(CompanyExternalIdComponent);
        const refresh = () => {
          fixture.componentRef.setInput('company', kites());
          fixture.detectChanges();
        };
        refresh();
        const field = (fixture.nativeElement as HTMLElement).querySelector('input')!;
        const leaveWith = (text: string) => {
          field.value = text;
          field.dispatchEvent(new Event('input'));
          field.dispatchEvent(new Event('blur'));
          return requestTo('/Companies/ExternalId');
        };
        const pass = () => field.dispatchEvent(new Event('blur'));
        return { leaveWith, pass, text: () => (refresh(), field.value) };
      };
      const stored = { content: { isSuccess: true, data: true, errors: [] } };
      const { leaveWith, pass, text } = show();
      // A1 is sent first but answered last. By then A1B2 is stored and no longer held as typed, so
      // the late answer must not bring A1 back.
      const late = leaveWith('A1');
      leaveWith('A1B2').flush(stored);
      late.flush(stored);
      expect([text(), kites().externalId]).toEqual(['A1B2', 'A1B2']);

      // Who only passes through sends nothing, but the former id is new again while another one is on its way.
      pass();
      // A1B2 is still in the record here, yet it has to be sent, because A1B4 may reach the back
      // end first.
      const other = leaveWith('A1B4');
      pass();
      leaveWith('A1B2').flush(stored);
      other.flush(stored);
      expect([text(), kites().externalId]).toEqual(['A1B2', 'A1B2']);

      // After the failure the new field still shows A1B3, while the record keeps A1B2.
      leaveWith('A1B3').flush({}, failure);
      expect([show().text(), kites().externalId]).toEqual(['A1B3', 'A1B2']);
      // What failed may be stored all the same, so the former id goes out again.
      leaveWith('A1B2').flush(stored);
      expect(text()).toBe('A1B2');
    });
  });
});
