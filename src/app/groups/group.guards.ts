import { inject, Service } from '@angular/core';
import {
  type ActivatedRouteSnapshot,
  type CanActivateChild,
  type GuardResult,
  Router,
  type RouterStateSnapshot,
} from '@angular/router';
import { catchError, defaultIfEmpty, map, of, switchMap, type Observable } from 'rxjs';
import { GroupMemberStatus } from '../../core/groups/group';
import { addressOfGroup, type GroupData, groupDataOf } from '../../core/groups/group-data';
import type { GroupHeader } from '../../core/groups/group-header';
import { GroupHeaderService } from '../../core/groups/group-header.service';
import { UsersService } from '../../core/member/users.service';
import { injectPageCheck } from '../../core/navigation/area-pages';
import { pathOf } from '../../core/navigation/page-address';
import { SubscriptionService } from '../../core/settings/subscription.service';
import { shortcutsOf } from './header/group-places';

/** The first part of an address below that of its group. */
const pageBelow = (group: string, url: string): string | undefined => pathOf(url).slice(group.length).split('/')[1];

/** Opens the pages that the group has switched on, and leads to its first one otherwise. */
@Service()
export class GroupRouteGuard implements CanActivateChild {
  private readonly groupHeaderService = inject(GroupHeaderService);
  private readonly router = inject(Router);
  private readonly hasPage = injectPageCheck();

  canActivateChild({ paramMap }: ActivatedRouteSnapshot, { url }: RouterStateSnapshot): Observable<GuardResult> {
    const groupId = paramMap.get('id') ?? '';
    if (!/^\d+$/.test(groupId)) {
      return of(this.router.parseUrl('/errors/404'));
    }
    return this.groupHeaderService.getGroupHeaderData(groupId).pipe(
      map((header) => this.admit(header, url)),
      defaultIfEmpty(this.router.parseUrl('/errors/404')),
      catchError(() => of(this.router.parseUrl('/errors/500'))),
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
  private readonly currentUser = inject(UsersService).currentUser;
  private readonly router = inject(Router);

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
          : this.groupHeaderService.getGroupHeaderData(group.groupId).pipe(
              map((header) => this.admit(header, group, page)),
              defaultIfEmpty(this.router.parseUrl('/errors/404')),
            );
      }),
      catchError(() => of(false)),
    );
  }

  private admit(header: GroupHeader, group: GroupData, page: string | undefined): GuardResult {
    const isSchoolAdmin = Boolean(this.currentUser()?.isSchoolAdmin);
    if (!isSchoolAdmin && !header.isGroupAdmin && header.groupMemberStatus !== GroupMemberStatus.Approved) {
      return this.router.parseUrl(`${addressOfGroup(group)}/about`);
    }
    const isForSome = ['admin', 'analytics', 'messaging'].includes(page ?? '');
    const isOpen = !isForSome || shortcutsOf(header, isSchoolAdmin, group).some(({ path }) => path === page);
    return isOpen || this.router.parseUrl(group.isVolunteer ? addressOfGroup(group) : '/redirectToRoot');
  }
}
