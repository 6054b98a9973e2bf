import { Failure } from '../../../server/answers.ts';
import type { Call, Feature } from '../../../server/feature.ts';
import { pageOf } from '../../../server/paging.ts';
import { flag, number, optional, record } from '../../../server/shape.ts';
import { addCompanies, companies } from '../../companies/companies.ts';
import { linkOf } from '../link.ts';
import { importCompanies, importOf, keepCompanies } from './imported-companies.ts';
import { texts } from './texts.ts';

const choice = record({ companyId: optional(number), bulkLoadBatchId: number, toggleOn: flag });

/** The CRM's companies, from which administrators choose those that members may work for. */
export default {
  texts,
  routes({ admin }) {
    admin.get('/crm/companies', (call) => {
      const { companies: imported, date } = importOf(linkOf(call));
      return {
        ...pageOf(imported, call.query),
        totalSelected: imported.filter(({ selected }) => selected).length,
        lastSyncDate: date,
      };
    });
    admin.post('/crm/companies/import', (call) => {
      const { settings } = linkOf(call);
      if (settings.status !== 'Connected' || !settings.companiesDataSource) {
        throw new Failure(400, 'The CRM has to be connected, and the source of its companies has to be named first.');
      }
      importCompanies(linkOf(call));
      return true;
    });
    admin.post('/crm/companies', choice, (call) => {
      const { companyId, toggleOn } = call.body;
      const imported = importOfBatch(call, call.body.bulkLoadBatchId).map((company) =>
        companyId == null || company.id === companyId ? { ...company, selected: toggleOn } : company,
      );
      keepCompanies(linkOf(call), imported);
      return imported.filter(({ selected }) => selected).length;
    });
    admin.post('/crm/companies/sync/:batchId/:replace', (call) => {
      const imported = importOfBatch(call, call.id('batchId'));
      const chosen = imported.filter(({ selected }) => selected);
      if (!chosen.length) {
        throw new Failure(400, 'Tick the companies that members may choose first.');
      }
      addCompanies(
        chosen.map(({ name, address, websiteUrl }) => [name, address, websiteUrl]),
        call.params['replace'] === 'true',
      );
      for (const { name, externalId } of chosen) {
        const company = companies.find((known) => known.name === name)!;
        Object.assign(company, { externalId, isApproved: true, isDeleted: false });
      }
      return keepCompanies(
        linkOf(call),
        imported.filter(({ selected }) => !selected),
      );
    });
    admin.delete('/crm/companies/:batchId', (call) => {
      importOfBatch(call, call.id('batchId'));
      return keepCompanies(linkOf(call), []);
    });
  },
} satisfies Feature;

function importOfBatch(call: Call, batchId: number) {
  const { companies: imported } = importOf(linkOf(call));
  if (imported[0]?.bulkLoadBatchId !== batchId) {
    throw new Failure(409, 'Somebody has imported the companies anew. Please open the list again.');
  }
  return imported;
}
