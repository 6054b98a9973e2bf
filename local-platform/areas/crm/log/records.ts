import {
  CrmFieldSyncStatus,
  CrmSyncStatusCode,
  type CrmBatchEntry,
  type CrmSyncLogEntry,
} from '../../../../src/admin/crm/model/crm-log.ts';
import type { CrmPropertyMapping } from '../../../../src/admin/crm/model/crm-fields.ts';
import { FieldControlType } from '../../../../src/core/category-fields/field-control-type.ts';
import { UserApprovalStatus } from '../../../../src/core/member/user-approval-status.ts';
import { fullName } from '../../../community/people.ts';
import type { Bare } from '../../../server/answers.ts';
import { csv } from '../../../server/csv.ts';
import { textsIn } from '../../../server/texts/all-texts.ts';
import { ENGLISH } from '../../platform-settings/languages.ts';
import type { FieldUpdate } from '../updates.ts';
import { inWords } from './field-values.ts';

type Shared = Omit<CrmBatchEntry, 'id' | 'userId'>;

/** People who have left are told by their numbers only. */
function changeOf({ person, field, value, updated }: FieldUpdate): Shared {
  const { id, firstName, lastName, photoUrl, uniqueId, approvalStatus } = person;
  const hasJsonData = typeof value !== 'string';
  return {
    ...(approvalStatus !== UserApprovalStatus.Deleted && { user: { id, firstName, lastName, photoUrl } }),
    uniqueId,
    fieldName: field.fieldName ?? '',
    fieldTypeName: field.fieldTypeName,
    fieldMapping: JSON.stringify(
      field.propertiesMapping
        .filter((property) => property.value)
        .map((property) => ({ Key: property.key, ConfigValue: choiceOf(property) })),
    ),
    data: hasJsonData ? JSON.stringify(value) : value,
    hasJsonData,
    updateDate: updated.toISOString(),
  };
}

function choiceOf({ fieldControlType, value, options }: CrmPropertyMapping): string {
  const isPrimary = fieldControlType === FieldControlType.SingleSelectControl;
  const choices = options ?? ['always', 'if empty', 'never'].map((name, index) => ({ key: index + 1, value: name }));
  return (isPrimary && choices.find(({ key }) => key === value)?.value) || (value === true ? 'yes' : String(value));
}

export const logEntryOf = (update: FieldUpdate): CrmSyncLogEntry => ({
  ...changeOf(update),
  oldData: inWords(update.oldValue),
  status: update.status,
  syncStatusCode: update.code,
  syncDate: update.synced?.toISOString() ?? null,
});

export const batchEntryOf = (update: FieldUpdate): CrmBatchEntry => ({
  id: update.id,
  userId: update.person.id,
  ...changeOf(update),
});

export function updatesTable(fileName: string, updates: readonly FieldUpdate[]): Bare {
  const keys = updates.flatMap(({ field, code }) => [field.fieldTypeName, CrmSyncStatusCode[code]]);
  const texts = textsIn(ENGLISH, [...new Set(keys)]);
  return csv(fileName, [
    ['Name', 'College number', 'Field', 'Status', 'New value', 'Old value', 'Reason', 'Changed', 'Sent'],
    ...updates.map(({ person, field, status, value, oldValue, code, updated, synced }) => [
      fullName(person),
      person.uniqueId,
      field.fieldName || texts[field.fieldTypeName]!,
      CrmFieldSyncStatus[status],
      inWords(value),
      inWords(oldValue),
      code === CrmSyncStatusCode.OK ? '' : texts[CrmSyncStatusCode[code]]!,
      updated.toISOString(),
      synced?.toISOString() ?? '',
    ]),
  ]);
}
