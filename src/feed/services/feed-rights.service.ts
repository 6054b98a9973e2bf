import { inject, Service } from '@angular/core';
import { GroupHeaderService } from '../../core/groups/group-header.service';
import { ZnAuthService } from '../../core/sign-in/zn-auth.service';

/** What the member may do with posts and comments, in the portal or in the group on show. */
@Service()
export class FeedRightsService {
  private readonly znAuthService = inject(ZnAuthService);
  private readonly groupHeaderService = inject(GroupHeaderService);

  may(
    action: 'comments' | 'createcomments' | 'createfeeds' | 'album' | 'events' | 'jobs' | 'directory',
    groupId?: number,
  ): boolean {
    return (groupId ? this.groupHeaderService : this.znAuthService).hasPermissionForAction(action);
  }
}
