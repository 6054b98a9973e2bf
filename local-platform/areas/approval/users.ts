/*
 * Lists people by approval status, applies administrators' decisions and exports the lists as CSV.
 * Every decision passes through decide, which stores the status and tells the person. Importing
 * applicants.ts for its side effect adds the people who wait or were denied.
 */
import { UserApprovalStatus } from '../../../src/core/member/user-approval-status.ts';
import type { UserApprovalItem } from '../../../src/shared/users-table/user-base-actions.ts';
import { people, personById } from '../../community/people.ts';
import type { Person } from '../../community/person.ts';
import { csv } from '../../server/csv.ts';
import type { Call, Routes } from '../../server/feature.ts';
import { kindOf, list, number } from '../../server/shape.ts';
import { text } from '../../server/texts/all-texts.ts';
import { tellApprovalStatus } from '../approval-settings/approval-mails.ts';
import { userTypes } from '../platform-settings/user-types.ts';
import './applicants.ts';

export function userApprovalRoutes({ admin }: Routes): void {
  admin.get('/User/:status', (call) => withStatus(statusIn(call)).map(approvalItem));
  admin.post('/User/:status', list(number), (call) => decide(call.body, statusIn(call)));
  admin.post('/User/delete-accounts', list(number), ({ body }) => decide(body, UserApprovalStatus.Deleted));
  // The registration day is cut from an ISO string and so counts in UTC.
  admin.get('/User/Download/:status', (call) =>
    csv('users.csv', [
      ['First name', 'Last name', 'E-mail', 'Affiliation', 'Registered'],
      ...withStatus(statusIn(call)).map((person) => [
        person.firstName,
        person.lastName,
        person.email,
        typesOf(person)
          .map((key) => text(key))
          .join(', '),
        person.joined.toISOString().slice(0, 10),
      ]),
    ]),
  );
}

/**
 * Shared with the group and company routes, so that all read the status alike. The route's path
 * needs a parameter named status.
 */
export const statusIn = ({ id }: Call): UserApprovalStatus =>
  kindOf<UserApprovalStatus>(UserApprovalStatus)(id('status'), 'status');

/** The newest first. */
const withStatus = (status: UserApprovalStatus): Person[] =>
  people
    .filter(({ approvalStatus }) => approvalStatus === status)
    .sort((a, b) => b.joined.getTime() - a.joined.getTime());

/**
 * The order follows userTypes, not the person's own list. A type without a translation key drops
 * out, because flatMap flattens the empty array away.
 */
const typesOf = ({ userTypeIds }: Person): string[] =>
  userTypes.filter(({ id }) => userTypeIds.includes(id)).flatMap(({ translationKey }) => translationKey ?? []);

/**
 * Despite its name, userTypeIds carries translation keys joined by commas. Somebody without any
 * answers is reported as still in progress.
 */
export const approvalItem = (person: Person): UserApprovalItem => ({
  id: person.id,
  firstName: person.firstName,
  lastName: person.lastName,
  photoUrl: person.photoUrl,
  userTypeIds: typesOf(person).join(),
  createDate: person.joined.toISOString(),
  inProgress: Object.keys(person.answers).length === 0,
});

/**
 * The status has to be set before the mail, which picks its text by it. Deleting only changes the
 * status too; the person stays in the list.
 */
function decide(ids: readonly number[], status: UserApprovalStatus): boolean {
  for (const person of ids.map(personById)) {
    person.approvalStatus = status;
    tellApprovalStatus(person);
  }
  return true;
}
