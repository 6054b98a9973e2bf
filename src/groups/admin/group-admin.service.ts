/*
 * Builds the back-end addresses of group administration and shapes the answers for the admin
 * pages. Paths are put together by admin(), which starts from the injected root, so a group and a
 * scope without a group number share the same methods. Several reads replace a null list by an
 * empty one or pass the answer through withLists, while writes of details and settings also tell
 * GroupHeaderService once they succeed. Decisions on pending users run through decide(), whose
 * signal makes every subscribed count from getListToolsCounts() ask again. DownloadUsersXlsx()
 * subscribes by itself; for the others the caller must subscribe.
 */
import { inject, Service } from '@angular/core';
import { map, type Observable, startWith, Subject, switchMap, tap } from 'rxjs';
import { failureIsTold } from '../../core/feedback/failure-is-told';
import { saveFile } from '../../core/files/file-saver';
import { emptyRefuses, falseIsAnAnswer } from '../../core/gateway/request-options';
import { ZnApiService } from '../../core/gateway/zn-api.service';
import type { GroupData } from '../../core/groups/group-data';
import { GroupHeaderService } from '../../core/groups/group-header.service';
import { injectGroupRoot } from '../../core/groups/group-root';
import { withLists } from '../../core/helpers/with-lists';
import { UserApprovalStatus } from '../../core/member/user-approval-status';
import type { CroppedImageBlob } from '../../shared/files/cropped-image';
import type { ApprovalScope, UserApprovalItem, UserBaseActions } from '../../shared/users-table/user-base-actions';
import type { GroupDetails } from '../form/group-details';
import type { GroupFilters } from '../form/group-filters';
import type { GroupUserTypePermissions, UserTypePermissionUpdate } from './settings/group-rights';
import type { GroupAdminSettings, GroupUser } from './settings/group-settings';

/** The changed details of a group. A picture that counts as changed and has no file is taken away. */
export interface GroupDetailsUpdate {
  id: number;
  name: string;
  website: string | null;
  description: string;
  isLogoModified: boolean;
  isBannerModified: boolean;
}

/** Who joins a group without asking, and who looks after it. */
export interface GroupMemberFilters extends GroupFilters {
  id: number;
  groupAdminIds: (number | string)[];
}

/** What the administrators of a group, of the volunteer portal or of an initiative ask of the back end. */
@Service()
export class GroupAdminService implements UserBaseActions {
  private readonly znApiService = inject(ZnApiService);
  private readonly groupHeaderService = inject(GroupHeaderService);
  private readonly root = injectGroupRoot();
  private readonly decisions = new Subject<void>();

  getGroupDetails(groupId: number): Observable<GroupDetails> {
    return this.znApiService.get(this.admin(groupId, 'details'));
  }

  updateGroupDetails(
    details: GroupDetailsUpdate,
    logo: CroppedImageBlob | null,
    banner: CroppedImageBlob | null,
  ): Observable<GroupDetails> {
    const form = new FormData();
    form.append('json', JSON.stringify(details));
    // Flag and file must both be there for a picture to be sent. With isLogoModified true and logo
    // null, the JSON still says true but no logo part follows, which is the sign for removal; with
    // the flag false, a leftover file stays behind.
    if (logo && details.isLogoModified) {
      form.append('logo', logo, logo.fileName);
    }
    if (banner && details.isBannerModified) {
      form.append('banner', banner, banner.fileName);
    }
    // The header takes the group as the back end answers it, not as it was sent, and hears nothing
    // when the request fails.
    return this.znApiService
      .put<GroupDetails>(this.admin(details.id, 'details'), form, emptyRefuses)
      .pipe(tap((group) => this.groupHeaderService.notifyUpdateHeader(group)));
  }

  getGroupSettings(group: GroupData): Observable<GroupAdminSettings<GroupUser> | null> {
    return this.znApiService
      .get<GroupAdminSettings<GroupUser> | null>(this.settingsOf(group))
      .pipe(map((settings) => withLists(settings, 'groupLabels', 'socialMediaLinks')));
  }

  /** The back end answers with the settings or, for an initiative, with a number. */
  updateGroupSettings(group: GroupData, settings: GroupAdminSettings): Observable<unknown> {
    // Callers may leave socialMediaLinks out, and then the header gets an empty list; a list in
    // settings comes later in the spread and wins.
    return this.znApiService
      .put(this.settingsOf(group), settings, emptyRefuses)
      .pipe(tap(() => this.groupHeaderService.notifyUpdateHeader({ socialMediaLinks: [], ...settings })));
  }

