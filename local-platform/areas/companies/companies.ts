import { addressOf, placeOf } from '../../community/places.ts';
import { workplaces } from '../../community/work.ts';
import { ago } from '../../community/time.ts';
import { picture } from '../../community/pictures/addresses.ts';
import { fieldIds, itemIdNamed } from '../category-fields/fields.ts';
import { horizontalSettings } from '../platform-settings/platform.ts';

export interface CompanyRecord {
  id: number;
  name: string;
  address: string;
  websiteUrl: string;
  logoUrl: string;
  /** Its industry. */
  categoryFieldItemId: number | null;
  isApproved: boolean;
  /** An administrator took it away; those who named it keep it. */
  isDeleted: boolean;
  /** How other systems of the college know it. */
  externalId: string;
  createDate: Date;
}

/** Where the community's members work, and names that wait for approval. */
export const companies: CompanyRecord[] = [];
for (const { name, city, website, industry } of workplaces) {
  const categoryFieldItemId = itemIdNamed(fieldIds.industry, industry);
  addCompany({ name, address: addressOf(placeOf(city)), websiteUrl: website, categoryFieldItemId });
}
addCompany({ name: 'Ferry Cat Cafe', address: addressOf(placeOf('Holmwick')), isApproved: false });
addCompany({ name: 'Moss & Daughters', isApproved: false });
const trades = [
  'Bakery',
  'Boatyard',
  'Books',
  'Cycles',
  'Garden Design',
  'Joinery',
  'Kites',
  'Letterpress',
  'Tea Room',
];
for (const [index, place] of ['Mill Lane', 'Quayside', 'Old Station'].entries()) {
  for (const trade of trades) {
    const createDate = ago((index * 5 + trade.length) % 13);
    const address = index ? addressOf(placeOf('Larkmoor')) : '';
    addCompany({ name: `${place} ${trade}`, address, createDate, isApproved: false });
  }
}

export function addCompany(details: Partial<CompanyRecord> & { name: string }): CompanyRecord {
  const company = {
    id: (companies.at(-1)?.id ?? 0) + 1,
    address: '',
    websiteUrl: '',
    logoUrl: picture(`companies/${encodeURIComponent(details.name)}`),
    categoryFieldItemId: null,
    isApproved: true,
    isDeleted: false,
    externalId: '',
    createDate: new Date(),
    ...details,
  };
  companies.push(company);
  return company;
}

export const companyById = (id: number | null): CompanyRecord | undefined =>
  companies.find((company) => company.id === id);

/** The company that a member typed. A name that nobody knows yet waits for approval, unless such names are taken as they are. */
export function companyNamed(typed: string): CompanyRecord {
  const name = typed.trim();
  return (
    companies.find((company) => !company.isDeleted && company.name.toLowerCase() === name.toLowerCase()) ??
    addCompany({ name, isApproved: horizontalSettings.isCompaniesAutoApproved })
  );
}

/** Takes over an uploaded list: names that are known stay as they are; with `replace` the others lose their approval. */
export function addCompanies(rows: readonly string[][], replace: boolean): void {
  if (replace) {
    companies.forEach((company) => (company.isApproved = rows.some(([name]) => name === company.name)));
  }
  for (const [name = '', address = '', websiteUrl = ''] of rows) {
    if (!companies.some((company) => company.name === name)) {
      addCompany({ name, address, websiteUrl });
    }
  }
}
