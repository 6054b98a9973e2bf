import type { PlatformLanguage } from '../../../src/core/translations/platform-language.ts';

export const ENGLISH = 1;
export const HEBREW = 2184;
export const FRENCH = 1154;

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
];

export function cultureOf(sharedLanguageId: number): string {
  return languages.find((entry) => entry.sharedLanguageId === sharedLanguageId)?.culture ?? 'en-GB';
}
