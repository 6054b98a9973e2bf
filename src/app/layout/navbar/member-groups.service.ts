import { inject, Service, signal } from '@angular/core';
import { takeUntil } from 'rxjs';
import { GroupService } from '../../../core/groups/group.service';
import { MemberScope } from '../../../core/member/member-scope';

const LISTED_GROUPS = 20;

/** The groups that the member finds in the menu. They stay while the menu moves between side column and drawer. */
@Service()
export class MemberGroupsService {
  private readonly groupService = inject(GroupService);
  private readonly memberLeft$ = inject(MemberScope).ended$;

  readonly groups = signal<readonly { id: number; name: string }[]>([]);

  constructor() {
    this.memberLeft$.subscribe(() => this.groups.set([]));
  }

  load(): void {
    this.groupService
      .getGroupsCurrentUserMember(LISTED_GROUPS)
      .pipe(takeUntil(this.memberLeft$))
      .subscribe({
        next: (groups) => Array.isArray(groups) && this.groups.set(groups),
        error: () => undefined,
      });
  }
}
