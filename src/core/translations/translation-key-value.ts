/** A text and its key; no value removes the text. */
export interface TranslationKeyValue {
  TranslationKey: string;
  TranslationValue: string | null;
}

/** What the per-language editors produce: one text in one language. */
export interface LanguageTranslationItem {
  sharedLanguageId: number;
  translationData: TranslationKeyValue;
}

/** The names that somebody has written for something. */
export interface TitleNaming {
  /** Without it they belong to something new. */
  titleKey?: string;
  texts: readonly KeyTranslation[];
  /** What the texts said before. */
  known: readonly KeyTranslation[];
}

/** One language's text for a key, as the back end lists them. */
export interface KeyTranslation {
  id?: number;
  sharedLanguageId: number;
  value: string;
}
