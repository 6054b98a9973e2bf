import { inject, Service } from '@angular/core';
import { Router } from '@angular/router';
import { map, type Observable } from 'rxjs';
import { ZnApiService } from '../../core/gateway/zn-api.service';
import type { Group } from '../../core/groups/group';
import { membershipScope } from '../../core/groups/group-scope';

/** A group inside another one, or an initiative of the volunteer portal. */
export type SubgroupItem = Omit<Group, 'bannerUrl' | 'isPremeium'>;

/** A group that may be added to another one. */
export type SubgroupCandidate = Pick<Group, 'id' | 'name'>;

/** The groups inside a group. */
@Service()
export class SubgroupsService {
  private readonly znApiService = inject(ZnApiService);
  private readonly router = inject(Router);

  /** All of them without a page. */
  getSubgroups(parentId: number, page?: { pageNumber: number; perPage: number }): Observable<SubgroupItem[]> {
    const query = page ? `?pageNumber=${page.pageNumber}&perPage=${page.perPage}` : '';
    return this.znApiService
      .get<SubgroupItem[] | null>(`${this.addressOf(parentId)}${query}`)
      .pipe(map((subgroups) => subgroups ?? []));
  }

  getAvailableSubgroupsCandidates(parentId: number): Observable<SubgroupCandidate[]> {
    return this.znApiService
      .get<SubgroupCandidate[] | null>(`${this.addressOf(parentId)}/available-candidates`)
      .pipe(map((candidates) => candidates ?? []));
  }

  /** How many people would join the parent group with these groups. */
  getCandidateMembersCount(parentId: number, groupIds: readonly number[]): Observable<number> {
    return this.znApiService.post(`${this.addressOf(parentId)}/candidate-members-count`, groupIds);
  }

  relateGroupsToParentGroup(parentId: number, groupIds: readonly number[]): Observable<unknown> {
    return this.znApiService.post(`${this.addressOf(parentId)}/relate-to-parent-group`, groupIds);
  }

  removeFromGroup(parentId: number, subgroupId: number): Observable<unknown> {
    return this.znApiService.delete(`${this.addressOf(parentId)}/${subgroupId}/remove`);
  }

  private addressOf(parentId: number): string {
    return `/${membershipScope(this.router.url)}/${parentId}/subgroups`;
  }
}
