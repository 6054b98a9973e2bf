import { Service, inject } from '@angular/core';
import { map, type Observable } from 'rxjs';
import { ZnApiService } from '../../core/gateway/zn-api.service';
import type { AutocompleteOption } from './autocomplete-option';
import type { SearchableAutoComplete } from './searchable-auto-complete';

/** Finds the platform's video-meeting accounts by a part of their name; the empty text finds all. */
@Service()
export class SearchableZoomUsersService implements SearchableAutoComplete {
  private readonly znApiService = inject(ZnApiService);

  searchValues(text: string): Observable<AutocompleteOption[]> {
    return this.znApiService
      .post<AutocompleteOption[] | null>('/zoom/search-users', { partOfFullName: text.trim().slice(0, 50) })
      .pipe(map((users) => users ?? []));
  }
}
