import { TranslationKeyId } from '../../../src/core/translations/translation-key-id.ts';
import { ENGLISH, FRENCH, HEBREW } from '../../areas/platform-settings/languages.ts';
import type { Texts } from '../feature.ts';
import { features } from '../registry.ts';

type Table = Record<string, string>;

const names: Record<number, keyof Texts> = { [ENGLISH]: 'english', [HEBREW]: 'hebrew', [FRENCH]: 'french' };

/** What administrators changed, by language; an empty text takes the platform's own away. */
const edited = new Map<number, Table>();

const shipped = (languageId: number): Table =>
  Object.assign({}, ...features.map(({ texts }) => texts?.[names[languageId]!])) as Table;

/** What a language says itself, without English in the gaps. */
export const ownTexts = (languageId: number): Table =>
  Object.fromEntries(
    Object.entries({ ...shipped(languageId), ...edited.get(languageId) }).filter(([, value]) => value !== ''),
  );

/** The whole table of a language, with English where it lacks a text; or just the named keys. */
export function textsIn(languageId: number, keys: readonly string[] = []): Table {
  const own = ownTexts(languageId);
  // The client looks a key up as it stands and then with a small first letter: English must not come in between.
  const english = Object.entries(ownTexts(ENGLISH)).filter(([key]) => !own[lowerFirst(key)]);
  const texts = { ...Object.fromEntries(english), ...own };
  return keys.length === 0
    ? texts
    : Object.fromEntries(
        keys.map(nameOf).map((key) => [key, texts[key] ?? texts[lowerFirst(key)] ?? texts[upperFirst(key)] ?? '']),
      );
}

/** The text of one key, as mails and exports of the platform use it. */
export function text(key: string, languageId = ENGLISH): string {
  return textsIn(languageId, [key])[key] || key;
}

export const ownText = (key: string, languageId: number): string | undefined =>
  ownTexts(languageId)[spellingOf(nameOf(key))];

/** Keys have numbers, too. */
const nameOf = (key: string): string => TranslationKeyId[Number(key)] ?? key;

/** Null gives the platform's own text back. */
export function setText(languageId: number, key: string, value: string | null): void {
  const texts = edited.get(languageId) ?? {};
  edited.set(languageId, texts);
  if (value === null) {
    delete texts[spellingOf(key)];
  } else {
    texts[spellingOf(key)] = value;
  }
}

/** Records name some keys with a capital letter that the texts do without, and the client some without theirs. */
const spellingOf = (key: string): string =>
  [lowerFirst(key), upperFirst(key)].find((name) => name in shipped(ENGLISH)) ?? key;

const lowerFirst = (key: string): string => key.charAt(0).toLowerCase() + key.slice(1);
const upperFirst = (key: string): string => key.charAt(0).toUpperCase() + key.slice(1);
