import { ApplicationRef } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { answer, provideTestGateway } from '../../../../testing/gateway';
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
    TestBed.tick();
    const kites = company(1, 'Kites');
    answer('/Companies/0', [kites, company(2, 'Books', 'Larkmoor')]);
    answer('/Companies/1', [company(3, 'Kites', 'Larkmoor', 'K-7')]);
    await TestBed.inject(ApplicationRef).whenStable();

    const taken = ['K-7', ' K-7 ', 'K-8', '', ' '].map((id) => service.isExternalIdTaken(kites, id));
    expect(taken).toEqual([true, true, false, false, false]);
    expect([service.isLocationTaken(kites, 'Larkmoor'), service.isLocationTaken(kites, 'Holmwick')]).toEqual([
      true,
      false,
    ]);
  });

  it('ask before a place is lost that was typed and not stored', async () => {
    TestBed.configureTestingModule({ providers: [provideTestGateway()] });
    const service = TestBed.inject(PendingCompaniesService);
    TestBed.tick();
    const kites = company(1, 'Kites');
    answer('/Companies/0', [kites]);
    answer('/Companies/1', []);
    await TestBed.inject(ApplicationRef).whenStable();

    service.typeAddress(kites, 'Behind the mill');
    expect(service.hasTypedAddress()).toBe(true);
    service.AddCompanyLocation(kites, 'Larkmoor').subscribe();
    answer('/Companies/Location');
    expect(service.hasTypedAddress()).toBe(false);
  });

  it('take over an id only while nobody is typing another', () => {
    TestBed.configureTestingModule({ providers: [provideTestGateway()] });
    const fixture = TestBed.createComponent(CompanyExternalIdComponent);
    const show = (address: string, externalId: string) => {
      fixture.componentRef.setInput('company', company(1, 'Kites', address, externalId));
      fixture.detectChanges();
    };
    const field = () => (fixture.nativeElement as HTMLElement).querySelector('input')!;
    const type = (text: string) => {
      field().value = text;
      field().dispatchEvent(new Event('input'));
    };
    show('', 'K-1');
    expect(field().value).toBe('K-1');
    type('K-20');
    show('Larkmoor', 'K-1');
    expect(field().value).toBe('K-20');

    field().dispatchEvent(new Event('blur'));
    type('K-204');
    answer('/Companies/ExternalId');
    show('Larkmoor', 'K-20');
    expect(field().value).toBe('K-204');

    field().dispatchEvent(new Event('blur'));
    answer('/Companies/ExternalId');
    show('Larkmoor', 'K-9');
    expect(field().value).toBe('K-9');
  });
});
