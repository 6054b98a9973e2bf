import { FieldControlType } from '../../../core/category-fields/field-control-type';
import { CrmExecutionType } from '../../../core/crm/crm-execution-type';
import { EnumHelper } from '../../../core/helpers/enum-helper';
import type {
  CrmAvailableField,
  CrmFieldOption,
  CrmPropertyMapping,
  PlatformCrmFieldSetting,
} from '../model/crm-fields';

/** When an entry becomes the main one of its kind in the CRM. The names are text keys. */
export enum CrmPrimaryOptionMode {
  always = 1,
  ifEmpty = 2,
  never = 3,
}

/** As it is edited: its properties in order, and each choice with something to choose from. */
export const readFieldSetting = (setting: PlatformCrmFieldSetting): PlatformCrmFieldSetting => ({
  ...setting,
  propertiesMapping: (setting.propertiesMapping ?? []).map(readProperty).sort((one, other) => one.order - other.order),
});

/** As the back end takes it: a value that says nothing is left out. */
export const writeFieldSetting = (setting: PlatformCrmFieldSetting): PlatformCrmFieldSetting => ({
  ...setting,
  isNewField: false,
  propertiesMapping: setting.propertiesMapping.map(({ value, ...property }) =>
    value ? { ...property, value } : property,
  ),
});

export const newFieldSetting = (
  { fieldType, fieldTypeName, fieldDescriptions }: CrmAvailableField,
  option: CrmFieldOption | null = null,
): PlatformCrmFieldSetting =>
  readFieldSetting({
    id: 0,
    isNewField: true,
    fieldName: option?.optionName ?? null,
    fieldTypeId: fieldType,
    fieldTypeName,
    fieldId: option?.id ?? null,
    executionType: CrmExecutionType.On,
    propertiesMapping: (fieldDescriptions ?? []).map(({ eTranslation, order, fieldControlType }) => ({
      key: eTranslation,
      order,
      fieldControlType,
    })),
  });

export const withValue = (
  properties: CrmPropertyMapping[],
  index: number,
  value: string | number | boolean,
): CrmPropertyMapping[] => properties.with(index, { ...properties[index]!, value });

/** A text key, or the name itself. */
export const nameOfField = ({ fieldName, fieldTypeName }: PlatformCrmFieldSetting): string =>
  fieldName ?? fieldTypeName;

export const isSameField = (one: PlatformCrmFieldSetting, other: PlatformCrmFieldSetting): boolean =>
  one.fieldTypeId === other.fieldTypeId && (one.fieldId ?? null) === (other.fieldId ?? null);

/** The same field in another list. A new one gets its id there. */
export const findField = (
  fields: readonly PlatformCrmFieldSetting[],
  field: PlatformCrmFieldSetting,
): PlatformCrmFieldSetting | undefined => {
  const same = fields.filter((other) => isSameField(other, field));
  return same.find(({ id }) => id === field.id) ?? same[0];
};

/**
 * The stored fields with what was added, changed and removed here since the page knew them: others map fields too. A field
 * that was changed here and removed by others is there again.
 */
export const changedMapping = (
  stored: readonly PlatformCrmFieldSetting[],
  { known, shown }: Record<'known' | 'shown', readonly PlatformCrmFieldSetting[]>,
): PlatformCrmFieldSetting[] => {
  const ours = shown.flatMap((field) => {
    const theirs = findField(stored, field);
    return known.includes(field) ? (theirs ?? []) : { ...field, id: theirs?.id ?? 0 };
  });
  return [...ours, ...stored.filter((field) => !findField([...known, ...shown], field))];
};

function readProperty(property: CrmPropertyMapping): CrmPropertyMapping {
  const read = { ...property, order: property.order || 1 };
  return property.fieldControlType === FieldControlType.SingleSelectControl
    ? {
        ...read,
        // It may arrive as a text.
        value: Number(property.value) || null,
        options: property.options ?? EnumHelper.toKeyValuePairList(CrmPrimaryOptionMode),
      }
    : read;
}
