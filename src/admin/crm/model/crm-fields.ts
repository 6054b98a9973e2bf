import type { FieldControlType } from '../../../core/category-fields/field-control-type';
import type { CrmExecutionType } from '../../../core/crm/crm-execution-type';

/** A kind of platform field that can be sent to the CRM. */
export interface CrmAvailableField {
  /** A text key. */
  fieldTypeName: string;
  fieldType: number;
  fieldOptions?: CrmFieldOption[] | null;
  fieldDescriptions?: CrmFieldDescription[] | null;
}

/** One field of a kind, such as one of the platform's own questions. */
export interface CrmFieldOption {
  id: number;
  /** A text key, or the name itself. */
  optionName: string;
}

/** What a mapping of the kind has to say about the CRM. */
export interface CrmFieldDescription {
  order: number;
  /** A text key. */
  eTranslation: string;
  fieldControlType: FieldControlType;
  isMandatory: boolean;
}

/** One platform field, and where the CRM keeps it. */
export interface PlatformCrmFieldSetting {
  /** Zero until the back end has stored it. */
  id: number;
  isNewField: boolean;
  fieldName: string | null;
  fieldTypeId: number;
  fieldTypeName: string;
  fieldId: number | null;
  executionType: CrmExecutionType;
  propertiesMapping: CrmPropertyMapping[];
}

export interface CrmPropertyMapping {
  key: string;
  value?: string | number | boolean | null;
  order: number;
  fieldControlType: FieldControlType;
  options?: { key: number; value: string }[];
}

export interface CrmFieldsFilter {
  fields: PlatformCrmFieldSetting[];
}
