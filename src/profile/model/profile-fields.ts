/*
 * Reads display data out of a profile without changing it. A caller first picks fields by section
 * or type, in their set order, and then reads the answers of one block with valuesOf or textsOf.
 * Both of these accept undefined, so a field that was not found simply gives an empty list.
 */
import type { CategoryFieldSectionType } from '../../core/category-fields/category-field-section-type';
import type { CategoryFieldType } from '../../core/category-fields/category-field-type';
import { fullName } from '../../core/member/full-name';
import type { CategoryFieldValue, UserProfile, UserProfileCategoryField } from './user-profile';

/**
 * toSorted returns a new array; sort would reorder the profile's own list.
 */
const inOrder = (profile: UserProfile): UserProfileCategoryField[] =>
  profile.categoryFieldsForUserProfile.toSorted((a, b) => a.order - b.order);

export function fieldsOfSection(profile: UserProfile, section: CategoryFieldSectionType): UserProfileCategoryField[] {
  return inOrder(profile).filter(({ categoryFieldSectionType }) => categoryFieldSectionType === section);
}

/**
 * If several fields share the type, the one with the lowest order wins.
 */
export function fieldOfType(profile: UserProfile, type: CategoryFieldType): UserProfileCategoryField | undefined {
  return inOrder(profile).find(({ categoryFieldType }) => categoryFieldType === type);
}

/** The answers in one block of a repeated section. */
export function valuesOf(field: UserProfileCategoryField | undefined, groupIndex = 0): CategoryFieldValue[] {
  return field?.valuesForCategoryField.filter((value) => value.groupIndex === groupIndex) ?? [];
}

export function textsOf(field: UserProfileCategoryField | undefined, groupIndex = 0): string[] {
  return valuesOf(field, groupIndex).map(({ value }) => value);
}

/** The blocks of a repeated section, such as one for each degree. */
export function groupIndexesOf(fields: readonly UserProfileCategoryField[]): number[] {
  const values = fields.flatMap(({ valuesForCategoryField }) => valuesForCategoryField);
  // Indexes 1, 0, 1 give [0, 1]. The comparison is needed because a plain sort goes by text and
  // would put 10 before 2.
  return [...new Set(values.map(({ groupIndex }) => groupIndex))].sort((a, b) => a - b);
}

export function nameOf(profile: UserProfile): string {
  // A missing flag counts as no, and the maiden name is then left out.
  return fullName({ ...profile, maidenName: profile.canDisplayMaidenName ? profile.maidenName : null });
}

/** The whole address where the viewer may see it, else the town. */
export function placeOf({ location, canDisplayFullAddress }: UserProfile): string {
  // Empty parts are skipped, so a place without a state reads 'Bonn, Germany' with no stray comma.
  const town = [location?.city, location?.state, location?.country].filter(Boolean).join(', ');
  return (canDisplayFullAddress && location?.formattedAddress) || town;
}
