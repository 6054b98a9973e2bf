/*
 * Answers the calls about companies: searching them, fetching one, ranking them by staff, and
 * exchanging them as CSV tables. The list itself is shared with the companies module, while staff
 * numbers are counted afresh from the members at each call.
 */
import { members } from '../community/people.ts';
import { Failure } from '../server/answers.ts';
import { csv, readCsv } from '../server/csv.ts';
import type { Call, Feature } from '../server/feature.ts';
import { found } from '../server/records.ts';
import { addCompanies, companies, searchCompanies } from './companies.ts';

type Search = Call<{ text: string | null }>;

/** The companies that members work for. */
export default {
  texts: {
    Company: 'Company',
    companyNotFound: 'No company of that name yet',
  },
  hebrew: {
    Company: 'מקום עבודה',
    companyNotFound: 'עדיין אין חברה בשם הזה',
  },
  routes({ get, post }) {
    post('/Companies/ApprovedCompanies', ({ body }: Search) => searchCompanies(body.text), { open: true });
    // The second argument is what sets this search apart from the one above.
    post('/Companies/ApprovedAndPendingCompanies', ({ body }: Search) => searchCompanies(body.text, true));
    get('/Companies/Company/:id', ({ id }) => found(companies, id()), { open: true });
    // Spreading makes copies, so the count is not written into the shared records, and sorting the
    // mapped array leaves the order of the companies alone.
    get('/Companies/CompaniesByEmployes/:count', ({ id }) =>
      companies
        .map((company) => ({ ...company, employes: staffOf(company.name).length }))
        .sort((a, b) => b.employes - a.employes)
        .slice(0, id('count')),
    );
    get(
      '/Companies/Download/1',
      () => companyList(companies.map(({ name, address, websiteUrl }) => [name, address, websiteUrl])),
      {
        admin: true,
      },
    );
    // Without rows, the table holds just its headings.
    get('/Companies/Download/1/true', () => companyList([]), { admin: true });
    post(
      '/Companies/Upload/:replace',
      ({ params, files: [file] }) => {
        // Upper case passes too, such as "LIST.CSV".
        if (!file || !/\.csv$/i.test(file.name)) {
          throw new Failure(400, 'Choose a table in CSV form, such as the template.');
        }
        // Any value other than the exact text "true" counts as false.
        addCompanies(readCsv(file.bytes), params['replace'] === 'true');
        return true;
      },
      { admin: true },
    );
  },
} satisfies Feature;

const companyList = (rows: string[][]) => csv('companies.csv', [['Name', 'Address', 'Website'], ...rows]);

/**
 * Compares names exactly, so a different spelling or case is not counted.
 */
const staffOf = (name: string) => members().filter(({ company }) => company === name);
