import { members } from '../community/people.ts';
import type { Call, Feature } from '../server/feature.ts';
import { found } from '../server/records.ts';
import { companies, searchCompanies } from './companies.ts';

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
    post('/Companies/ApprovedAndPendingCompanies', ({ body }: Search) => searchCompanies(body.text, true));
    get('/Companies/Company/:id', ({ id }) => found(companies, id()), { open: true });
    get('/Companies/CompaniesByEmployes/:count', ({ id }) =>
      companies
        .map((company) => ({ ...company, employes: staffOf(company.name).length }))
        .sort((a, b) => b.employes - a.employes)
        .slice(0, id('count')),
    );
  },
} satisfies Feature;

const staffOf = (name: string) => members().filter(({ company }) => company === name);
