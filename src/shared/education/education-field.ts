import type { CategoryField, CategoryFieldUserType } from '../../core/category-fields/category-field';

/** A profile field as registration gets it: label and options in the member's language. */
export interface EducationField extends Pick<
  CategoryField,
  'id' | 'eCategoryFieldType' | 'eCategoryFieldSectionType' | 'eFieldControlType'
> {
  categoryFieldTranslations: { value: string } | null;
  categoryFieldItemTranslations: { categoryFieldItemId: number; value: string }[];
  categoryFieldUserTypes: Pick<CategoryFieldUserType, 'userTypeId' | 'isMandatory' | 'isInRegistration'>[];
  /** What was chosen before. */
  selectedCategoryFieldItem?: number | number[] | null;
}
