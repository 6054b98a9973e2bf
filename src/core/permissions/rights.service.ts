import { inject, Service } from '@angular/core';
import { GroupHeaderService } from '../groups/group-header.service';
import { ZnAuthService } from '../sign-in/zn-auth.service';
import type { Right } from './right';

/** What the member may do, on the platform or in the group on show. */
@Service()
export class RightsService {
  private readonly znAuthService = inject(ZnAuthService);
  private readonly groupHeaderService = inject(GroupHeaderService);

  /** In a group its own rights count. Until the rights are there, the answer is no. */
  may(right: Right, groupId?: number | null): boolean {
    return (groupId ? this.groupHeaderService : this.znAuthService).hasPermissionForAction(right);
  }
}
