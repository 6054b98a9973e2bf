import type { CategoryFieldSectionType } from '../../core/category-fields/category-field-section-type';
import type { CategoryFieldType } from '../../core/category-fields/category-field-type';
import type { AddressParts } from '../../core/google/address-parts';
import type { SocialMediaType } from '../../core/member/social-media-type';
import type { UserApprovalStatus } from '../../core/member/user-approval-status';
import type { MentorshipItemType } from '../../core/offers/mentorship-item-type';
import type { UserType } from '../../core/settings/user-type';
import type { UserBadge } from '../../shared/badges/user-badge';

/** A member's profile as the back end sends it. Fields that the viewer may not see are null or empty. */
export interface UserProfile {
  id: number;
  createDate: string | null;
  isAdmin: boolean;
  canManageAdmins: boolean;
  uniqueId: string | null;
  email: string | null;
  approvalStatus: UserApprovalStatus;
  firstName: string;
  lastName: string;
  maidenName: string | null;
  pronouns: string | null;
  phone: string | null;
  imageGuid: string | null;
  photoUrl: string | null;
  defaultUserIconUrl?: string;
  summary: string | null;
  website: string | null;
  dateOfBirth: string | null;
  location: UserProfileLocation | null;
  company: { id: number; name: string; address?: string } | null;
  userTypes: UserType[];
  userProfileSocialLinks: UserProfileSocialLink[];
  categoryFieldsForUserProfile: UserProfileCategoryField[];
  userWorkExperiences: UserWorkExperience[] | null;
  /** One line each. */
  donations: string[];
  adminNotes: AdminNote[];
  mentorshipItemsForUser: Partial<Record<MentorshipItemType, UserMentorshipItem[]>>;
  canDisplayMessage: boolean;
  canDisplayContactDetails: boolean;
  canDisplayMaidenName?: boolean;
  canDisplayFullAddress?: boolean;
  badges: UserBadge[];
}

export interface UserProfileLocation extends AddressParts {
  id?: number;
  formattedAddress?: string;
  lat?: number;
  lng?: number;
}

export interface UserProfileSocialLink {
  /** 0 until it is stored. */
  id: number;
  socialMediaCategoryType: SocialMediaType;
  /** An address; for Skype and Facebook Messenger a user name. */
  urlLink: string;
}

/** A field of the profile with the member's answers. */
export interface UserProfileCategoryField {
  id: number;
  title: string | null;
  categoryFieldType: CategoryFieldType;
  categoryFieldSectionType: CategoryFieldSectionType;
  order: number;
  valuesForCategoryField: CategoryFieldValue[];
}

export interface CategoryFieldValue {
  /** Which block of a repeated section it belongs to, such as the second degree. */
  groupIndex: number;
  /** Null for free text. */
  categoryFieldItemId: number | null;
  value: string;
}

export interface UserWorkExperience {
  id?: number;
  company: string;
  position: string;
  industry: string | null;
  /** Local date and time without a zone. */
  startDate: string | null;
  /** Null for a job that goes on. */
  endDate: string | null;
}

/** What administrators write about a member among themselves. */
export interface AdminNote {
  /** None until it is stored. */
  id?: number;
  text: string;
  modifiedUserId: number;
  modifiedUserFullName: string;
  modifiedDate: string;
}

export interface UserMentorshipItem {
  mentorshipItemId: number;
  title?: string;
  translationKey?: number;
}

/** The profile as its form saves it, each section complete. */
export interface UserProfileForEdit {
  userProfile: UserProfile;
  majorAndEducation: UserProfileCategoryField[];
  workExperiences: UserWorkExperience[];
  otherAndQuestionFields: UserProfileCategoryField[];
  mentoringItemsByType: Partial<Record<MentorshipItemType, UserMentorshipItem[]>>;
  isRemoveImage: boolean;
}
