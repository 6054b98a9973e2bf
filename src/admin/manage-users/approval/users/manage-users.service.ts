import { inject, Service } from '@angular/core';
import { map, type Observable } from 'rxjs';
import { failureIsTold } from '../../../../core/feedback/failure-is-told';
import { saveFile } from '../../../../core/files/file-saver';
import { ApiServerType } from '../../../../core/gateway/api-server-type';
import { ZnApiService } from '../../../../core/gateway/zn-api.service';
import { UserApprovalStatus } from '../../../../core/member/user-approval-status';
import { ZnPrepopulatedUsersService } from '../../../../core/offers/zn-prepopulated-users.service';
import type { UserApprovalItem, UserBaseActions } from '../../../../shared/users-table/user-base-actions';

/** Who is let into the platform. */
@Service()
export class ManageUsersService implements UserBaseActions {
  private readonly znApiService = inject(ZnApiService);
  private readonly znPrepopulatedUsersService = inject(ZnPrepopulatedUsersService);

  getUsers(status: UserApprovalStatus): Observable<UserApprovalItem[]> {
    return this.znApiService.get<UserApprovalItem[] | null>(`/user/${status}`).pipe(map((users) => users ?? []));
  }

  UpdatePendingUsers(userIds: readonly number[], status: UserApprovalStatus): Observable<unknown> {
    return this.znApiService.post(`/user/${status}`, userIds);
  }

  DeletePendingUsers(userIds: readonly number[]): Observable<unknown> {
    return this.znApiService.post('/User/delete-accounts', userIds);
  }

  DownloadUsersXlsx(status: UserApprovalStatus): void {
    this.znApiService.downloadFile(`/User/Download/${status}`, ApiServerType.backgroundServerUrl).subscribe({
      next: (file) => saveFile(file, `${UserApprovalStatus[status]} Users.csv`),
      error: failureIsTold,
    });
  }

  getListToolsCounts(): Observable<{ deniedUsersCount: number } | null> {
    return this.znPrepopulatedUsersService.getListToolsCounts();
  }
}
