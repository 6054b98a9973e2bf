/*
 * Holds the languages of the platform in one array that is changed in place. Two rules hold
 * between calls: exactly one language is the default, and the default is shown. setDefaultLanguage
 * keeps them by refusing a hidden language, showLanguages by never hiding the default.
 */
import type { PlatformLanguage } from '../../../src/core/translations/platform-language.ts';
import { Failure } from '../../server/answers.ts';

export const ENGLISH = 1;
export const HEBREW = 2184;
export const FRENCH = 1154;

/**
 * English starts as the default, so it has to be created as shown.
 */
const language = (sharedLanguageId: number, title: string, culture: string, isShow = true): PlatformLanguage => ({
  sharedLanguageId,
  title,
  culture,
  isDefault: sharedLanguageId === ENGLISH,
  isShow,
});

export const languages: PlatformLanguage[] = [
  language(ENGLISH, 'English', 'en-GB'),
  language(HEBREW, 'עברית', 'he-IL'),
  language(FRENCH, 'Français', 'fr-FR'),
  language(2, 'Español', 'es-ES', false),
  language(1157, 'Deutsch', 'de-DE', false),
  language(1160, 'Italiano', 'it-IT', false),
  language(151, 'Nederlands', 'nl-NL', false),
  language(2182, 'Polski', 'pl-PL', false),
  language(2189, 'Cymraeg', 'cy-CY', false),
  language(2185, 'العربية', 'ar', false),
];

export function setDefaultLanguage(sharedLanguageId: number): boolean {
  // An unknown id is refused as well, before the old default loses its mark.
  if (!languages.some((entry) => entry.sharedLanguageId === sharedLanguageId && entry.isShow)) {
    throw new Failure(400, 'The default language has to be one that members can choose.');
  }
  languages.forEach((entry) => (entry.isDefault = entry.sharedLanguageId === sharedLanguageId));
  return true;
}

/** The default language always shows. */
export function showLanguages(changes: readonly { sharedLanguageId: number; isShow: boolean }[]): boolean {
  // Goes through the languages and not the changes, so unknown ids are ignored and languages that
  // are not mentioned stay as they are. With English as default, sending isShow false for 1 leaves
  // it shown, while the same for 1154 hides French.
  for (const entry of languages) {
    const change = changes.find(({ sharedLanguageId }) => sharedLanguageId === entry.sharedLanguageId);
    entry.isShow = entry.isDefault || (change?.isShow ?? entry.isShow);
  }
  return true;
}

/**
 * An id without a language falls back to British English instead of failing.
 */
export function cultureOf(sharedLanguageId: number): string {
  return languages.find((entry) => entry.sharedLanguageId === sharedLanguageId)?.culture ?? 'en-GB';
}
