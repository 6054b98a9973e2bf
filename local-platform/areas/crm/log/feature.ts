import {
  CrmDateType,
  CrmFieldSyncStatus,
  CrmOrderType,
  CrmSyncFilter,
  CrmSyncStatusCode,
} from '../../../../src/admin/crm/model/crm-log.ts';
import { fullName } from '../../../community/people.ts';
import { matches } from '../../../community/search.ts';
import type { Feature } from '../../../server/feature.ts';
import { sliceOf } from '../../../server/paging.ts';
import { date, kindOf, list, number, optional, record, text } from '../../../server/shape.ts';
import { mailTable } from '../../data-management/mail-table.ts';
import { linkOf, links } from '../link.ts';
import { isOpen, isWaiting, send, sendAgain, updatesOf, type FieldUpdate } from '../updates.ts';
import { inventUpdates } from './invent-updates.ts';
import { batchEntryOf, logEntryOf, updatesTable } from './records.ts';
import { texts } from './texts.ts';

interface Search {
  dateType: CrmDateType;
  orderType: CrmOrderType;
  fromDate: string;
  toDate?: string | null;
  searchText?: string | null;
}

const filter = record<Search & { pageNumber: number; perPage: number; crmSyncFilter: CrmSyncFilter }>({
  dateType: kindOf<CrmDateType>(CrmDateType),
  orderType: kindOf<CrmOrderType>(CrmOrderType),
  fromDate: date,
  toDate: optional(date),
  searchText: optional(text(200)),
  pageNumber: number,
  perPage: number,
  crmSyncFilter: kindOf<CrmSyncFilter>(CrmSyncFilter),
});

Object.values(links).filter(isOpen).forEach(inventUpdates);

/** What members have changed and the CRM has to know: the log, and the board on which changes wait. */
export default {
  texts,
  routes({ admin }) {
    admin.post('/Crm/sync-log', filter, (call) => {
      const { pageNumber, perPage, crmSyncFilter } = call.body;
      const found = search(updatesOf(linkOf(call)), call.body);
      const succeeded = found.filter(({ status }) => status === CrmFieldSyncStatus.Success);
      const failed = found.filter(({ status }) => status === CrmFieldSyncStatus.Failure);
      const chosen = { [CrmSyncFilter.All]: found, [CrmSyncFilter.Success]: succeeded, [CrmSyncFilter.Failed]: failed };
      const rows = chosen[crmSyncFilter];
      return {
        syncData: sliceOf(rows, { pageNumber: `${pageNumber}`, perPage: `${perPage}` }).map(logEntryOf),
        totalCount: rows.length,
        totalSucceeded: succeeded.length,
        totalFailed: failed.length,
      };
    });
    admin.post('/Crm/reset-all-failed', (call) => sendAgain(linkOf(call), false));
    admin.post('/Crm/batch-reset', (call) => sendAgain(linkOf(call), true));
    admin.post('/Crm/send-sync-log', (call) =>
      mailTable(call.me, 'The log of the CRM', updatesTable('sync-log.csv', updatesOf(linkOf(call)).toReversed())),
    );

    admin.get('/Crm/batch-board', (call) => {
      const { dateType, orderType, fromDate = '', toDate, searchText = '' } = call.query;
      const found = search(updatesOf(linkOf(call)).filter(isWaiting), {
        dateType: Number(dateType),
        orderType: Number(orderType),
        fromDate,
        toDate,
        searchText,
      });
      return { batchData: sliceOf(found, call.query).map(batchEntryOf), totalCount: found.length };
    });
    admin.post('/Crm/sync-batch', list(number), (call) => {
      const link = linkOf(call);
      if (!isOpen(link)) {
        return false;
      }
      onBoard(updatesOf(link), call.body).forEach((update) => send(link, update));
      return true;
    });
    admin.post('/Crm/batch-activities', list(number), (call) => {
      onBoard(updatesOf(linkOf(call)), call.body).forEach((update) => {
        update.status = CrmFieldSyncStatus.NotRelevant;
        update.code = CrmSyncStatusCode.OK;
      });
      return true;
    });
    admin.post('/Crm/send-batch-activities', (call) =>
      mailTable(
        call.me,
        'What waits for the CRM',
        updatesTable('batch.csv', updatesOf(linkOf(call)).filter(isWaiting).toReversed()),
      ),
    );
  },
} satisfies Feature;

const onBoard = (updates: readonly FieldUpdate[], ids: readonly number[]): FieldUpdate[] =>
  updates.filter((update) => isWaiting(update) && ids.includes(update.id));

/** By member and date. What has not been sent yet stands beside what was sent last. */
function search(updates: readonly FieldUpdate[], wanted: Search): FieldUpdate[] {
  const { dateType, orderType, fromDate, toDate, searchText } = wanted;
  const now = new Date();
  const timeOf = ({ updated, synced }: FieldUpdate): number =>
    (dateType === CrmDateType.SyncDate ? (synced ?? now) : updated).getTime();
  const from = Date.parse(fromDate) || 0;
  const to = toDate ? Date.parse(toDate) : Infinity;
  const direction = orderType === CrmOrderType.Asc ? 1 : -1;
  return updates
    .filter((update) => timeOf(update) >= from && timeOf(update) <= to)
    .filter(({ person }) => !searchText || matches(fullName(person), searchText))
    .sort((a, b) => direction * (timeOf(a) - timeOf(b) || a.id - b.id));
}
