import { withLists } from '../../core/helpers/with-lists';
import type { UserProfile } from './user-profile';

/** Completes a profile as the back end sends it: lists may be missing there. */
export function withAllLists(profile: UserProfile): UserProfile {
  return {
    ...withLists(
      profile,
      'userTypes',
      'userProfileSocialLinks',
      'userWorkExperiences',
      'donations',
      'adminNotes',
      'badges',
    ),
    categoryFieldsForUserProfile: (profile.categoryFieldsForUserProfile ?? []).map((field) =>
      withLists(field, 'valuesForCategoryField'),
    ),
  };
}
