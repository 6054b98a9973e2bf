import type { CategoryField } from '../../../core/category-fields/category-field';
import { CategoryFieldSectionType } from '../../../core/category-fields/category-field-section-type';
import { CategoryFieldType } from '../../../core/category-fields/category-field-type';
import { FieldControlType } from '../../../core/category-fields/field-control-type';
import type { FieldTranslation } from '../../../shared/dialogs/field-translation';

/** A part of the profile, and what administrators can do with its fields. */
export interface AttributeSection {
  type: CategoryFieldSectionType;
  titleKey: string;
  /** Fields can be added up to this number, and deleted. Without it the section holds built-in fields only. */
  maxFields?: number;
  /** The controls that fit here, first the one of a new field. Built-in fields keep theirs. */
  controls?: readonly FieldControlType[];
  /** Whether its fields can say which class somebody belongs to. */
  hasClasses?: boolean;
}

const { FreeTextControl, SingleSelectControl, MultiSelectControl } = FieldControlType;

export const attributeSections: readonly AttributeSection[] = [
  {
    type: CategoryFieldSectionType.MajorFieldsSection,
    titleKey: 'CategoryFieldsMajorFields',
    maxFields: 10,
    controls: [SingleSelectControl, MultiSelectControl],
    hasClasses: true,
  },
  {
    type: CategoryFieldSectionType.EducationFieldsSection,
    titleKey: 'CategoryFieldsEducationFields',
    maxFields: 15,
    controls: [SingleSelectControl, MultiSelectControl, FreeTextControl],
  },
  {
    type: CategoryFieldSectionType.OtherFieldsSection,
    titleKey: 'CategoryFieldsOtherFields',
    maxFields: 20,
    controls: [SingleSelectControl, MultiSelectControl],
    hasClasses: true,
  },
  {
    type: CategoryFieldSectionType.QuestionFieldsSection,
    titleKey: 'CategoryFieldsQuestionFields',
    maxFields: 20,
    controls: [FreeTextControl],
  },
  { type: CategoryFieldSectionType.ProfessionalFieldsSection, titleKey: 'CategoryFieldsProfessionalFields' },
  { type: CategoryFieldSectionType.PersonalFieldsSection, titleKey: 'CategoryFieldsPersonalFields' },
];

/** The back end knows ten user types, in use or not: a field says for each of them how it applies. */
const userTypeIds = Array.from({ length: 10 }, (_, index) => index + 1);

export const fieldsIn = ({ type }: AttributeSection, fields: readonly CategoryField[]): CategoryField[] =>
  fields
    .filter(({ eCategoryFieldSectionType }) => eCategoryFieldSectionType === type)
    .toSorted((a, b) => a.order - b.order);

/** A field for the end of a section, which everybody is asked for. */
export function newField(
  section: AttributeSection,
  fields: readonly CategoryField[],
  names: readonly FieldTranslation[],
  eCategoryFieldType = CategoryFieldType.CustomField,
): CategoryField {
  return {
    id: 0,
    eCategoryFieldType,
    eCategoryFieldSectionType: section.type,
    eFieldControlType: section.controls![0]!,
    isDefinesClass: section.hasClasses ? true : null,
    showAlphabetically: false,
    order: Math.max(0, ...fieldsIn(section, fields).map(({ order }) => order)) + 1,
    categoryFieldItems: [],
    categoryFieldUserTypes: userTypeIds.map((userTypeId) => ({
      id: 0,
      userTypeId,
      categoryFieldId: 0,
      isMandatory: false,
      isInRegistration: true,
      isInProfile: true,
    })),
    categoryFieldTranslations: names.map((name) => ({ ...name, categoryFieldId: 0 })),
  };
}

/** Numbers the fields of a section as they stand. What does not fit the section gives way to what does. */
export const arrangeFields = (section: AttributeSection, fields: readonly CategoryField[]): CategoryField[] =>
  fields.map((field, index) => ({
    ...field,
    order: index + 1,
    isDefinesClass: section.hasClasses ? Boolean(field.isDefinesClass) : null,
    eFieldControlType: hasValidFieldControl(section, field) ? field.eFieldControlType : section.controls![0]!,
  }));

export const hasValidFieldControl = ({ controls }: AttributeSection, { eFieldControlType }: CategoryField): boolean =>
  !controls || controls.includes(eFieldControlType);
