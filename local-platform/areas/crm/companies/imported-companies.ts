import type { CrmCompany } from '../../../../src/admin/crm/model/crm-companies.ts';
import { domainOf } from '../../../community/domain.ts';
import { workplaces } from '../../../community/work.ts';
import type { CrmLink } from '../link.ts';

/** What an import brought, until it is taken over or thrown away. */
interface Import {
  companies: CrmCompany[];
  date: Date | null;
}

const imports = new Map<CrmLink, Import>();
let lastBatch = 0;

export const importOf = (link: CrmLink): Import => imports.get(link) ?? { companies: [], date: null };

export const keepCompanies = (link: CrmLink, companies: CrmCompany[]): number => {
  imports.set(link, { ...importOf(link), companies });
  return companies.length;
};

const towns = ['Holmwick', 'Vallmark', 'Easterby', 'Quarrendon', 'Saltmarsh', 'Thornlea', 'Wexcombe', 'Ashby Quay'];
const trades = [
  'Aquaculture',
  'Archives',
  'Bindery',
  'Brickworks',
  'Ceramics',
  'Clockmakers',
  'Credit Union',
  'Dairy',
  'Glassworks',
  'Hospice',
  'Observatory',
  'Optics',
  'Orchestra',
  'Printworks',
  'Seed Bank',
  'Weavers',
];

/** The employers that the CRM knows: most of those that members work for, and many others. */
const employers = [
  ...workplaces.slice(0, 12).map(({ name, city, website }) => ({ name, address: city, websiteUrl: website })),
  ...trades.flatMap((trade) =>
    towns.map((town) => {
      const name = `${town} ${trade}`;
      return { name, address: town, websiteUrl: `https://www.${domainOf(name)}.example` };
    }),
  ),
].sort((one, other) => one.name.localeCompare(other.name));

/** Takes the place of the import before it. */
export function importCompanies(link: CrmLink): void {
  const bulkLoadBatchId = ++lastBatch;
  const companies = employers.map((employer, index) => ({
    ...employer,
    id: index + 1,
    bulkLoadBatchId,
    selected: false,
    externalId: `LW-${40_100 + index}`,
  }));
  imports.set(link, { companies, date: new Date() });
}
