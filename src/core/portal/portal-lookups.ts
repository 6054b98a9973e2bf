import type { CategoryField } from '../category-fields/category-field';

/** An option of a profile attribute in the member's language. */
export interface TranslatedCategoryItem {
  key: number;
  value: string;
}

/** A profile attribute with its options, as registration offers it. */
export interface TranslatedCategoryField extends Pick<
  CategoryField,
  'id' | 'eCategoryFieldSectionType' | 'eCategoryFieldType' | 'eFieldControlType'
> {
  /** The name of the attribute. */
  categoryFieldTranslations: { value: string } | null;
  categoryFieldItemTranslations: { categoryFieldItemId: number; value: string }[];
}

export interface CompanyDetails {
  id: number;
  name: string;
  /** Its industry. */
  categoryFieldItemId?: number | null;
  address?: string | null;
  websiteUrl?: string;
  logoUrl?: string;
}

export interface CompanyByEmployees {
  id: number;
  name: string;
  logoUrl?: string;
  employes: number;
}

/** What a card needs of a member. */
export interface UserBasicInfo {
  id: number;
  firstName: string;
  lastName: string;
  maidenName?: string;
  jobTitle?: string;
  companyName?: string;
  photoUrl?: string;
  pronouns?: string;
}

export interface ZoomMeeting {
  startUrl: string;
  joinUrl: string;
}
