import { HttpContext } from '@angular/common/http';
import { inject, Service, signal } from '@angular/core';
import { finalize, map, of, share, switchMap, tap, type Observable } from 'rxjs';
import { TOLD_BY_CALLER } from '../gateway/request-options';
import { ZnApiService } from '../gateway/zn-api.service';
import { withLists } from '../helpers/with-lists';
import { MemberScope } from '../member/member-scope';
import { UsersService } from '../member/users.service';
import type { Permission } from '../permissions/permission';
import { type Group, type GroupMemberStatus, type GroupSettings, GroupType, type UserWithCompany } from './group';
import { injectGroupData } from './group-data';
import { type GroupHeader, type GroupTab, memberTabs } from './group-header';
import { injectGroupRoot } from './group-root';
import { GroupsService } from './groups.service';

const CACHE_SPAN = 300_000;

/** The summary of the group whose pages are on show: its tabs, and what the member may do there. */
@Service()
export class GroupHeaderService {
  private readonly znApiService = inject(ZnApiService);
  private readonly usersService = inject(UsersService);
  private readonly groupsService = inject(GroupsService);
  private readonly root = injectGroupRoot();
  private readonly group = injectGroupData();
  private readonly header = signal<Partial<GroupHeader>>({});
  private loadedAt = 0;
  /** Where the summary on show comes from. The same id may be asked for at the address of another kind of group. */
  private loadedFrom = '';
  /** On its way: whoever asks meanwhile waits for the same answer. */
  private running?: { path: string; header$: Observable<GroupHeader> };

  /** Empty while no group is on show. */
  readonly groupHeader = this.header.asReadonly();

  constructor() {
    inject(MemberScope).ended$.subscribe(() => this.notifyUpdateHeader());
  }

  /** The pages of one group share an answer for five minutes. Completes without a value for an unknown group. */
  getGroupHeaderData(groupId: number | string, isForced = false): Observable<GroupHeader> {
    const path = `${this.root(groupId)}/header`;
    const held = this.header();
    if (!isForced && held.id && path === this.loadedFrom && Date.now() - this.loadedAt < CACHE_SPAN) {
      return of(held as GroupHeader);
    }
    if (isForced || this.running?.path !== path) {
      const context = new HttpContext().set(TOLD_BY_CALLER, [404]);
      const header$ = this.znApiService.get<GroupHeader | null>(path, { context }).pipe(
        switchMap((answer) => (answer ? of(answer) : [])),
        map((answer) => withLists(answer, 'labels', 'actions')),
        map((answer) => ({ ...answer, navBarLinks: tabsFor(answer.actions) })),
        tap((header) => {
          // On a slow line the member may have gone on to another group.
          if (header.id === this.group()?.groupId) {
            this.header.set(header);
            this.loadedAt = Date.now();
            this.loadedFrom = path;
          }
        }),
        finalize(() => (this.running = undefined)),
        share(),
      );
      this.running = { path, header$ };
    }
    return this.running.header$;
  }

  /** Joins, asks to join, leaves or takes the request back, whichever is next. Nothing is answered after leaving. */
  changeGroupState(
    groupId: number,
    type = GroupType.Regular,
  ): Observable<{ groupMemberStatus: GroupMemberStatus } | null> {
    const userId = this.usersService.currentUser()?.id;
    return this.znApiService
      .post<{ groupMemberStatus: GroupMemberStatus } | null>(
        `${this.root(groupId)}/members/${userId}/update-status`,
        {},
      )
      .pipe(
        tap((membership) => {
          const groupMemberStatus = membership?.groupMemberStatus ?? null;
          this.header.update((header) => (header.id === groupId ? { ...header, groupMemberStatus } : header));
          // Members may do more than visitors: the next page asks anew.
          this.loadedAt = 0;
          if (type !== GroupType.Volunteers) {
            this.groupsService.notifyGroupStatus(groupId, groupMemberStatus);
          }
        }),
      );
  }

  getGroupAdmins(groupId: number | string): Observable<UserWithCompany[]> {
    return this.znApiService
      .get<UserWithCompany[] | null>(`${this.root(groupId)}/members/admins`)
      .pipe(map((admins) => admins ?? []));
  }

  /** Shows changed details or settings of the group at once; without an update the group is forgotten. */
  notifyUpdateHeader(update?: Group | GroupSettings): void {
    if (!update) {
      this.header.set({});
    } else if ('groupType' in update) {
      const { groupPrivacyType, groupType, groupLabels } = update;
      const isPremium = groupType === GroupType.Premium;
      this.header.update((header) => ({ ...header, groupPrivacyType, isPremium, labels: [...groupLabels] }));
    } else {
      const { name, logoUrl, bannerUrl } = update;
      // The menu names it too.
      this.groupsService.membershipChanges.update((count) => count + 1);
      this.header.update((header) => ({ ...header, name, logoUrl, bannerUrl }));
    }
  }

  /** Counts sub-groups up or down; without a number there are none left. */
  setGroupHeaderSubgroupsData(delta?: number): void {
    this.header.update((header) => ({
      ...header,
      subgroupsCount: delta === undefined ? 0 : Math.max(0, (header.subgroupsCount ?? 0) + delta),
    }));
  }

  /** Takes lower-case names; false while no group is on show. */
  hasPermissionForAction(action: string): boolean {
    return (this.header().actions ?? []).some(
      ({ actionTitle, isAuthorized }) => isAuthorized && actionTitle.toLowerCase() === action,
    );
  }
}

/** Whether each action is allowed, by its title. */
export function getGroupActionsMap(actions: readonly Permission[]): ReadonlyMap<string, boolean> {
  return new Map(actions.map(({ actionTitle, isAuthorized }) => [actionTitle, isAuthorized]));
}

/** A tab whose action the back end does not name keeps its own state. */
export function getTabItemsFiltered<T extends GroupTab>(
  tabs: readonly T[],
  actionOf: (tab: T) => string | undefined,
  actions: readonly Permission[],
): T[] {
  const rights = getGroupActionsMap(actions);
  return tabs.map((tab) => ({ ...tab, isActive: rights.get(actionOf(tab) ?? '') ?? tab.isActive }));
}

function tabsFor(actions: readonly Permission[] = []): GroupTab[] {
  return getTabItemsFiltered(memberTabs, ({ action }) => action, actions);
}
