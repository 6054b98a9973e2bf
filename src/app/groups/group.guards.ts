import { inject, Service } from '@angular/core';
import {
  type ActivatedRouteSnapshot,
  type CanActivateChild,
  type GuardResult,
  Router,
  type RouterStateSnapshot,
} from '@angular/router';
import { catchError, combineLatest, map, of, switchMap, throwError, type Observable } from 'rxjs';
import type { ApiErrorBody } from '../../core/gateway/api-response';
import { keepAnswer } from '../../core/gateway/keep-answer';
import { GroupMemberStatus } from '../../core/groups/group';
import { addressOfGroup, type GroupData, groupDataOf } from '../../core/groups/group-data';
import { type GroupHeader, mayEnterGroup } from '../../core/groups/group-header';
import { GroupHeaderService } from '../../core/groups/group-header.service';
import { GroupsService } from '../../core/groups/groups.service';
import { injectOrStay } from '../../core/guards/or-stay';
import { UsersService } from '../../core/member/users.service';
import { injectPageCheck } from '../../core/navigation/area-pages';
import { pathOf } from '../../core/navigation/page-address';
import { SubscriptionService } from '../../core/settings/subscription.service';
import { InitiativeService } from '../../groups/volunteers/initiative.service';
import { shortcutsOf } from './header/group-places';

/** The first part of an address below that of its group. */
const pageBelow = (group: string, url: string): string | undefined => pathOf(url).slice(group.length).split('/')[1];

/** Opens the pages that the group has switched on, and leads to its first one otherwise. */
@Service()
export class GroupRouteGuard implements CanActivateChild {
  private readonly groupHeaderService = inject(GroupHeaderService);
  private readonly subscriptionService = inject(SubscriptionService);
  private readonly initiativeService = inject(InitiativeService);
  private readonly router = inject(Router);
  private readonly hasPage = injectPageCheck();
  private readonly orStay = injectOrStay();

  canActivateChild({ paramMap }: ActivatedRouteSnapshot, { url }: RouterStateSnapshot): Observable<GuardResult> {
    const groupId = paramMap.get('id') ?? '';
    if (!/^\d+$/.test(groupId)) {
      return of(this.router.parseUrl('/errors/404'));
    }
    return this.groupHeaderService.getGroupHeaderData(groupId).pipe(
      map((header) => this.admit(header, url)),
      catchError((failure: ApiErrorBody) =>
        failure.httpStatusCode === 404 ? this.leadToVolunteers(groupId, url) : throwError(() => failure),
      ),
      this.orStay,
    );
  }

  /** Posts link to whatever group they were written in by this address. */
  private leadToVolunteers(groupId: string, url: string): Observable<GuardResult> {
    const page = url.slice(`/groups/${groupId}`.length);
    // Volunteers do without some of the pages.
    const within = (group: string): string => (this.hasPage(group + page) ? group + page : group);
    return this.subscriptionService.getFeatureSettings().pipe(
      switchMap(({ volunteersGroupId }) =>
        volunteersGroupId === Number(groupId)
          ? of(within('/volunteer'))
          : this.initiativeService
              .isInitiativeExist(groupId)
              .pipe(map((exists) => (exists ? within(`/volunteer/initiatives/${groupId}`) : '/errors/404'))),
      ),
      map((address) => this.router.parseUrl(address)),
    );
  }

  private admit({ id, navBarLinks }: GroupHeader, url: string): GuardResult {
    const group = `/groups/${id}`;
    const page = pageBelow(group, url);
    // The tab shows once there are any; their page is for everybody who may enter the group.
    if (page === 'subgroups' || (navBarLinks.find(({ path }) => path === page)?.isActive ?? true)) {
      return true;
    }
    const open = navBarLinks.find(({ isActive, path }) => isActive && this.hasPage(`${group}/${path}`));
    return this.router.parseUrl(open ? `${group}/${open.path}` : `${group}/about`);
  }
}

/**
 * Keeps the pages of a group, of the volunteer portal and of initiatives for their members, and some of them for those
 * who look after the group. Others may read what it is about.
 */
@Service()
export class GroupMemberGuard implements CanActivateChild {
  private readonly groupHeaderService = inject(GroupHeaderService);
  private readonly subscriptionService = inject(SubscriptionService);
  private readonly groupsService = inject(GroupsService);
  private readonly currentUser = inject(UsersService).currentUser;
  private readonly router = inject(Router);
  private readonly orStay = injectOrStay();
  private standing?: { navigation?: number; header$: Observable<GroupHeader> };

  canActivateChild(_: ActivatedRouteSnapshot, { url }: RouterStateSnapshot): Observable<GuardResult> {
    return this.subscriptionService.getFeatureSettings().pipe(
      switchMap(({ volunteersGroupId }) => {
        const group = groupDataOf(url, volunteersGroupId);
        if (!group) {
          return of(this.router.parseUrl('/errors/404'));
        }
        const page = pageBelow(addressOfGroup(group), url);
        return page === 'about'
          ? of(true)
          : this.getStanding(group.groupId).pipe(map((header) => this.admit(header, group, page)));
      }),
      this.orStay,
    );
  }

  /** Every level of a page's route comes here. */
  private getStanding(groupId: number): Observable<GroupHeader> {
    const navigation = this.router.currentNavigation()?.id;
    if (!this.standing || this.standing.navigation !== navigation) {
      this.standing = { navigation, header$: this.askForStanding(groupId).pipe(keepAnswer()) };
    }
    return this.standing.header$;
  }

  /** Somebody may have let the member in or taken them out since the group was opened. */
  private askForStanding(groupId: number): Observable<GroupHeader> {
    const isOpen = this.groupHeaderService.groupHeader().id === groupId;
    const header$ = this.groupHeaderService.getGroupHeaderData(groupId);
    const user = this.currentUser();
    if (!isOpen || !user || user.isSchoolAdmin) {
      return header$;
    }
    return combineLatest([header$, this.groupsService.IsUserMemberOfGroup(user.id, groupId)]).pipe(
      switchMap(([header, isMember]) =>
        isMember === (header.groupMemberStatus === GroupMemberStatus.Approved)
          ? of(header)
          : this.groupHeaderService.getGroupHeaderData(groupId, true),
      ),
    );
  }

  private admit(header: GroupHeader, group: GroupData, page: string | undefined): GuardResult {
    const isSchoolAdmin = Boolean(this.currentUser()?.isSchoolAdmin);
    if (!isSchoolAdmin && !mayEnterGroup(header)) {
      return this.router.parseUrl(`${addressOfGroup(group)}/about`);
    }
    const isForSome = ['admin', 'analytics', 'messaging'].includes(page ?? '');
    const isOpen = !isForSome || shortcutsOf(header, isSchoolAdmin, group).some(({ path }) => path === page);
    return isOpen || this.router.parseUrl(group.isVolunteer ? addressOfGroup(group) : '/redirectToRoot');
  }
}
