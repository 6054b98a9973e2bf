import { CategoryFieldType } from '../../../src/core/category-fields/category-field-type.ts';
import { SocialMediaType } from '../../../src/core/member/social-media-type.ts';
import { PrivacySettingType } from '../../../src/profile/model/privacy-setting-type.ts';
import type {
  CategoryFieldValue,
  UserProfile,
  UserProfileCategoryField,
  UserProfileLocation,
} from '../../../src/profile/model/user-profile.ts';
import type { Person } from '../../community/person.ts';
import { admits } from '../../community/privacy.ts';
import { picture } from '../../community/pictures/addresses.ts';
import { badgesOf, shownBadgesOf } from '../badges/badges.ts';
import { detailTypes, fieldRows, fieldTitle, isAsked, textOf } from '../category-fields/fields.ts';
import { companyById } from '../companies/companies.ts';
import { offerOptions } from '../offers/options.ts';
import { userTypes } from '../platform-settings/user-types.ts';

/** Social links that are ways to reach somebody, and the setting that hides them. */
const contactLinks: Partial<Record<SocialMediaType, PrivacySettingType>> = {
  [SocialMediaType.Skype]: PrivacySettingType.Skype,
  [SocialMediaType.FacebookMessenger]: PrivacySettingType.FacebookMessenger,
  [SocialMediaType.Google]: PrivacySettingType.GoogleHangsout,
};

/** A member's profile as the viewer may see it: the member's privacy settings decide. */
export function profileOf(person: Person, viewer: Person): UserProfile {
  const { id, photoUrl, birthday } = person;
  const isOwn = viewer.id === id;
  const isWhole = isOwn || viewer.isSchoolAdmin;
  const may = (setting: PrivacySettingType): boolean => admits(person, viewer, setting);
  const canDisplayContactDetails = may(PrivacySettingType.Phone) || may(PrivacySettingType.Email);
  const company = companyById(person.companyId);
  return {
    id,
    createDate: person.joined.toISOString(),
    isAdmin: person.isSchoolAdmin,
    canManageAdmins: person.canManageAdmins,
    uniqueId: (isWhole && person.uniqueId) || null,
    email: may(PrivacySettingType.Email) ? person.email : null,
    approvalStatus: person.approvalStatus,
    firstName: person.firstName,
    lastName: person.lastName,
    maidenName: person.maidenName || null,
    pronouns: person.pronouns || null,
    phone: (may(PrivacySettingType.Phone) && person.phone) || null,
    imageGuid: photoUrl ? `photo-${id}` : null,
    photoUrl: photoUrl || null,
    defaultUserIconUrl: picture('nobody'),
    summary: person.bio || null,
    website: (canDisplayContactDetails && person.website) || null,
    dateOfBirth: isWhole && birthday ? `${birthday}T00:00:00` : null,
    location: locationFor(person, viewer),
    company: company ? { id: company.id, name: company.name, address: company.address } : null,
    userTypes: userTypes.filter((type) => person.userTypeIds.includes(type.id)),
    userProfileSocialLinks: person.links.filter(({ socialMediaCategoryType }) => {
      const setting = contactLinks[socialMediaCategoryType];
      return setting === undefined || may(setting);
    }),
    categoryFieldsForUserProfile: fieldsFor(person, viewer),
    userWorkExperiences: person.work,
    donations: isWhole ? person.donations : [],
    adminNotes: viewer.isSchoolAdmin ? person.adminNotes : [],
    mentorshipItemsForUser: offersOf(person),
    canDisplayMessage: !isOwn && may(PrivacySettingType.Messages),
    canDisplayContactDetails,
    canDisplayMaidenName: true,
    canDisplayFullAddress: isWhole,
    badges: isOwn ? badgesOf(person, true) : shownBadgesOf(person),
  };
}

/** The member's place. Others may read the town alone, though the point on the map comes as it is stored. */
export function locationFor(person: Person, viewer: Person): UserProfileLocation | null {
  const { location } = person;
  if (!location || !admits(person, viewer, PrivacySettingType.Location)) {
    return null;
  }
  if (viewer.id === person.id || viewer.isSchoolAdmin) {
    return location;
  }
  const { city, state, country, lat, lng } = location;
  const formattedAddress = [city, country].filter(Boolean).join(', ');
  return { formattedAddress, city, state, country, lat, lng };
}

/** The platform's fields, as far as profiles of the member's affiliations show them. */
function fieldsFor(person: Person, viewer: Person): UserProfileCategoryField[] {
  const { sharedLanguageId } = viewer;
  return fieldRows
    .filter(({ id }) => isAsked(id, person.userTypeIds, 'isInProfile'))
    .map((field) => ({
      id: field.id,
      title: fieldTitle(field.id, sharedLanguageId),
      categoryFieldType: field.eCategoryFieldType,
      categoryFieldSectionType: field.eCategoryFieldSectionType,
      order: field.order,
      valuesForCategoryField: detailTypes.has(field.eCategoryFieldType)
        ? detailOf(field.eCategoryFieldType, person, viewer)
        : (person.answers[field.id] ?? []).map((value) => ({ ...value, value: textOf(value, sharedLanguageId) })),
    }));
}

/** What the viewer may see of a field whose value is a detail of the record. */
function detailOf(type: CategoryFieldType, person: Person, viewer: Person): CategoryFieldValue[] {
  const isWhole = viewer.id === person.id || viewer.isSchoolAdmin;
  const texts: Partial<Record<CategoryFieldType, string | undefined>> = {
    [CategoryFieldType.MaidenNameField]: person.maidenName,
    [CategoryFieldType.CompanyField]: person.company,
    [CategoryFieldType.LocationField]: locationFor(person, viewer)?.formattedAddress,
    [CategoryFieldType.PhoneField]: admits(person, viewer, PrivacySettingType.Phone) ? person.phone : '',
    [CategoryFieldType.DateOfBirthField]: isWhole ? person.birthday : '',
    [CategoryFieldType.UniqueIdField]: isWhole ? person.uniqueId : '',
  };
  const value = texts[type];
  return value ? [{ groupIndex: 0, categoryFieldItemId: null, value }] : [];
}

function offersOf({ offerIds }: Person): UserProfile['mentorshipItemsForUser'] {
  const chosen = offerOptions.filter(({ id }) => offerIds.includes(id));
  return Object.fromEntries(
    Object.entries(Object.groupBy(chosen, ({ type }) => type)).map(([type, options]) => [
      type,
      options.map(({ id, titleTranslationId }) => ({ mentorshipItemId: id, translationKey: titleTranslationId })),
    ]),
  );
}
