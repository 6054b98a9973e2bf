import type { CategoryField } from './category-field';

/** A profile attribute with its options, as registration offers it. */
export interface TranslatedCategoryField extends Pick<
  CategoryField,
  'id' | 'eCategoryFieldSectionType' | 'eCategoryFieldType' | 'eFieldControlType'
> {
  /** The name of the attribute. */
  categoryFieldTranslations: { value: string } | null;
  categoryFieldItemTranslations: { categoryFieldItemId: number; value: string }[];
}
