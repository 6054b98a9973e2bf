/*
 * Reads users by status, sends decisions about them and keeps the counts for the list tools up to
 * date. Both kinds of decision go through one private method, which gives a signal when the answer
 * arrives. Each open stream of counts listens for that signal and asks for the counts again.
 */
import { inject, Service } from '@angular/core';
import { map, type Observable, startWith, Subject, switchMap, tap } from 'rxjs';
import { ZnApiService } from '../../../../core/gateway/zn-api.service';
import { UserApprovalStatus } from '../../../../core/member/user-approval-status';
import { ZnPrepopulatedUsersService } from '../../../../core/offers/zn-prepopulated-users.service';
import type { UserApprovalItem, UserBaseActions } from '../../../../shared/users-table/user-base-actions';
import { type ListToolsCounts, ListToolsService } from '../../list-tools/list-tools.service';

/** Who is let into the platform. */
@Service()
export class ManageUsersService implements UserBaseActions {
  private readonly znApiService = inject(ZnApiService);
  private readonly listToolsService = inject(ListToolsService);
  private readonly znPrepopulatedUsersService = inject(ZnPrepopulatedUsersService);
  /**
   * Carries no value, only the news that a decision was answered. It belongs to this instance, so
   * decisions sent past this service do not renew the counts.
   */
  private readonly decisions = new Subject<void>();

  getUsers(status: UserApprovalStatus): Observable<UserApprovalItem[]> {
    return this.znApiService.get<UserApprovalItem[] | null>(`/user/${status}`).pipe(map((users) => users ?? []));
  }

  UpdatePendingUsers(userIds: readonly number[], status: UserApprovalStatus): Observable<unknown> {
    return this.decide(`/user/${status}`, userIds);
  }

  DeletePendingUsers(userIds: readonly number[]): Observable<unknown> {
    return this.decide('/User/delete-accounts', userIds);
  }

  DownloadUsersXlsx(status: UserApprovalStatus): void {
    this.listToolsService.download(`/User/Download/${status}`, `${UserApprovalStatus[status]} Users.csv`);
  }

  /** Answers anew after each decision. */
  getListToolsCounts(): Observable<ListToolsCounts | null> {
    // `startWith` brings the first count without any decision. When decisions follow quickly,
    // `switchMap` drops a count still under way, so an older number cannot arrive after a newer
    // one.
    return this.decisions.pipe(
      startWith(undefined),
      switchMap(() => this.znPrepopulatedUsersService.getListToolsCounts<ListToolsCounts>()),
    );
  }

  private decide(path: string, userIds: readonly number[]): Observable<unknown> {
    // The signal comes with the answer, not with the sending, as a count asked for earlier could
    // miss the decision. A request that fails gives no signal.
    return this.znApiService.post(path, userIds).pipe(tap(() => this.decisions.next()));
  }
}
