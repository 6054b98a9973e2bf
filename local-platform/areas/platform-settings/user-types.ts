import type { UserType } from '../../../src/core/settings/user-type.ts';
import { TranslationKeyId } from '../../../src/core/translations/translation-key-id.ts';

/** Alumni, students, staff, mentors, parents and friends of the college. */
export const userTypes: UserType[] = Array.from({ length: 6 }, (_, index) => ({
  id: index + 1,
  eTranslationId: TranslationKeyId.userType0 + index,
  translationKey: `userType${index}`,
}));
