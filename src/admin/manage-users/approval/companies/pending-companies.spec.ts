import { ApplicationRef } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { answer, provideTestGateway } from '../../../../testing/gateway';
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
});
