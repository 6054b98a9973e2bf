import { listOver } from '../../core/saving/changes-over';

/** An item's text in one language. */
export interface FieldTranslation {
  /** 0 for a text that is not stored yet. */
  id: number;
  sharedLanguageId: number;
  value: string;
}

/** What the field-translation dialog hands out. */
export interface FieldTranslationSubmit {
  /** The languages that have a text. */
  translations: FieldTranslation[];
  /** What they said when the dialog was opened. */
  known: readonly FieldTranslation[];
  /** The chosen option, when the dialog offered any. */
  selection?: number | string;
}

/** The names of an item as they are `stored` by now, with those that were changed here since they were `known`. */
export const namesOver = (
  stored: readonly FieldTranslation[],
  known: readonly FieldTranslation[],
  written: readonly FieldTranslation[],
): FieldTranslation[] => {
  const plain = (names: readonly FieldTranslation[]) =>
    names.map(({ id, sharedLanguageId, value }) => ({ id, sharedLanguageId, value }));
  return listOver(plain(stored), plain(known), plain(written), ({ sharedLanguageId }) => sharedLanguageId);
};
