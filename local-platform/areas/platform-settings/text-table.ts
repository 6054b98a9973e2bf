import { Failure, type Bare } from '../../server/answers.ts';
import { csv, readCsv } from '../../server/csv.ts';
import { ownTexts, setText } from '../../server/texts/all-texts.ts';
import type { UploadedFile } from '../../server/uploads.ts';
import { ENGLISH, languages } from './languages.ts';

const shownLanguages = () => languages.filter(({ isShow }) => isShow);

/** Every text of the client, with a column for each language that members can choose. */
export function textTable(): Bare {
  const shown = shownLanguages();
  const tables = shown.map(({ sharedLanguageId }) => ownTexts(sharedLanguageId));
  const keys = Object.keys(ownTexts(ENGLISH)).sort();
  return csv('translation-file.csv', [
    ['Key', ...shown.map(({ title }) => title)],
    ...keys.map((key) => [key, ...tables.map((table) => table[key] ?? '')]),
  ]);
}

/** Takes over what differs; keys that nobody knows and empty cells count for nothing. */
export function takeTextTable(file: UploadedFile | undefined): boolean {
  const shown = shownLanguages();
  const rows = readCsv(file);
  const known = ownTexts(ENGLISH);
  if (!rows.some(([key = '']) => key in known)) {
    throw new Failure(400, 'The first column has to hold the keys of the texts.');
  }
  const tables = shown.map(({ sharedLanguageId }) => ownTexts(sharedLanguageId));
  for (const [key = '', ...values] of rows.filter(([key = '']) => key in known)) {
    shown.forEach(({ sharedLanguageId }, index) => {
      const value = values[index];
      if (value && value !== tables[index]![key]) {
        setText(sharedLanguageId, key, value);
      }
    });
  }
  return true;
}
