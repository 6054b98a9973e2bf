import { inject, Service } from '@angular/core';
import {
  type ActivatedRouteSnapshot,
  type CanActivateChild,
  type GuardResult,
  Router,
  type RouterStateSnapshot,
} from '@angular/router';
import { catchError, defaultIfEmpty, map, of, type Observable } from 'rxjs';
import { GroupMemberStatus } from '../../core/groups/group';
import type { GroupHeader } from '../../core/groups/group-header';
import { GroupHeaderService } from '../../core/groups/group-header.service';
import { UsersService } from '../../core/member/users.service';
import { injectPageCheck } from '../../core/navigation/area-pages';
import { pathOf } from '../../core/navigation/page-address';

/** The group's own address and the part of it that is being opened. */
function splitAddress(url: string, groupId: string): [group: string, page: string | undefined] {
  const segments = pathOf(url).split('/');
  const end = segments.indexOf(groupId) + 1;
  return [segments.slice(0, end).join('/'), segments[end]];
}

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
    const [group, page] = splitAddress(url, String(id));
    // The tab shows once there are any; their page is for everybody who may enter the group.
    if (page === 'subgroups' || (navBarLinks.find(({ path }) => path === page)?.isActive ?? true)) {
      return true;
    }
    const open = navBarLinks.find(({ isActive, path }) => isActive && this.hasPage(`${group}/${path}`));
    return this.router.parseUrl(open ? `${group}/${open.path}` : `${group}/about`);
  }
}

/** Keeps the pages of a group for its members. Others may read what it is about. */
@Service()
export class GroupMemberGuard implements CanActivateChild {
  private readonly groupHeaderService = inject(GroupHeaderService);
  private readonly currentUser = inject(UsersService).currentUser;
  private readonly router = inject(Router);

  canActivateChild({ paramMap }: ActivatedRouteSnapshot, { url }: RouterStateSnapshot): Observable<GuardResult> {
    const groupId = paramMap.get('id') ?? '';
    const [group, page] = splitAddress(url, groupId);
    if (page === 'about' || this.currentUser()?.isSchoolAdmin) {
      return of(true);
    }
    return this.groupHeaderService.getGroupHeaderData(groupId).pipe(
      map(
        ({ groupMemberStatus, isGroupAdmin }) =>
          groupMemberStatus === GroupMemberStatus.Approved || isGroupAdmin || this.router.parseUrl(`${group}/about`),
      ),
      defaultIfEmpty(false),
      catchError(() => of(false)),
    );
  }
}
