import { plain } from '../../community/search.ts';
import { workplaces } from '../../community/work.ts';
import { picture } from '../../community/pictures/addresses.ts';

interface CompanyRecord {
  id: number;
  name: string;
  address: string;
  websiteUrl: string;
  logoUrl: string;
  isApproved: boolean;
}

/** Where the community's members work, and two names that wait for approval. */
export const companies: CompanyRecord[] = [
  ...workplaces.map(({ name, city, website }) => ({ name, address: city, websiteUrl: website, isApproved: true })),
  { name: 'Ferry Cat Cafe', address: 'Holmwick', websiteUrl: '', isApproved: false },
  { name: 'Moss & Daughters', address: '', websiteUrl: '', isApproved: false },
].map((company, index) => ({
  ...company,
  id: index + 1,
  logoUrl: picture(`companies/${encodeURIComponent(company.name)}`),
}));

/** Without a text all of them. */
export function searchCompanies(text: string | null, withPending = false): { id: number; title: string }[] {
  const wanted = plain(text?.trim() ?? '');
  return companies
    .filter(({ name, isApproved }) => (isApproved || withPending) && plain(name).includes(wanted))
    .map(({ id, name }) => ({ id, title: name }));
}

/** Takes over an uploaded list: names that are known stay as they are; with `replace` the others lose their approval. */
export function addCompanies(rows: readonly string[][], replace: boolean): void {
  if (replace) {
    companies.forEach((company) => (company.isApproved = rows.some(([name]) => name === company.name)));
  }
  for (const [name = '', address = '', websiteUrl = ''] of rows) {
    if (!companies.some((company) => company.name === name)) {
      const logoUrl = picture(`companies/${encodeURIComponent(name)}`);
      companies.push({ id: companies.length + 1, name, address, websiteUrl, logoUrl, isApproved: true });
    }
  }
}
