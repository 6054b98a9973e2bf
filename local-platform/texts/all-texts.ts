import { TranslationKeyId } from '../../src/core/translations/translation-key-id.ts';
import { ENGLISH, FRENCH, HEBREW } from '../platform-settings/languages.ts';
import { features } from '../server/registry.ts';
import { english as commonTexts } from './english.ts';
import { composerTexts, composerTextsInHebrew } from './composer.ts';
import { french } from './french/french.ts';
import { hebrew } from './hebrew.ts';
import { hebrewProfileTexts } from './hebrew-profile.ts';
import { numberedTexts } from './numbered-texts.ts';

type Texts = Record<string, string>;

/** What administrators changed, by language; an empty text removes the platform's own. */
const edited = new Map<number, Texts>();

const common: Record<number, Texts> = {
  [ENGLISH]: { ...commonTexts, ...composerTexts, ...numberedTexts },
  [HEBREW]: { ...hebrewProfileTexts, ...hebrew, ...composerTextsInHebrew },
  [FRENCH]: french,
};

function shipped(languageId: number): Texts {
  const own = features.map((feature) =>
    languageId === HEBREW ? feature.hebrew : languageId === FRENCH ? feature.french : feature.texts,
  );
  return Object.assign({}, common[languageId], ...own) as Texts;
}

/** The whole table of a language, with English where it lacks a text; or just the named keys. */
export function textsIn(languageId: number, keys: readonly string[] = []): Texts {
  const own = { ...shipped(languageId), ...edited.get(languageId) };
  /* The client looks a key up as it stands and then with a small first letter: English must not come in between. */
  const english = Object.entries(shipped(ENGLISH)).filter(([key]) => !own[lowerFirst(key)]);
  const texts = { ...Object.fromEntries(english), ...own };
  return keys.length === 0
    ? texts
    : Object.fromEntries(
        keys
          .map((key) => TranslationKeyId[Number(key)] ?? key)
          .map((key) => [key, texts[key] ?? texts[lowerFirst(key)] ?? '']),
      );
}

/** The text of one key, as mails and exports of the platform use it. */
export function text(key: string, languageId = ENGLISH): string {
  return textsIn(languageId, [key])[key] || key;
}

export const editedText = (key: string, languageId: number): string | undefined => edited.get(languageId)?.[key];

export function setText(languageId: number, key: string, value: string | null): void {
  const texts = edited.get(languageId) ?? {};
  edited.set(languageId, texts);
  if (value === null) {
    delete texts[key];
  } else {
    texts[key] = value;
  }
}

const lowerFirst = (key: string): string => key.charAt(0).toLowerCase() + key.slice(1);
