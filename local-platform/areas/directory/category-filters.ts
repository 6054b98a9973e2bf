import { CategoryFieldSectionType as Section } from '../../../src/core/category-fields/category-field-section-type.ts';
import { FieldControlType } from '../../../src/core/category-fields/field-control-type.ts';
import type { CategoryFilter } from '../../../src/directory/model/category-filter.ts';
import { fieldRows, fieldTitle, itemsOf, titleOf } from '../category-fields/fields.ts';

/**
 * The profile attributes with options, by which people can be found. The directory searches the long lists of where
 * somebody learned, and offers the short ones.
 */
export function categoryFilters(languageId: number, searchesEducation: boolean): CategoryFilter[] {
  const sections = [
    Section.MajorFieldsSection,
    Section.EducationFieldsSection,
    Section.OtherFieldsSection,
    Section.ProfessionalFieldsSection,
  ];
  return fieldRows
    .filter(({ id, eCategoryFieldSectionType }) => sections.includes(eCategoryFieldSectionType) && itemsOf(id).length)
    .map(({ id, eCategoryFieldSectionType }) => ({
      categoryFieldId: id,
      categoryFieldTranslation: fieldTitle(id, languageId),
      categoryFieldSectionType: eCategoryFieldSectionType,
      fieldControlType:
        searchesEducation && eCategoryFieldSectionType === Section.EducationFieldsSection
          ? FieldControlType.ComboBoxControl
          : FieldControlType.MultiSelectControl,
      categoryFieldItemTranslations: itemsOf(id).map((option) => ({
        categoryFieldItemId: option.id,
        value: titleOf(option.id, languageId),
      })),
    }));
}
