import { inject, Service } from '@angular/core';
import { map, type Observable } from 'rxjs';
import { ZnApiService } from '../gateway/zn-api.service';
import { withLists } from '../helpers/with-lists';
import type { TranslatedCategoryField } from './translated-category-field';
import type { TranslatedCategoryItem } from './translated-category-item';

/** The attributes of profiles and their options, in the member's language. */
@Service()
export class TranslatedCategoryFieldsService {
  private readonly znApiService = inject(ZnApiService);

  getCategoryFields(): Observable<TranslatedCategoryField[]> {
    const languageId = this.znApiService.hdrSharedLanguageId ?? 1;
    return this.znApiService
      .get<TranslatedCategoryField[] | null>(`/CategoryFieldItemTranslations/Registration/${languageId}`)
      .pipe(map((fields) => (fields ?? []).map((field) => withLists(field, 'categoryFieldItemTranslations'))));
  }

  getIndustries(): Observable<TranslatedCategoryItem[]> {
    return this.znApiService
      .get<TranslatedCategoryItem[] | null>('/CategoryFieldItemTranslations/TranslatedCategoryItems/13')
      .pipe(map((items) => items ?? []));
  }

  getJobFunctions(): Observable<TranslatedCategoryItem[]> {
    return this.znApiService
      .get<TranslatedCategoryItem[] | null>('/CategoryFieldItemTranslations/TranslatedCategoryItems/16')
      .pipe(map((items) => items ?? []));
  }

  getCategoryFieldItemTranslation(itemId: number): Observable<TranslatedCategoryItem | null> {
    return this.znApiService.get(`/CategoryFieldItemTranslations/TranslatedCategoryItem/${itemId}`);
  }
}