  getUserTypePermissions(groupId: number): Observable<GroupUserTypePermissions[] | null> {
    return this.znApiService
      .get<GroupUserTypePermissions[] | null>(this.admin(groupId, 'permissions'))
      .pipe(
        map((types) => types?.map((type) => ({ ...type, actions: withLists(type.actions, 'view', 'create') })) ?? null),
      );
  }

  updateUserTypePermission(groupId: number, permissions: UserTypePermissionUpdate): Observable<unknown> {
    return this.znApiService.put(this.admin(groupId, 'permissions'), permissions);
  }

  getGroupFilters(groupId: number): Observable<Partial<GroupFilters> | null> {
    return this.znApiService
      .get<Partial<GroupFilters> | null>(this.admin(groupId, 'member-filters'))
      .pipe(map((filters) => withLists(filters, 'additionalSettingIds', 'categoryFieldItems', 'locations')));
  }

  updateGroupFilters(filters: GroupMemberFilters): Observable<unknown> {
    return this.znApiService.put(this.admin(filters.id, 'member-filters'), filters, emptyRefuses);
  }

  getGroupAdmins(groupId: number): Observable<GroupUser[]> {
    // The last part asks for administrators who are to be changed.
    return this.znApiService
      .get<GroupUser[] | null>(`${this.root(groupId)}/taggable-users/type/3`)
      .pipe(map((admins) => admins ?? []));
  }

  /** Whether the feed shows who has joined lately. */
  getIsShowNewMembers(groupId: number): Observable<boolean> {
    return this.znApiService.get(this.admin(groupId, 'widgets/new-members'));
  }

  /** Answers the state that holds from now on. */
  updateShowNewMembersWidget(isShown: boolean, groupId: number): Observable<unknown> {
    return this.znApiService.put(this.admin(groupId, 'widgets/new-members'), isShown, falseIsAnAnswer);
  }

  getUsers(status: UserApprovalStatus, groupId: ApprovalScope): Observable<UserApprovalItem[]> {
    return this.znApiService
      .get<UserApprovalItem[] | null>(this.admin(groupId, `users/status/${status}`))
      .pipe(map((users) => users ?? []));
  }

  UpdatePendingUsers(
    userIds: readonly number[],
    status: UserApprovalStatus,
    groupId: ApprovalScope,
  ): Observable<unknown> {
    return this.decide(groupId, `set-status/${status}`, userIds);
  }

  DeletePendingUsers(userIds: readonly number[], groupId: ApprovalScope): Observable<unknown> {
    return this.decide(groupId, 'delete', userIds);
  }

  DownloadUsersXlsx(status: UserApprovalStatus, groupId: ApprovalScope): void {
    this.znApiService.downloadFile(this.admin(groupId, `users/download/${status}`)).subscribe({
      // Indexing the numeric enum by its value gives the member's name, so the file is named after
      // the status while the address holds its number.
      next: (file) => saveFile(file, `${UserApprovalStatus[status]} Users.csv`),
      error: failureIsTold,
    });
  }

  /** Answers anew after each decision. */
  getListToolsCounts(groupId: ApprovalScope): Observable<{ deniedUsersCount: number } | null> {
    // startWith asks for the first count without waiting for a decision. switchMap then drops a
    // request still on its way when the next decision comes, so an older count cannot arrive last.
    // A failed request ends the stream, and later decisions bring no new count.
    return this.decisions.pipe(
      startWith(undefined),
      switchMap(() => this.znApiService.get<{ deniedUsersCount: number }>(this.admin(groupId, 'users/count/'))),
    );
  }

  private decide(groupId: ApprovalScope, path: string, userIds: readonly number[]): Observable<unknown> {
    // The signal goes out after the post has succeeded, so that the counts are read once the
    // decision is made. It names no group, so the counts of each open scope are read again.
    return this.znApiService.post(this.admin(groupId, `users/${path}`), userIds).pipe(tap(() => this.decisions.next()));
  }

  private settingsOf({ groupId, isInitiative }: GroupData): string {
    // Reading and writing share this choice, so an initiative's settings go back to the address
    // they came from.
    return this.admin(groupId, isInitiative ? 'extended-settings' : 'settings');
  }

  private admin(groupId: ApprovalScope, path: string): string {
    // A null scope is handed to root as undefined. For status 2, UpdatePendingUsers() ends up at
    // the root followed by /admin/users/set-status/2.
    return `${this.root(groupId ?? undefined)}/admin/${path}`;
  }
}
