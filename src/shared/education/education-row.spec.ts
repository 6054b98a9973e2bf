import { CategoryFieldSectionType as Section } from '../../core/category-fields/category-field-section-type';
import { CategoryFieldType as Type } from '../../core/category-fields/category-field-type';
import { FieldControlType as Control } from '../../core/category-fields/field-control-type';
import type { EducationField } from './education-field';
import { type EducationAnswers, educationChange, educationRow, isInRegistration, noAnswers } from './education-row';

const field = (type: Type, control: Control, details: Partial<EducationField> = {}): EducationField => ({
  id: 12,
  eCategoryFieldType: type,
  eCategoryFieldSectionType: Section.PersonalFieldsSection,
  eFieldControlType: control,
  categoryFieldTranslations: { value: 'Label' },
  categoryFieldItemTranslations: [],
  categoryFieldUserTypes: [{ userTypeId: 1, isMandatory: true, isInRegistration: true }],
  ...details,
});
const options = [{ categoryFieldItemId: 3, value: 'BA' }];
const change = (row: EducationField, answers: Partial<EducationAnswers>, userTypes = [1]) =>
  educationChange([educationRow(row, userTypes)], { ...noAnswers, ...answers });

describe('the profile fields of a registration', () => {
  const maidenName = field(Type.MaidenNameField, Control.FreeTextControl);
  const question = field(Type.CustomField, Control.FreeTextControl, {
    eCategoryFieldSectionType: Section.QuestionFieldsSection,
  });
  const degree = field(Type.CustomField, Control.SingleSelectControl, { categoryFieldItemTranslations: options });
  const company = field(Type.CompanyField, Control.ComboBoxControl);
  const location = field(Type.LocationField, Control.GoogleMapsControl);

  it.each<[string, EducationField, Partial<EducationAnswers>, boolean]>([
    ['a name of blanks', maidenName, { texts: { 12: '  ' } }, false],
    ['an answer of blanks', question, { texts: { 12: '  ' } }, true],
    ['no choice', degree, { choices: { 12: [] } }, false],
    ['a choice', degree, { choices: { 12: [3] } }, true],
    ['a new company', company, { company: { id: 0, title: 'Acme' } }, true],
    ['an emptied company', company, { company: { id: 0, title: '' } }, false],
    ['an emptied place', location, { location: {} }, false],
  ])('judges %s', (_, row, answers, isValid) => {
    expect(change(row, answers).isValid).toBe(isValid);
    expect(change(row, answers, [2]).isValid).toBe(true);
  });

  it('reports in the form that the back end takes', () => {
    const birthday = field(Type.DateOfBirthField, Control.CalendarControl);
    expect(change(birthday, { dates: { 12: 'Tue Mar 05 2024' } }).personalFields.dateOfBirth).toBe('Tue Mar 05 2024');
    for (const row of [question, field(Type.PronounsField, Control.FreeTextControl)]) {
      expect(change(row, { texts: { 12: 'Yes' } }).personalFields.userCategoryFieldFreeTexts).toEqual([
        { categoryFieldId: '12', freeText: 'Yes' },
      ]);
    }
    expect(change(degree, { choices: { 12: [3] } }).categoryFieldItemIds).toEqual([{ categoryFieldItemId: 3 }]);
    expect(change(company, {}).company).toBeNull();
    expect(change(question, {}).company).toEqual({});
  });

  it('asks only what the chosen affiliations are asked', () => {
    expect([[], [1], [2], [2, 1]].map((userTypes) => isInRegistration(question, userTypes))).toEqual([
      false,
      true,
      false,
      true,
    ]);
  });
});
