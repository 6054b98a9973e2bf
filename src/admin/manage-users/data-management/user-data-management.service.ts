import { inject, Service } from '@angular/core';
import type { Observable } from 'rxjs';
import { ApiServerType } from '../../../core/gateway/api-server-type';
import { askedFor } from '../../../core/gateway/request-options';
import { ZnApiService } from '../../../core/gateway/zn-api.service';
import { type DateRange, dayText } from '../../../shared/date-range/date-range';

/** Members as a file that administrators edit and bring back. */
@Service()
export class UserDataManagementService {
  private readonly znApiService = inject(ZnApiService);

  /** The file comes by e-mail. It holds those who registered, were updated and signed in within these periods. */
  getActiveUsersListForDataManagement(
    registration: DateRange,
    update: DateRange,
    login: DateRange,
  ): Observable<unknown> {
    const body = {
      dateFrom: dayText(registration.startDate),
      dateTo: dayText(registration.endDate),
      updatedFrom: dayText(update.startDate),
      updatedTo: dayText(update.endDate),
      lastLoggedInFrom: dayText(login.startDate),
      lastLoggedInTo: dayText(login.endDate),
    };
    return this.znApiService.post(
      '/user/get-users-for-data-management',
      body,
      undefined,
      ApiServerType.backgroundServerUrl,
    );
  }

  uploadUsers(file: File): Observable<unknown> {
    return this.znApiService.uploadFile('/users-resources/upload', file, ApiServerType.backgroundServerUrl);
  }

  /** True while an upload is being worked through. */
  getUploadUsersStatus(): Observable<boolean> {
    return this.znApiService.get('/users-resources/upload-status', undefined, ApiServerType.backgroundServerUrl);
  }

  cancelUpload(): Observable<unknown> {
    return this.znApiService.get('/users-resources/cancel-upload', askedFor, ApiServerType.backgroundServerUrl);
  }
}
