import { plain } from '../../../src/core/helpers/has-words.ts';
import { countMembers } from '../../community/find-members.ts';
import { members } from '../../community/people.ts';
import { csv, readCsv } from '../../server/csv.ts';
import type { Feature } from '../../server/feature.ts';
import { found } from '../../server/records.ts';
import { addCompanies, companies } from './companies.ts';
import { optional, record, text } from '../../server/shape.ts';
import { texts } from './texts.ts';

const search = record({ text: optional(text()) });

/** The companies that members work for. */
export default {
  texts,
  routes({ get, post, open, admin }) {
    open.post('/Companies/ApprovedCompanies', search, ({ body }) => searchCompanies(body.text));
    post('/Companies/ApprovedAndPendingCompanies', search, ({ body }) => searchCompanies(body.text, true));
    open.get('/Companies/Company/:id', ({ id }) => found(companies, id()));
    get('/Companies/CompaniesByEmployes/:count', ({ id }) => {
      const staff = countMembers(members(), ({ companyId }) => [companyId ?? 0]);
      return companies
        .map((company) => ({ ...company, employes: staff.get(company.id) ?? 0 }))
        .sort((a, b) => b.employes - a.employes)
        .slice(0, id('count'));
    });
    admin.get('/Companies/Download/1', () =>
      companyList(
        companies
          .filter(({ isApproved }) => isApproved)
          .map(({ name, address, websiteUrl }) => [name, address, websiteUrl]),
      ),
    );
    admin.get('/Companies/Download/1/true', () => companyList([]));
    admin.post('/Companies/Upload/:replace', ({ params, files: [file] }) => {
      addCompanies(readCsv(file, ['Name']), params['replace'] === 'true');
      return true;
    });
  },
} satisfies Feature;

const companyList = (rows: string[][]) => csv('companies.csv', [['Name', 'Address', 'Website'], ...rows]);

/** Without a text all of them. The place follows the name, and may be typed along. */
function searchCompanies(typed: string | null | undefined, withPending = false): { id: number; title: string }[] {
  const wanted = plain(typed?.trim() ?? '');
  return companies
    .filter(({ isApproved, isDeleted }) => isApproved || (withPending && !isDeleted))
    .map(({ id, name, address }) => ({ id, name, title: [name, address].filter(Boolean).join(', ') }))
    .filter(({ name, title }) => plain(name).includes(wanted) || plain(title).startsWith(wanted))
    .map(({ id, title }) => ({ id, title }));
}
