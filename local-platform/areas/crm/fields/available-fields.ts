import type {
  CrmAvailableField,
  CrmFieldDescription,
  PlatformCrmFieldSetting,
} from '../../../../src/admin/crm/model/crm-fields.ts';
import { CategoryFieldSectionType as Section } from '../../../../src/core/category-fields/category-field-section-type.ts';
import { CategoryFieldType as Type } from '../../../../src/core/category-fields/category-field-type.ts';
import { FieldControlType as Control } from '../../../../src/core/category-fields/field-control-type.ts';
import { CrmExecutionType } from '../../../../src/core/crm/crm-execution-type.ts';
import { fieldIds, fieldRows, fieldTitle } from '../../category-fields/fields.ts';
import { ENGLISH } from '../../platform-settings/languages.ts';

const place = { eTranslation: 'crmFieldInTheCrm', fieldControlType: Control.FreeTextControl, isMandatory: true };
const kindOfContact = { eTranslation: 'ContactType', fieldControlType: Control.FreeTextControl, isMandatory: false };
const primaryEntry = {
  eTranslation: 'PrimaryOption',
  fieldControlType: Control.SingleSelectControl,
  isMandatory: true,
};
const formerValue = { eTranslation: 'crmKeepFormerValue', fieldControlType: Control.CheckBox, isMandatory: false };

/** What a CRM asks about kinds of which a person may have several entries. */
const questions: Partial<Record<Type, Omit<CrmFieldDescription, 'order'>[]>> = {
  [Type.EmailField]: [kindOfContact, primaryEntry],
  [Type.PhoneField]: [kindOfContact, primaryEntry],
  [Type.LocationField]: [kindOfContact, primaryEntry],
  [Type.CompanyField]: [primaryEntry, formerValue],
  [Type.JobTitleField]: [place, primaryEntry, formerValue],
};

/** What can be sent to a CRM: the attributes that profiles have now. Those that administrators added stand by section. */
export function availableFields(languageId = ENGLISH): CrmAvailableField[] {
  const [own, builtIn] = [true, false].map((isOwn) =>
    fieldRows.filter(({ eCategoryFieldType }) => (eCategoryFieldType === Type.CustomField) === isOwn),
  ) as [typeof fieldRows, typeof fieldRows];
  const sections = Map.groupBy(own, ({ eCategoryFieldSectionType }) => eCategoryFieldSectionType);
  // By its number the CRM knows whom a change is about.
  const types = builtIn
    .map(({ eCategoryFieldType }) => eCategoryFieldType)
    .filter((type) => type !== Type.UniqueIdField);
  return [
    ...[...sections].map(([section, rows]) => ({
      fieldType: section,
      fieldTypeName: `CategoryFields${Section[section].replace('Section', '')}`,
      fieldOptions: rows.map(({ id }) => ({
        id,
        optionName: fieldTitle(id, languageId),
      })),
      fieldDescriptions: inOrder([place]),
    })),
    ...[Type.EmailField, ...types].map((type) => ({
      fieldType: type,
      // A built-in attribute is called like its type.
      fieldTypeName: Type[type].replace('Field', ''),
      fieldOptions: [],
      fieldDescriptions: inOrder(questions[type] ?? []),
    })),
  ];
}

const inOrder = (descriptions: Omit<CrmFieldDescription, 'order'>[]): CrmFieldDescription[] =>
  descriptions.map((description, index) => ({ ...description, order: index + 1 }));

/** What a new link sends. */
export function usualFields(): PlatformCrmFieldSetting[] {
  const kinds = availableFields();
  const usual: [kind: number, fieldId: number | null, ...values: (string | number | boolean)[]][] = [
    [Section.MajorFieldsSection, fieldIds.degree, 'Education: degree'],
    [Section.MajorFieldsSection, fieldIds.graduationYear, 'Education: class of'],
    [Type.JobTitleField, null, 'Employment: job title', 2, true],
    [Type.CompanyField, null, 2, true],
    [Type.EmailField, null, 'Home', 1],
    [Type.PhoneField, null, 'Mobile', 2],
    [Type.LocationField, null, 'Home', 3],
    [Type.DateOfBirthField, null],
  ];
  return usual.map(([fieldType, fieldId, ...values], index) => {
    const kind = kinds.find((available) => available.fieldType === fieldType)!;
    return {
      id: index + 1,
      isNewField: false,
      fieldName: kind.fieldOptions!.find(({ id }) => id === fieldId)?.optionName ?? null,
      fieldTypeId: fieldType,
      fieldTypeName: kind.fieldTypeName,
      fieldId,
      executionType: CrmExecutionType.On,
      propertiesMapping: kind.fieldDescriptions!.map(({ eTranslation, order, fieldControlType }, at) => ({
        key: eTranslation,
        value: values[at],
        order,
        fieldControlType,
      })),
    };
  });
}
