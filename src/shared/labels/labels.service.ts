import { inject, Service } from '@angular/core';
import { map, type Observable } from 'rxjs';
import { ZnApiService } from '../../core/gateway/zn-api.service';
import type { Label, LabelRelatedEntityType } from '../../core/labels/label';

/** Reads the labels in use. They are written with the group, folder or resource that they are on. */
@Service()
export class LabelsService {
  private readonly znApiService = inject(ZnApiService);

  /** Those of the platform, or of one group. */
  getAll(entityTypes: readonly LabelRelatedEntityType[], groupId?: number | null): Observable<Label[]> {
    return this.get('/labels', entityTypes, groupId);
  }

  search(text: string, entityTypes: readonly LabelRelatedEntityType[], groupId?: number | null): Observable<Label[]> {
    return this.get('/labels/search', entityTypes, groupId, text);
  }

  private get(
    path: string,
    entityTypes: readonly LabelRelatedEntityType[],
    groupId: number | null | undefined,
    searchText = '',
  ): Observable<Label[]> {
    const query = new URLSearchParams(entityTypes.map((type) => ['relatedEntityTypes', String(type)]));
    if (searchText) {
      query.append('searchText', searchText);
    }
    return this.znApiService
      .get<Label[] | null>(`${groupId ? `/groups/${groupId}` : ''}${path}?${query}`)
      .pipe(map((labels) => labels ?? []));
  }
}
