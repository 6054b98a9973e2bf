import type { CategoryFieldType } from '../category-fields/category-field-type';
import type { SocialMediaType } from '../member/social-media-type';
import type { TranslationKeyId } from '../translations/translation-key-id';

/** A profile field by which people who register are matched to uploaded records. */
export interface PrepopulatedUserMatchField {
  id: number;
  eCategoryFieldType: CategoryFieldType;
  /** Set for a field that the platform defined. */
  categoryFieldId?: number | null;
  /** The fields of one group are matched together. */
  groupIndex: number;
}

/** Profile of somebody whose data was uploaded before they registered, with the fields of a member's profile. */
export interface PrepopulatedUserProfile {
  id: number;
  linkedInUrl?: string;
  userTypes: { id: number; eTranslationId: TranslationKeyId; value: string }[];
  userProfileSocialLinks: { id: number; socialMediaCategoryType: SocialMediaType; urlLink: string | undefined }[];
  [field: string]: unknown;
}
