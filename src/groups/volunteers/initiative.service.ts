/*
 * Asks the back end whether a group is an initiative and which initiatives the volunteers' group
 * has.
 */
import { HttpContext } from '@angular/common/http';
import { inject, Service } from '@angular/core';
import { map, type Observable } from 'rxjs';
import { TOLD_BY_CALLER } from '../../core/gateway/request-options';
import { ZnApiService } from '../../core/gateway/zn-api.service';
import type { Group } from '../../core/groups/group';

/** The initiatives of the volunteer portal, which are its sub-groups. */
@Service()
export class InitiativeService {
  private readonly znApiService = inject(ZnApiService);

  isInitiativeExist(groupId: number | string): Observable<boolean> {
    // A 404 is a possible answer to this question, so it is marked as one that the caller tells
    // of.
    const context = new HttpContext().set(TOLD_BY_CALLER, [404]);
    // An empty answer becomes false. A failed request is not turned into false here but reaches
    // the caller as an error.
    return this.znApiService.get(`/volunteers/initiatives/${groupId}/is-initiative`, { context }).pipe(map(Boolean));
  }

  getInitiatives(volunteersGroupId: number): Observable<Group[]> {
    return this.znApiService
      .get<Group[] | null>(`/volunteers/${volunteersGroupId}/subgroups`)
      .pipe(map((initiatives) => initiatives ?? []));
  }
}
