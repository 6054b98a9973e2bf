import type { Texts } from '../find-text';

/** The texts that the client brings itself. Languages that it does not speak take the English ones. */
export async function loadOwnTexts(culture = ''): Promise<Texts> {
  const file =
    { he: () => import('./hebrew'), fr: () => import('./french') }[culture.split('-')[0]!] ??
    (() => import('./english'));
  return (await file()).texts;
}
