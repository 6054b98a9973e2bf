import { inject, Service } from '@angular/core';
import type { Observable } from 'rxjs';
import { ZnApiService } from '../gateway/zn-api.service';
import { injectGroupRoot } from './group-root';

/** The member's own groups, and whether the member administers one. */
@Service()
export class GroupService {
  private readonly znApiService = inject(ZnApiService);
  private readonly root = injectGroupRoot();

  /** For the menu, which lists ordinary groups wherever it stands. */
  getGroupsCurrentUserMember(count: number): Observable<{ id: number; name: string }[]> {
    return this.znApiService.get(`/groups/user-related-groups/${count}`);
  }

  isCurrentUserGroupAdmin(groupId: number | string): Observable<boolean> {
    return this.znApiService.get(`${this.root(groupId)}/members/is-group-admin`);
  }
}
