import type { TranslationKeyId } from '../translations/translation-key-id';

/** A kind of member, such as alumni or students. */
export interface UserType {
  id: number;
  eTranslationId: TranslationKeyId;
  translationKey?: string;
}
