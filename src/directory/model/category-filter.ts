import type { CategoryFieldSectionType } from '../../core/category-fields/category-field-section-type';
import type { FieldControlType } from '../../core/category-fields/field-control-type';

/** A profile attribute by which members can be found. */
export interface CategoryFilter {
  categoryFieldId: number;
  /** Its label in the member's language. */
  categoryFieldTranslation: string;
  categoryFieldSectionType: CategoryFieldSectionType;
  fieldControlType: FieldControlType;
  categoryFieldItemTranslations: { categoryFieldItemId: number; value: string }[];
}
