import { CategoryFieldSectionType } from '../../core/category-fields/category-field-section-type';
import { CategoryFieldType } from '../../core/category-fields/category-field-type';
import { FieldControlType } from '../../core/category-fields/field-control-type';
import type { Company } from '../company/company';
import type { LocationRecord } from '../location/location-record';
import type { SelectItem } from '../selects/select-item';
import type { EducationChange, PersonalFields } from './education-change';
import type { EducationField } from './education-field';

/** A field that the member is asked for, and the inputs that it gets. */
export interface EducationRow {
  id: number;
  type: CategoryFieldType;
  label: string;
  isMandatory: boolean;
  isPersonal: boolean;
  isText: boolean;
  isDate: boolean;
  isMultiple: boolean;
  options: SelectItem[];
  selected: number[];
}

/** What the member has entered so far, by field id. */
export interface EducationAnswers {
  texts: Readonly<Record<number, string>>;
  /** Such as "Tue Mar 05 2024". */
  dates: Readonly<Record<number, string>>;
  choices: Readonly<Record<number, number[]>>;
  location?: LocationRecord;
  /** Null once it was emptied. */
  company?: Company | null;
}

export const noAnswers: EducationAnswers = { texts: {}, dates: {}, choices: {} };

const PERSONAL_FIELD_NAMES: Partial<
  Record<CategoryFieldType, 'phoneNumber' | 'dateOfBirth' | 'uniqueId' | 'maidenName'>
> = {
  [CategoryFieldType.PhoneField]: 'phoneNumber',
  [CategoryFieldType.DateOfBirthField]: 'dateOfBirth',
  [CategoryFieldType.UniqueIdField]: 'uniqueId',
  [CategoryFieldType.MaidenNameField]: 'maidenName',
};

export function educationRow(field: EducationField, userTypes: readonly number[]): EducationRow {
  const isText = field.eFieldControlType === FieldControlType.FreeTextControl;
  return {
    id: field.id,
    type: field.eCategoryFieldType,
    label: field.categoryFieldTranslations?.value ?? '',
    isMandatory: field.categoryFieldUserTypes.some((link) => link.isMandatory && userTypes.includes(link.userTypeId)),
    isPersonal: field.eCategoryFieldSectionType === CategoryFieldSectionType.PersonalFieldsSection,
    isText: isText && field.eCategoryFieldType !== CategoryFieldType.LocationField,
    isDate: field.eFieldControlType === FieldControlType.CalendarControl,
    isMultiple: field.eFieldControlType === FieldControlType.MultiSelectControl,
    options: isText
      ? []
      : field.categoryFieldItemTranslations.map(({ categoryFieldItemId: id, value }) => ({ id, title: value })),
    selected: [field.selectedCategoryFieldItem ?? []].flat(),
  };
}

export function isInRegistration(field: EducationField, userTypes: readonly number[]): boolean {
  return field.categoryFieldUserTypes.some((link) => link.isInRegistration && userTypes.includes(link.userTypeId));
}

export function educationChange(rows: readonly EducationRow[], answers: EducationAnswers): EducationChange {
  const personalFields: PersonalFields = { userCategoryFieldFreeTexts: [] };
  const categoryFieldItemIds: EducationChange['categoryFieldItemIds'] = [];
  let company: EducationChange['company'] = {};
  let isValid = true;

  for (const row of rows) {
    const isAnswered: boolean[] = [];
    if (row.options.length > 0) {
      const chosen = answers.choices[row.id] ?? row.selected;
      categoryFieldItemIds.push(...chosen.map((categoryFieldItemId) => ({ categoryFieldItemId })));
      isAnswered.push(chosen.length > 0);
    }
    if (row.isPersonal && (row.isText || row.isDate)) {
      const text = (row.isDate ? answers.dates[row.id] : answers.texts[row.id]) ?? '';
      const name = PERSONAL_FIELD_NAMES[row.type];
      if (name && text) {
        personalFields[name] = text;
      } else if (!name && text) {
        personalFields.userCategoryFieldFreeTexts.push({ categoryFieldId: String(row.id), freeText: text });
      }
      isAnswered.push(text.trim() !== '');
    } else if (row.isText) {
      const freeText = answers.texts[row.id] ?? '';
      personalFields.userCategoryFieldFreeTexts.push({ categoryFieldId: String(row.id), freeText });
      isAnswered.push(freeText !== '');
    }
    if (row.type === CategoryFieldType.LocationField) {
      personalFields.homeAddress = answers.location;
      isAnswered.push(Boolean(answers.location && Object.keys(answers.location).length > 0));
    }
    if (row.type === CategoryFieldType.CompanyField) {
      company = answers.company?.title ? answers.company : null;
      isAnswered.push(company !== null);
    }
    isValid &&= !row.isMandatory || isAnswered.every(Boolean);
  }
  return {
    categoryFieldItemIds,
    personalFields,
    company,
    isValid,
    visibleCategoriesCount: rows.length,
    isEmpty: rows.length === 0,
  };
}
