/** An option of a profile attribute in the member's language. */
export interface TranslatedCategoryItem {
  key: number;
  value: string;
}
