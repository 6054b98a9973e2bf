import { inject, Service } from '@angular/core';
import { catchError, debounceTime, EMPTY, map, type Observable, switchMap } from 'rxjs';
import { inTime, quietly, type RequestOptions } from '../../core/gateway/request-options';
import { ZnApiService } from '../../core/gateway/zn-api.service';
import { orElse } from '../../core/helpers/or-else';
import type { Company } from './company';

/** The search behind all company fields. */
@Service()
export class CompanySearchService {
  private readonly znApiService = inject(ZnApiService);

  /** Approved companies whose name matches; without a text all of them. */
  search(text: string | null, options?: RequestOptions): Observable<Company[]> {
    return this.znApiService
      .post<Company[] | null>('/Companies/ApprovedCompanies', { text }, options)
      .pipe(map((companies) => (companies ?? []).filter(({ title }) => title)));
  }

  /** Suggestions for a field: for the latest text, once typing pauses. A blank text or a failure leaves them as they are. */
  suggest(typed: Observable<string>, pause: number): Observable<Company[]> {
    return typed.pipe(
      debounceTime(pause),
      switchMap((text) => (text.trim() ? this.search(text, quietly).pipe(catchError(() => EMPTY)) : EMPTY)),
    );
  }

  /** For a name that was typed and is about to be saved: the id of the company that is called so, or 0 for a new one. */
  idOf(typed: string): Observable<number> {
    const title = typed.trim().toLowerCase();
    return this.search(title.split(',')[0]!, { ...quietly, ...inTime }).pipe(
      map((companies) => companies.find((company) => company.title.trim().toLowerCase() === title)?.id ?? 0),
      orElse(0),
    );
  }
}
