import { inject, Service } from '@angular/core';
import { map, type Observable } from 'rxjs';
import { emptyRefuses } from '../../core/gateway/request-options';
import { ZnApiService } from '../../core/gateway/zn-api.service';
import type { MentoringPoint, YearField } from './mentoring-point';

/** The weights with which partners are suggested: one set for the platform, and one for each program. */
@Service()
export class MentoringPointSettingsService {
  private readonly znApiService = inject(ZnApiService);

  /** Those of the platform without a program. */
  getMentoringPoints(programId?: string | null): Observable<MentoringPoint[]> {
    return this.znApiService
      .get<MentoringPoint[] | null>(`/mentoring-points/${programId ?? ''}`)
      .pipe(
        map((points) => (points ?? []).map((point) => ({ ...point, categoryFieldId: point.categoryFieldId ?? null }))),
      );
  }

  getCategoryFieldOptions(): Observable<YearField[]> {
    return this.znApiService.get<YearField[] | null>('/mentoring-points/fields').pipe(map((fields) => fields ?? []));
  }

  updateMentoringPoint(point: MentoringPoint): Observable<unknown> {
    return this.znApiService.put('/mentoring-points/', point, emptyRefuses);
  }
}
