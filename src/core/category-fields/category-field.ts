import type { CategoryFieldSectionType } from './category-field-section-type';
import { CategoryFieldType } from './category-field-type';
import type { FieldControlType } from './field-control-type';

/** A profile field as administrators define it. */
export interface CategoryField {
  /** 0 until it is stored. */
  id: number;
  eCategoryFieldType: CategoryFieldType;
  eCategoryFieldSectionType: CategoryFieldSectionType;
  eFieldControlType: FieldControlType;
  /** Place within its section. */
  order: number;
  /** Whether members with the same answer are of one class; null where that cannot be said. */
  isDefinesClass: boolean | null;
  showAlphabetically: boolean;
  categoryFieldItems: CategoryFieldItem[];
  categoryFieldUserTypes: CategoryFieldUserType[];
  categoryFieldTranslations: CategoryFieldTranslation[];
}

/** What the pickers of matching and of uploaded people list: fields with their labels in every language. */
export type CategoryFieldExtended = Pick<
  CategoryField,
  'id' | 'eCategoryFieldType' | 'eCategoryFieldSectionType' | 'order' | 'categoryFieldTranslations'
>;

/** An option of a select field. */
export interface CategoryFieldItem {
  id: number;
  categoryFieldId: number;
  [detail: string]: unknown;
}

/** How a field applies to one user type. */
export interface CategoryFieldUserType {
  id: number;
  userTypeId: number;
  categoryFieldId: number;
  isMandatory: boolean;
  isInRegistration: boolean;
  isInProfile: boolean;
}

/** A field's own label in one language. */
export interface CategoryFieldTranslation {
  id: number;
  categoryFieldId: number;
  sharedLanguageId: number;
  value: string;
}

/** An option's label in one language. */
export interface CategoryFieldItemTranslation {
  id: number;
  categoryFieldItemId: number;
  sharedLanguageId: number;
  value: string;
}

/** Whether a field is labelled by its own translations; the others have a text of the platform. */
export function fieldUsesCustomTranslationKey({
  eCategoryFieldType,
}: Pick<CategoryField, 'eCategoryFieldType'>): boolean {
  return [
    CategoryFieldType.CustomField,
    CategoryFieldType.AdditionalPhone,
    CategoryFieldType.AdditionalEmail,
    CategoryFieldType.PronounsField,
  ].includes(eCategoryFieldType);
}
