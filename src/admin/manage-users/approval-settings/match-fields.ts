import { CategoryFieldType } from '../../../core/category-fields/category-field-type';
import type { PrepopulatedUserMatchField } from '../../../core/offers/prepopulated-user';

/** Ids of the options that have to agree together. Those of the platform's own fields are lifted by `padding`. */
export type MatchGroup = readonly number[];

/** Each group at its index; one that is missing is empty. */
export function groupsOf(fields: readonly PrepopulatedUserMatchField[], padding: number): MatchGroup[] {
  const idOf = ({ eCategoryFieldType, categoryFieldId }: PrepopulatedUserMatchField) =>
    eCategoryFieldType === CategoryFieldType.CustomField ? (categoryFieldId ?? 0) + padding : eCategoryFieldType;
  const length = Math.max(-1, ...fields.map(({ groupIndex }) => groupIndex)) + 1;
  return Array.from({ length }, (_, index) => fields.filter(({ groupIndex }) => groupIndex === index).map(idOf));
}

export const fieldsOf = (groups: readonly MatchGroup[], padding: number): PrepopulatedUserMatchField[] =>
  groups.flatMap((ids, groupIndex) =>
    ids.map((id) => ({
      id: 0,
      eCategoryFieldType: id > padding ? CategoryFieldType.CustomField : id,
      categoryFieldId: id > padding ? id - padding : null,
      groupIndex,
    })),
  );
