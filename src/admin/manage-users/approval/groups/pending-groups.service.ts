/*
 * Reads the pending groups and sends the decisions about them, each as a post whose body is the
 * bare list of ids. The decision itself lies in the path, so one request can carry many groups but
 * only one kind of decision. Nothing is kept here: a caller that wants the present state has to
 * read the groups again.
 */
import { inject, Service } from '@angular/core';
import { map, type Observable } from 'rxjs';
import { ApiServerType } from '../../../../core/gateway/api-server-type';
import { emptyRefuses, falseIsAnAnswer } from '../../../../core/gateway/request-options';
import { ZnApiService } from '../../../../core/gateway/zn-api.service';
import { UserApprovalStatus } from '../../../../core/member/user-approval-status';
import { ListToolsService } from '../../list-tools/list-tools.service';

/** A group that a member created and that nobody else sees yet. */
export interface PendingGroup {
  id: number;
  name: string;
  createDate: string;
  logoUrl: string;
  creator: { id: number; firstName: string; lastName: string };
}

/** The groups that wait for an administrator. */
@Service()
export class PendingGroupsService {
  private readonly znApiService = inject(ZnApiService);
  private readonly listToolsService = inject(ListToolsService);

  getPendingGroups(): Observable<PendingGroup[]> {
    // An answer of null becomes an empty list, so callers can go through the result without a
    // check.
    return this.znApiService.get<PendingGroup[] | null>('/groups/status/pending').pipe(map((groups) => groups ?? []));
  }

  approveGroups(ids: readonly number[]): Observable<unknown> {
    return this.znApiService.post('/groups/status/1', ids, emptyRefuses);
  }

  approveGroupsAsPremium(ids: readonly number[]): Observable<unknown> {
    return this.znApiService.post('/groups/status/set-premium', ids, emptyRefuses);
  }

  denyGroups(ids: readonly number[]): Observable<unknown> {
    // Sent with another request option than the two approvals, so its answer is judged by a
    // different rule.
    return this.znApiService.post('/groups/status/2', ids, falseIsAnAnswer);
  }

  downloadGroupsXlsx(status: UserApprovalStatus): void {
    // Indexing the enum by its number gives the name of the status: Pending leads to "Pending
    // groups.csv".
    const name = `${UserApprovalStatus[status]} groups.csv`;
    this.listToolsService.download(`/groups/status/download/${status}`, name, ApiServerType.baseUrl);
  }
}
