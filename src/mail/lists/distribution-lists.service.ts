/*
 * Reads, stores, deletes and exports mailing lists through the gateway, with every address built
 * by `rootOf` from the group id. A single list is found by going through the pages, after which
 * its filter is fetched in a second request. Lists that come back, read or just stored, pass
 * through `toList` before a caller sees them.
 */
import { inject, Service } from '@angular/core';
import { finalize, map, type Observable, of, switchMap } from 'rxjs';
import { failureIsTold } from '../../core/feedback/failure-is-told';
import { ZnLoadingService } from '../../core/feedback/zn-loading.service';
import { saveFile } from '../../core/files/file-saver';
import { emptyRefuses } from '../../core/gateway/request-options';
import { ZnApiService } from '../../core/gateway/zn-api.service';
import { withLists } from '../../core/helpers/with-lists';
import type { DistributionList } from '../model/distribution-list';
import { mailRoot } from '../model/mail-root';
import { tableName } from '../model/table-name';

/** Lists are handed out by the page, also to whoever looks for one. */
const PER_LOOK = 100;

/** The mailing lists of the platform or, with its id, of one group. */
@Service()
export class DistributionListsService {
  private readonly znApiService = inject(ZnApiService);
  private readonly loadingService = inject(ZnLoadingService);

  /** Empty beyond the last page. */
  getDistributionLists(pageNumber: number, perPage: number, groupId: number): Observable<DistributionList[]> {
    // An answer of null becomes an empty page, which is also what ends the search in `find`.
    return this.znApiService
      .post<DistributionList[] | null>(`${rootOf(groupId)}/next-page`, { pageNumber, perPage })
      .pipe(map((lists) => (lists ?? []).map(toList)));
  }

  /** With its filter; nothing once it is deleted. */
  getDistributionList(id: number, groupId: number): Observable<DistributionList | null> {
    // The filter is requested only once the list is found, so a deleted list costs no second call
    // and gives null.
    return this.find(id, groupId).pipe(
      switchMap((list) =>
        list
          ? this.znApiService
              .get<DistributionList['recipientsFilters']>(`${rootOf(groupId)}/${id}/user-filters`)
              .pipe(map((recipientsFilters) => ({ ...list, recipientsFilters })))
          : of(null),
      ),
    );
  }

  /** Answers the list as it is stored. A name can be used only once. */
  upsertDistributionList(
    list: Omit<DistributionList, 'mailingHistory'>,
    groupId: number,
  ): Observable<DistributionList> {
    return this.znApiService.post<DistributionList>(rootOf(groupId), list, emptyRefuses).pipe(map(toList));
  }

  deleteDistributionList(id: number, groupId: number): Observable<unknown> {
    return this.znApiService.delete(`${rootOf(groupId)}/${id}`);
  }

  /**
   * Subscribes by itself, so callers have nothing to wait for or cancel. The loading sign stops
   * after a failure too.
   */
  downloadListRecipients({ id, name }: DistributionList, groupId: number): void {
    this.loadingService.start();
    this.znApiService
      .downloadFile(`${rootOf(groupId)}/${id}/download-recipients`)
      .pipe(finalize(() => this.loadingService.stop()))
      .subscribe({
        // A list called "Staff" hands "StaffRecipients-" to `tableName`.
        next: (file) => saveFile(file, tableName(`${name}Recipients-`)),
        error: failureIsTold,
      });
  }

  /**
   * Asks page after page until the id turns up or a page is empty. A short page does not end it:
   * with 250 lists and an unknown id it reads 100, 100, 50 and then an empty fourth page.
   */
  private find(id: number, groupId: number, page = 1): Observable<DistributionList | null> {
    return this.getDistributionLists(page, PER_LOOK, groupId).pipe(
      switchMap((lists) => {
        const list = lists.find((other) => other.id === id) ?? null;
        return list || !lists.length ? of(list) : this.find(id, groupId, page + 1);
      }),
    );
  }
}

const toList = (list: DistributionList): DistributionList => withLists(list, 'mailingHistory');

const rootOf = (groupId: number): string => `${mailRoot(groupId)}/distribution-lists`;
