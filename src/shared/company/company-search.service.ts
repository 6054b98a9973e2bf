import { inject, Service } from '@angular/core';
import { catchError, debounceTime, EMPTY, map, type Observable, switchMap } from 'rxjs';
import { ZnApiService } from '../../core/gateway/zn-api.service';
import type { Company } from './company';

/** The search behind all company fields. */
@Service()
export class CompanySearchService {
  private readonly znApiService = inject(ZnApiService);

  /** Approved companies whose name matches; without a text all of them. */
  search(text: string | null): Observable<Company[]> {
    return this.znApiService
      .post<Company[] | null>('/Companies/ApprovedCompanies', { text })
      .pipe(map((companies) => companies ?? []));
  }

  /** Suggestions for a field: for the latest text, once typing pauses. A blank text or a failure leaves them as they are. */
  suggest(typed: Observable<string>, pause: number): Observable<Company[]> {
    return typed.pipe(
      debounceTime(pause),
      switchMap((text) => (text.trim() ? this.search(text).pipe(catchError(() => EMPTY)) : EMPTY)),
    );
  }
}
