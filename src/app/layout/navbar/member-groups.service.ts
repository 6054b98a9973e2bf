import { inject, Service, signal } from '@angular/core';
import { takeUntil } from 'rxjs';
import { failureIsTold } from '../../../core/feedback/failure-is-told';
import { GroupsService } from '../../../core/groups/groups.service';
import { MemberScope } from '../../../core/member/member-scope';

const LISTED_GROUPS = 20;

/** The groups that the member finds in the menu. They stay while the menu moves between side column and drawer. */
@Service()
export class MemberGroupsService {
  private readonly groupsService = inject(GroupsService);
  private readonly memberLeft$ = inject(MemberScope).ended$;

  /** Tells that the list is no longer right. */
  readonly changes = this.groupsService.membershipChanges;
  readonly groups = signal<readonly { id: number; name: string }[]>([]);

  constructor() {
    this.memberLeft$.subscribe(() => this.groups.set([]));
  }

  load(): void {
    this.groupsService
      .getGroupsCurrentUserMember(LISTED_GROUPS)
      .pipe(takeUntil(this.memberLeft$))
      .subscribe({
        next: (groups) => Array.isArray(groups) && this.groups.set(groups),
        error: failureIsTold,
      });
  }
}
