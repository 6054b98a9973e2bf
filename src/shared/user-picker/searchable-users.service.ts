import { Service, inject } from '@angular/core';
import { map, type Observable, of } from 'rxjs';
import { ZnApiService } from '../../core/gateway/zn-api.service';
import type { AutoCompleteUserFilters } from './auto-complete-user-filters';
import type { AutocompleteOption } from './autocomplete-option';
import type { SearchableAutoComplete } from './searchable-auto-complete';

/** Finds members by a part of their name. */
@Service()
export class SearchableUsersService implements SearchableAutoComplete {
  private readonly znApiService = inject(ZnApiService);

  /** The back end knows first and last names: a text with more than one blank finds nobody. */
  searchValues(text: string, filters?: AutoCompleteUserFilters | null): Observable<AutocompleteOption[]> | undefined {
    if (!text || !filters) {
      return undefined;
    }
    if (text.length > 50 || /\s.*\s/s.test(text)) {
      return of([]);
    }
    const { autocompleteActionType, groupId, groupTaggableUsersType, AutoCompleteEntityType, EntityId } = filters;
    return this.znApiService
      .post<AutocompleteOption[] | null>('/User/search-autocomplete-users', {
        autocompleteActionType,
        groupId,
        partOfFullName: text,
        groupTaggableUsersType,
        AutoCompleteEntityType,
        EntityId,
      })
      .pipe(map((people) => people ?? []));
  }
}
