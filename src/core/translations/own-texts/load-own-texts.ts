import type { Texts } from '../find-text';

const load = {
  english: () => import('./english'),
  hebrew: () => import('./hebrew'),
  french: () => import('./french'),
};

export type OwnLanguage = keyof typeof load;

/** The language in which the client says what the platform has no text for. Whoever speaks another one reads English. */
export function ownLanguageOf(culture = ''): OwnLanguage {
  const languages: Record<string, OwnLanguage> = { he: 'hebrew', fr: 'french' };
  return languages[culture.split('-')[0]!] ?? 'english';
}

/** The texts that the client brings itself. */
export async function loadOwnTexts(culture?: string): Promise<Texts> {
  return (await load[ownLanguageOf(culture)]()).texts;
}
