import type { PlatformLanguage } from './platform-language';
import type { LanguageTranslationItem } from './translation-key-value';

/**
 * What gives a title its texts. Of a new title a language without a text loses what stood there before; of one that is
 * renamed it keeps its text.
 */
export function titleEntries(
  languages: readonly PlatformLanguage[],
  titleKey: string,
  texts: readonly { sharedLanguageId: number; value: string }[],
  isNew: boolean,
): LanguageTranslationItem[] {
  return languages
    .map(({ sharedLanguageId }) => ({
      sharedLanguageId,
      translationData: {
        TranslationKey: titleKey,
        TranslationValue: texts.find((text) => text.sharedLanguageId === sharedLanguageId)?.value ?? null,
      },
    }))
    .filter(({ translationData }) => isNew || translationData.TranslationValue !== null);
}
