import type { Company } from '../company/company';
import type { LocationRecord } from '../location/location-record';

/** What a member entered in a block of profile fields, in the form that registration sends. */
export interface EducationChange {
  categoryFieldItemIds: { categoryFieldItemId: number }[];
  personalFields: PersonalFields;
  /** Null once the member has emptied the field, an empty record where there is none. */
  company: Company | Record<string, never> | number | null;
  /** Nothing mandatory is missing. */
  isValid: boolean;
  visibleCategoriesCount: number;
  /** No field applies to the chosen affiliations. */
  isEmpty: boolean;
}

export interface PersonalFields {
  userCategoryFieldFreeTexts: { categoryFieldId: string; freeText: string }[];
  phoneNumber?: string;
  /** Such as "Tue Mar 05 2024". */
  dateOfBirth?: string;
  uniqueId?: string;
  maidenName?: string;
  homeAddress?: LocationRecord;
}
