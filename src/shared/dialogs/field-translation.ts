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
  /** The chosen option, when the dialog offered any. */
  selection?: number | string;
}
