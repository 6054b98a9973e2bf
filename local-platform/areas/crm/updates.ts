import { CategoryFieldType } from '../../../src/core/category-fields/category-field-type.ts';
import { CrmExecutionType } from '../../../src/core/crm/crm-execution-type.ts';
import { UserApprovalStatus } from '../../../src/core/member/user-approval-status.ts';
import type { PlatformCrmFieldSetting } from '../../../src/admin/crm/model/crm-fields.ts';
import { CrmFieldSyncStatus, CrmSyncStatusCode } from '../../../src/admin/crm/model/crm-log.ts';
import { people } from '../../community/people.ts';
import type { Person, PersonRecord } from '../../community/person.ts';
import { links, type CrmLink } from './link.ts';
import { inWords, valueOf, type FieldValue } from './log/field-values.ts';

/** What a member has changed in a field that the CRM keeps too. */
export interface FieldUpdate {
  id: number;
  person: Person;
  field: PlatformCrmFieldSetting;
  value: FieldValue;
  oldValue: FieldValue;
  updated: Date;
  status: CrmFieldSyncStatus;
  code: CrmSyncStatusCode;
  synced: Date | null;
}

const updates = new Map<CrmLink, FieldUpdate[]>();
let lastId = 0;

/** Everything that was ever to be sent, the oldest first. */
export function updatesOf(link: CrmLink): FieldUpdate[] {
  const known = updates.get(link) ?? [];
  updates.set(link, known);
  return known;
}

export function addUpdate(
  link: CrmLink,
  details: Pick<FieldUpdate, 'person' | 'field' | 'value' | 'oldValue' | 'updated'>,
): FieldUpdate {
  const update = { id: ++lastId, ...details, ...waiting };
  updatesOf(link).push(update);
  return update;
}

/** Compares a profile with what it said before: each CRM gets what has changed in its fields. */
export function noteChanges(before: PersonRecord, person: Person): void {
  for (const link of Object.values(links)) {
    for (const field of link.fields.filter(({ executionType }) => executionType !== CrmExecutionType.Off)) {
      const value = valueOf(person, field);
      const oldValue = valueOf(before, field);
      if (inWords(value) !== inWords(oldValue)) {
        addUpdate(link, { person, field, value, oldValue, updated: new Date() });
      }
    }
  }
}

/** Puts on the list what members have written since a day and what was never sent. False without a connection. */
export function collectUpdates(link: CrmLink, since: Date): boolean {
  if (!isOpen(link)) {
    return false;
  }
  const known = new Set(updatesOf(link).map(({ person, field }) => `${person.id} ${keyOf(field)}`));
  for (const person of people.filter(({ updated }) => updated >= since)) {
    for (const field of link.fields.filter((entry) => !known.has(`${person.id} ${keyOf(entry)}`))) {
      const value = valueOf(person, field);
      if (inWords(value)) {
        addUpdate(link, { person, field, value, oldValue: '', updated: person.updated });
      }
    }
  }
  return true;
}

/** Sends what waits, of everybody or of some people only. */
export function sendUpdates(link: CrmLink, peopleIds?: readonly number[]): void {
  updatesOf(link)
    .filter(isWaiting)
    .filter(({ person }) => !peopleIds || peopleIds.includes(person.id))
    .filter((update) => mayGo(link, update))
    .forEach((update) => send(link, update));
  link.lastSync = new Date();
}

/** Sends the failed changes once more, or to the batch board; of all fields or of some. False when nothing could be sent. */
export function sendAgain(link: CrmLink, toBatch: boolean, fields?: readonly PlatformCrmFieldSetting[]): boolean {
  if (!isOpen(link) || link.syncMode === CrmExecutionType.Off) {
    return false;
  }
  const keys = fields?.map(keyOf);
  const failed = updatesOf(link)
    .filter(({ status }) => status === CrmFieldSyncStatus.Failure)
    .filter(({ field }) => !keys || keys.includes(keyOf(field)))
    .filter((update) => toBatch || mayGo(link, update));
  failed.forEach((update) => (toBatch ? Object.assign(update, waiting) : send(link, update)));
  return true;
}

/** Hands a change over to the CRM, and keeps what came of it. */
export function send(link: CrmLink, update: FieldUpdate, synced = new Date()): void {
  const code = outcomeOf(link, update);
  const status = code === CrmSyncStatusCode.OK ? CrmFieldSyncStatus.Success : CrmFieldSyncStatus.Failure;
  Object.assign(update, { code, status, synced });
}

export const isWaiting = ({ status }: FieldUpdate): boolean => status === CrmFieldSyncStatus.Pending;

export const isOpen = ({ settings }: CrmLink): boolean => settings.status === 'Connected';

const waiting = { status: CrmFieldSyncStatus.Pending, code: CrmSyncStatusCode.OK, synced: null };

/** The same field has another record, and at first no id, each time that the mapping is saved. */
const keyOf = ({ fieldTypeId, fieldId }: PlatformCrmFieldSetting): string => `${fieldTypeId} ${fieldId}`;

/** A field that is being tried, like a link that is, takes the changes of test users only. */
function mayGo(link: CrmLink, { person, field }: FieldUpdate): boolean {
  const mode = link.fields.find((entry) => keyOf(entry) === keyOf(field))?.executionType ?? CrmExecutionType.Off;
  const isTried = [link.syncMode, mode].includes(CrmExecutionType.Test);
  return mode !== CrmExecutionType.Off && (!isTried || link.testUsersIds.includes(person.id));
}

function outcomeOf(link: CrmLink, { person, field, value }: FieldUpdate): CrmSyncStatusCode {
  if (!isOpen(link)) {
    return CrmSyncStatusCode.ConnectionError;
  }
  if (person.approvalStatus !== UserApprovalStatus.Approved) {
    return CrmSyncStatusCode.UserNotApproved;
  }
  if (!person.uniqueId) {
    return CrmSyncStatusCode.MissingUniqueId;
  }
  if (!hasRecord(person)) {
    return CrmSyncStatusCode.UserNotFoundInCrm;
  }
  const text = inWords(value);
  const type: CategoryFieldType = field.fieldTypeId;
  if (type === CategoryFieldType.WebsiteField && text && !/^https?:\/\/\S+$/.test(text)) {
    return CrmSyncStatusCode.InvalidURLFormat;
  }
  if (type === CategoryFieldType.PhoneField && text && !/^\+?[\d\s()-]{6,}$/.test(text)) {
    return CrmSyncStatusCode.DataFormatError;
  }
  return CrmSyncStatusCode.OK;
}

/** The college's office has numbers of this form, and has mislaid a few records. */
const hasRecord = ({ uniqueId }: Person): boolean =>
  /^LC-1\d{4}$/.test(uniqueId) && Number(uniqueId.slice(3)) % 29 !== 20;
