import { CategoryFieldType } from '../../../core/category-fields/category-field-type';
import { ArrayHelper } from '../../../core/helpers/array-helper';
import type { PrepopulatedUserMatchField } from '../../../core/offers/prepopulated-user';

/** Ids of the options that have to agree together. Those of the platform's own fields are lifted by `padding`. */
export type MatchGroup = readonly number[];

export function groupsOf(fields: readonly PrepopulatedUserMatchField[], padding: number): MatchGroup[] {
  const idOf = ({ eCategoryFieldType, categoryFieldId }: PrepopulatedUserMatchField) =>
    eCategoryFieldType === CategoryFieldType.CustomField ? (categoryFieldId ?? 0) + padding : eCategoryFieldType;
  return ArrayHelper.groupBy(fields, ({ groupIndex }) => groupIndex)
    .sort(([a], [b]) => a!.groupIndex - b!.groupIndex)
    .map((group) => group.map(idOf));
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
