import type { UserType } from '../../../src/core/settings/user-type.ts';
import { TranslationKeyId } from '../../../src/core/translations/translation-key-id.ts';

/** The platform knows ten user types; those that are not in use are free for a new one. */
export const USER_TYPES = 10;

export const userTypeOf = (id: number) => ({
  id,
  eTranslationId: TranslationKeyId.userType0 + id - 1,
  translationKey: `userType${id - 1}`,
});

/** Alumni, students, staff, mentors, parents and friends of the college, until administrators arrange them anew. */
export const userTypes: UserType[] = [1, 2, 3, 4, 5, 6].map(userTypeOf);

/** Those in use, in their order. */
export function arrangeUserTypes(ids: readonly number[]): void {
  userTypes.splice(0, userTypes.length, ...ids.map(userTypeOf));
}
