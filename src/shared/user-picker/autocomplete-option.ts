/** A person or account that a picker offers. */
export interface AutocompleteOption {
  id: number | string;
  value: string;
  imageUrl?: string | null;
  tooltip?: string | null;
}
