import type { Observable } from 'rxjs';
import type { AutoCompleteUserFilters } from './auto-complete-user-filters';
import type { AutocompleteOption } from './autocomplete-option';

/** A source of people or accounts for a picker. */
export interface SearchableAutoComplete {
  /** Nothing when the text cannot be searched; an answer of null when nobody was found. */
  searchValues(text: string, filters?: AutoCompleteUserFilters): Observable<AutocompleteOption[] | null> | undefined;
}
