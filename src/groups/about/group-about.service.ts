/*
 * Fetches the description and website of a group; the root function supplies the part of the path
 * that depends on the group, and the answer may be null.
 */
import { inject, Service } from '@angular/core';
import type { Observable } from 'rxjs';
import { ZnApiService } from '../../core/gateway/zn-api.service';
import { injectGroupRoot } from '../../core/groups/group-root';

export interface GroupAbout {
  description: string;
  website: string | null;
}

@Service()
export class GroupAboutService {
  private readonly znApiService = inject(ZnApiService);
  private readonly root = injectGroupRoot();

  getGroupDescription(groupId: number): Observable<GroupAbout | null> {
    return this.znApiService.get(`${this.root(groupId)}/about`);
  }
}
