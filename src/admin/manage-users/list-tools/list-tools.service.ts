import { inject, Service } from '@angular/core';
import { filter, type Observable, Subject, takeUntil } from 'rxjs';
import { failureIsTold } from '../../../core/feedback/failure-is-told';
import { saveFile } from '../../../core/files/file-saver';
import { ApiServerType } from '../../../core/gateway/api-server-type';
import { askedFor } from '../../../core/gateway/request-options';
import { ZnApiService } from '../../../core/gateway/zn-api.service';
import { type DateRange, dayText } from '../../../shared/date-range/date-range';

/** How many people, companies and groups there are in the lists of administrators. */
export interface ListToolsCounts {
  registeredUsersCount: number;
  prepopulatedMembersCount: number;
  companiesCount: number;
  deletedUsersCount: number;
  deniedUsersCount: number;
  deniedGroupsCount: number;
  deletedCompaniesCount: number;
}

/** The platform's lists as files. The long ones come by e-mail. */
@Service()
export class ListToolsService {
  private readonly znApiService = inject(ZnApiService);
  /** Paths of files. */
  private readonly arrived = new Subject<string>();

  /** By e-mail: all members, or those who registered within a period. */
  getActiveUsersListFileByEmail(range?: DateRange): Observable<unknown> {
    const [from, to] = [dayText(range?.startDate ?? null), dayText(range?.endDate ?? null)];
    return this.znApiService.get(
      '/user/get-users-list-file',
      { ...askedFor, ...(from && to && { params: { from, to } }) },
      ApiServerType.backgroundServerUrl,
    );
  }

  /** By e-mail. */
  getPrepopulatedUsers(): Observable<unknown> {
    return this.znApiService.get('/PrepopulatedUsers/Download', askedFor, ApiServerType.backgroundServerUrl);
  }

  uploadPrepopulatedUsers(file: File, isReplacing: boolean): Observable<unknown> {
    const path = `/PrepopulatedUsers/Upload/${isReplacing}`;
    return this.znApiService.uploadFile(path, file, ApiServerType.backgroundServerUrl);
  }

  cancelUpload(): Observable<unknown> {
    return this.znApiService.get('/PrepopulatedUsers/cancelUpload', askedFor, ApiServerType.backgroundServerUrl);
  }

  /** Whoever presses again gets what arrives first and nothing twice: the other one may hang for good. */
  download(path: string, fileName: string, server = ApiServerType.backgroundServerUrl): void {
    this.znApiService
      .downloadFile(path, server)
      .pipe(takeUntil(this.arrived.pipe(filter((other) => other === path))))
      .subscribe({
        next: (file) => {
          this.arrived.next(path);
          saveFile(file, fileName);
        },
        error: failureIsTold,
      });
  }
}
