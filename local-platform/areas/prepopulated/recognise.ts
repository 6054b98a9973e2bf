import { CategoryFieldType } from '../../../src/core/category-fields/category-field-type.ts';
import type { Person } from '../../community/person.ts';
import { textsIn } from '../category-fields/fields.ts';
import { matchFields, prepopulated, type Prepopulated } from './prepopulated.ts';

type MatchField = (typeof matchFields)[number];

/** The record of somebody who has registered: the fields of one group have to agree, whatever their letter case. */
export function expectedRecordOf(person: Person): Prepopulated | undefined {
  const groups = [...Map.groupBy(matchFields, ({ groupIndex }) => groupIndex).values()];
  return prepopulated.find((record) => groups.some((group) => group.every((field) => agrees(field, person, record))));
}

function agrees(field: MatchField, person: Person, record: Person): boolean {
  const value = valueOf(field, record);
  return value !== '' && value === valueOf(field, person);
}

function valueOf({ eCategoryFieldType, categoryFieldId }: MatchField, person: Person): string {
  const values: Partial<Record<CategoryFieldType, string>> = {
    [CategoryFieldType.UniqueIdField]: person.uniqueId,
    [CategoryFieldType.EmailField]: person.email,
    [CategoryFieldType.FirstNameField]: person.firstName,
    [CategoryFieldType.LastNameField]: person.lastName,
  };
  const answers = categoryFieldId === null ? [] : textsIn(person.answers, categoryFieldId);
  return (values[eCategoryFieldType] ?? answers.join()).trim().toLowerCase();
}
