import { inject, Service, signal } from '@angular/core';
import { takeUntil } from 'rxjs';
import { ZnApiService } from '../../../core/gateway/zn-api.service';
import { MemberScope } from '../../../core/member/member-scope';

interface MemberGroup {
  id: number;
  name: string;
}

const LISTED_GROUPS = 20;

/** The groups that the member finds in the menu. They stay while the menu moves between side column and drawer. */
@Service()
export class MemberGroupsService {
  private readonly znApiService = inject(ZnApiService);
  private readonly memberLeft$ = inject(MemberScope).ended$;

  readonly groups = signal<readonly MemberGroup[]>([]);

  constructor() {
    this.memberLeft$.subscribe(() => this.groups.set([]));
  }

  load(): void {
    this.znApiService
      .get<MemberGroup[] | null>(`/groups/user-related-groups/${LISTED_GROUPS}`)
      .pipe(takeUntil(this.memberLeft$))
      .subscribe({
        next: (groups) => Array.isArray(groups) && this.groups.set(groups),
        error: () => undefined,
      });
  }
}
