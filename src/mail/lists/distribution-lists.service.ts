import { inject, Service } from '@angular/core';
import { finalize, map, type Observable } from 'rxjs';
import { failureIsTold } from '../../core/feedback/failure-is-told';
import { injectFalseIsFailure } from '../../core/feedback/false-is-failure';
import { ZnLoadingService } from '../../core/feedback/zn-loading.service';
import { saveFile } from '../../core/files/file-saver';
import { ZnApiService } from '../../core/gateway/zn-api.service';
import { withLists } from '../../core/helpers/with-lists';
import type { DistributionList, UserFilterDto } from '../model/distribution-list';
import { mailRoot } from '../model/mail-root';
import { tableName } from '../model/table-name';

/** The mailing lists of the platform or, with its id, of one group. */
@Service()
export class DistributionListsService {
  private readonly znApiService = inject(ZnApiService);
  private readonly loadingService = inject(ZnLoadingService);
  private readonly falseIsFailure = injectFalseIsFailure();

  /** Empty beyond the last page. */
  getDistributionLists(pageNumber: number, perPage: number, groupId: number): Observable<DistributionList[]> {
    return this.znApiService
      .post<DistributionList[] | null>(`${rootOf(groupId)}/next-page`, { pageNumber, perPage })
      .pipe(map((lists) => (lists ?? []).map(toList)));
  }

  getDistributionListFilters(id: number, groupId: number): Observable<Partial<UserFilterDto> | null> {
    return this.znApiService.get(`${rootOf(groupId)}/${id}/user-filters`);
  }

  /** Answers the list as it is stored. A name can be used only once. */
  upsertDistributionList(
    list: Omit<DistributionList, 'mailingHistory'>,
    groupId: number,
  ): Observable<DistributionList> {
    return this.falseIsFailure(this.znApiService.post<DistributionList>(rootOf(groupId), list)).pipe(map(toList));
  }

  deleteDistributionList(id: number, groupId: number): Observable<unknown> {
    return this.znApiService.delete(`${rootOf(groupId)}/${id}`);
  }

  downloadListRecipients({ id, name }: DistributionList, groupId: number): void {
    this.loadingService.start();
    this.znApiService
      .downloadFile(`${rootOf(groupId)}/${id}/download-recipients`)
      .pipe(finalize(() => this.loadingService.stop()))
      .subscribe({
        next: (file) => saveFile(file, tableName(`${name}Recipients-`)),
        error: failureIsTold,
      });
  }
}

const toList = (list: DistributionList): DistributionList => withLists(list, 'mailingHistory');

const rootOf = (groupId: number): string => `${mailRoot(groupId)}/distribution-lists`;
