/*
 * Lists companies by approval status, applies decisions on them, corrects their address or
 * external id and exports them as CSV. A company holds no status of its own but two flags:
 * statusOf derives the status from them and the decision route writes them, so the two have to
 * agree.
 */
import { UserApprovalStatus } from '../../../src/core/member/user-approval-status.ts';
import { fullName, people } from '../../community/people.ts';
import { Failure } from '../../server/answers.ts';
import { csv } from '../../server/csv.ts';
import type { Routes } from '../../server/feature.ts';
import { found } from '../../server/records.ts';
import { list, number, record, text, words } from '../../server/shape.ts';
import { companies, type CompanyRecord } from '../companies/companies.ts';
import { statusIn } from './users.ts';

const decision = record({ Companies: list(record({ id: number, address: text(500) })) });

export function companyApprovalRoutes({ admin }: Routes): void {
  // withStatus filters before it sorts, so the sort orders a new array and the shared list keeps
  // its order.
  admin.get('/Companies/:status', (call) => withStatus(statusIn(call)).map(companyItem));
  admin.post('/Companies/:status', decision, (call) => {
    const status = statusIn(call);
    for (const { id, address } of call.body.Companies) {
      // Both flags are written each time, so an earlier decision leaves no trace: Deleted gives
      // isApproved false and isDeleted true, Pending clears both.
      Object.assign(found(companies, id), {
        address,
        isApproved: status === UserApprovalStatus.Approved,
        isDeleted: status === UserApprovalStatus.Deleted,
      });
    }
    return true;
  });
  admin.post('/Companies/Location', record({ id: number, address: words(500) }), ({ body: { id, address } }) => {
    const company = found(companies, id);
    // A shared name is allowed as long as the address differs. The check comes before the
    // assignment, so a refused address changes nothing.
    refuseTwin(company, (other) => other.name === company.name && other.address === address);
    company.address = address;
    return true;
  });
  admin.post('/Companies/ExternalId', record({ id: number, externalId: text(100) }), ({ body: { id, externalId } }) => {
    const company = found(companies, id);
    // Blank external ids are no twins, so many companies can go without one.
    refuseTwin(company, (other) => externalId.trim() !== '' && other.externalId === externalId);
    company.externalId = externalId;
    return true;
  });
  admin.get('/Companies/Download/:status', (call) =>
    csv('companies.csv', [
      ['Name', 'Address', 'ID', 'Added by'],
      ...withStatus(statusIn(call)).map((company) => [
        company.name,
        company.address,
        company.externalId,
        addedBy(company),
      ]),
    ]),
  );
}

/**
 * Deletion outweighs approval. Denied never results, so a list for that status is empty.
 */
const statusOf = ({ isApproved, isDeleted }: CompanyRecord): UserApprovalStatus =>
  isDeleted ? UserApprovalStatus.Deleted : isApproved ? UserApprovalStatus.Approved : UserApprovalStatus.Pending;

/** The newest first. */
const withStatus = (status: UserApprovalStatus): CompanyRecord[] =>
  companies
    .filter((company) => statusOf(company) === status)
    .sort((a, b) => b.createDate.getTime() - a.createDate.getTime());

/** Whoever works there was the first to name it. */
function addedBy({ id }: CompanyRecord): string {
  const person = people.find(({ companyId }) => companyId === id);
  return person ? fullName(person) : '';
}

const companyItem = (company: CompanyRecord): object => ({ ...company, userFullName: addedBy(company) });

/**
 * The company itself and deleted ones do not count, so saving unchanged details again passes.
 */
function refuseTwin(company: CompanyRecord, isTwin: (other: CompanyRecord) => boolean): void {
  if (companies.some((other) => other.id !== company.id && !other.isDeleted && isTwin(other))) {
    throw new Failure(400, 'Another company has the same details already.');
  }
}
