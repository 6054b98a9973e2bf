import { TranslationKeyId } from '../../../core/translations/translation-key-id';

/** How the start of relationships went, for all of them and for each. */
export interface StartAnswer {
  generalErrorTranslationKey?: TranslationKeyId | null;
  mentoringMatchValidation?: readonly { valid: boolean; errorTranslationKey?: TranslationKeyId | null }[] | null;
}

/** What went wrong, or nothing. A mail that was not sent does not keep a relationship from starting. */
export function errorIn(answer: StartAnswer | null): TranslationKeyId | null {
  const refused = answer?.mentoringMatchValidation?.filter(({ valid }) => !valid) ?? [];
  const keys = refused.map(({ errorTranslationKey }) => errorTranslationKey || TranslationKeyId.Failed);
  return (
    answer?.generalErrorTranslationKey ||
    (keys.find((key) => key !== TranslationKeyId.MailWasNotSent) ?? keys[0] ?? null)
  );
}
