import { UserApprovalStatus } from '../../../src/core/member/user-approval-status.ts';
import { ApprovalSettingsType } from '../../../src/core/settings/approval-settings-type.ts';
import type { Person } from '../../community/person.ts';
import { horizontalSettings } from '../platform-settings/platform.ts';
import { expectedRecordOf } from '../prepopulated/recognise.ts';
import { tellApprovalStatus } from './approval-mails.ts';

/** Lets somebody in who has just registered, or has them wait for an administrator, and tells them. */
export function admit(person: Person): void {
  person.approvalStatus = isKnown(person) ? UserApprovalStatus.Approved : UserApprovalStatus.Pending;
  tellApprovalStatus(person);
}

function isKnown(person: Person): boolean {
  const { Everyone, Crm, PrepopulatedUsers, PrepopulatedUsersAndCrm } = ApprovalSettingsType;
  const isExpected = (): boolean => expectedRecordOf(person) !== undefined;
  // The CRM holds whoever has an address of the college.
  const isInCrm = (): boolean => person.email.endsWith('@larkmoor.example');
  switch (horizontalSettings.approvalSettingsType) {
    case Everyone:
      return true;
    case Crm:
      return isInCrm();
    case PrepopulatedUsers:
      return isExpected();
    case PrepopulatedUsersAndCrm:
      return isInCrm() || isExpected();
    default:
      return false;
  }
}
