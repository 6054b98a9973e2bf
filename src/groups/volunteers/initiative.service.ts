import { inject, Service } from '@angular/core';
import { map, type Observable } from 'rxjs';
import { ZnApiService } from '../../core/gateway/zn-api.service';
import type { Group } from '../../core/groups/group';

/** The initiatives of the volunteer portal, which are its sub-groups. */
@Service()
export class InitiativeService {
  private readonly znApiService = inject(ZnApiService);

  isInitiativeExist(groupId: number | string): Observable<boolean> {
    return this.znApiService.get(`/volunteers/initiatives/${groupId}/is-initiative`).pipe(map(Boolean));
  }

  getInitiatives(volunteersGroupId: number): Observable<Group[]> {
    return this.znApiService
      .get<Group[] | null>(`/volunteers/${volunteersGroupId}/subgroups`)
      .pipe(map((initiatives) => initiatives ?? []));
  }
}
