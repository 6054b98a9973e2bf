import { members } from '../../community/people.ts';
import { csv, readCsv } from '../../server/csv.ts';
import type { Feature } from '../../server/feature.ts';
import { found } from '../../server/records.ts';
import { addCompanies, companies, searchCompanies } from './companies.ts';
import { texts } from './texts.ts';
import { optional, record, text } from '../../server/shape.ts';

const search = record({ text: optional(text()) });

/** The companies that members work for. */
export default {
  texts,
  routes({ get, post, open, admin }) {
    open.post('/Companies/ApprovedCompanies', search, ({ body }) => searchCompanies(body.text ?? null));
    post('/Companies/ApprovedAndPendingCompanies', search, ({ body }) => searchCompanies(body.text ?? null, true));
    open.get('/Companies/Company/:id', ({ id }) => found(companies, id()));
    get('/Companies/CompaniesByEmployes/:count', ({ id }) =>
      companies
        .map((company) => ({ ...company, employes: staffOf(company.name).length }))
        .sort((a, b) => b.employes - a.employes)
        .slice(0, id('count')),
    );
    admin.get('/Companies/Download/1', () =>
      companyList(companies.map(({ name, address, websiteUrl }) => [name, address, websiteUrl])),
    );
    admin.get('/Companies/Download/1/true', () => companyList([]));
    admin.post('/Companies/Upload/:replace', ({ params, files: [file] }) => {
      addCompanies(readCsv(file), params['replace'] === 'true');
      return true;
    });
  },
} satisfies Feature;

const companyList = (rows: string[][]) => csv('companies.csv', [['Name', 'Address', 'Website'], ...rows]);

const staffOf = (name: string) => members().filter(({ company }) => company === name);
