import { DOCUMENT } from '@angular/common';
import { inject, Service, signal } from '@angular/core';
import { map, type Observable, tap } from 'rxjs';
import { failureIsTold } from '../../core/feedback/failure-is-told';
import type { ApiResponseContent } from '../../core/gateway/api-response';
import { askedFor, emptyRefuses, falseIsAnAnswer, type RequestOptions } from '../../core/gateway/request-options';
import { ZnApiService } from '../../core/gateway/zn-api.service';
import { withLists } from '../../core/helpers/with-lists';
import type { CrmCompaniesPage } from './model/crm-companies';
import type { CrmAvailableField, CrmFieldsFilter, PlatformCrmFieldSetting } from './model/crm-fields';
import type { CrmBatchPage, CrmPaginationFilter, CrmSyncLogPage } from './model/crm-log';
import type {
  CrmSyncSettings,
  CrmSyncSettingsForPost,
  PlatformCrmSettings,
  PlatformCrmSettingsUpdate,
} from './model/crm-settings';

/** The link to the platform's CRM on the back end, which does the synchronising. */
@Service()
export class CrmService {
  private readonly znApiService = inject(ZnApiService);
  private readonly document = inject(DOCUMENT);

  /** The link as last heard of; without a status before the first answer. */
  readonly platformSettings = signal<PlatformCrmSettings>({});

  getPlatformCrmSettings(): Observable<PlatformCrmSettings | null> {
    return this.keepSettings(this.znApiService.get('/Crm/platform-settings'));
  }

  /** The link is read again afterwards, also where the caller takes an empty answer for a refusal. */
  savePlatformCrmSettings(update: PlatformCrmSettingsUpdate, options?: RequestOptions): Observable<unknown> {
    const readAgain = () => this.getPlatformCrmSettings().subscribe({ error: failureIsTold });
    return this.znApiService.post('/Crm/platform-settings', update, options).pipe(
      tap({
        next: readAgain,
        error: ({ isSuccess }: Partial<ApiResponseContent<unknown>>) => isSuccess && readAgain(),
      }),
    );
  }

  /** The CRM's own sign-in page. */
  getAuthorizationUrl(): Observable<string> {
    return this.znApiService.get('/Crm/authorization-url', askedFor);
  }

  redirectToApi(address: string): void {
    this.document.location.href = address;
  }

  postVerifyCallbackSuccess(code: string): Observable<PlatformCrmSettings | null> {
    return this.keepSettings(this.znApiService.post('/Crm/verify-callback', { code }));
  }

  disconnectFromCrm(): Observable<PlatformCrmSettings | null> {
    return this.keepSettings(this.znApiService.post('/Crm/disconnect', {}));
  }

  getSyncSettings(): Observable<CrmSyncSettings | null> {
    return this.znApiService
      .get<CrmSyncSettings | null>('/Crm/sync-settings')
      .pipe(map((settings) => withLists(settings, 'crmCompanySettings')));
  }

  saveSyncSettings(settings: CrmSyncSettingsForPost): Observable<CrmSyncSettings> {
    return this.znApiService.post('/Crm/sync-settings', settings, emptyRefuses);
  }

  /** Stores the settings, and sends what the test users have changed. */
  testSyncSettings(settings: CrmSyncSettingsForPost): Observable<CrmSyncSettings> {
    return this.znApiService.post('/Crm/test-now', settings, emptyRefuses);
  }

  getAvailableFields(): Observable<CrmAvailableField[]> {
    return this.znApiService
      .get<CrmAvailableField[] | null>('/Crm/available-fields')
      .pipe(map((fields) => fields ?? []));
  }

  getPlatformFieldsSettings(): Observable<PlatformCrmFieldSetting[]> {
    return this.znApiService
      .get<PlatformCrmFieldSetting[] | null>('/Crm/fields-settings')
      .pipe(map((settings) => settings ?? []));
  }

  /** The list takes the place of the stored one. */
  savePlatformFieldsSettings(settings: PlatformCrmFieldSetting[]): Observable<PlatformCrmFieldSetting[] | null> {
    return this.znApiService.post('/Crm/fields-settings', settings);
  }

  resyncFailedByFilter(filter: CrmFieldsFilter): Observable<boolean> {
    return this.znApiService.post('/Crm/reset-failed-by-filter', filter, falseIsAnAnswer);
  }

  resetBatchByFilter(filter: CrmFieldsFilter): Observable<boolean> {
    return this.znApiService.post('/Crm/batch-reset-by-filter', filter, falseIsAnAnswer);
  }

  getSyncLog(filter: CrmPaginationFilter): Observable<CrmSyncLogPage> {
    return this.znApiService
      .post<CrmSyncLogPage>('/Crm/sync-log', filter)
      .pipe(map((page) => withLists(page, 'syncData')));
  }

  resyncAllFailed(): Observable<boolean> {
    return this.znApiService.post('/Crm/reset-all-failed', null, falseIsAnAnswer);
  }

  /** Sends the failed changes to the batch board. */
  resetBatch(): Observable<boolean> {
    return this.znApiService.post('/Crm/batch-reset', null, falseIsAnAnswer);
  }

  /** The log comes by e-mail. */
  sendSyncLog(): Observable<boolean> {
    return this.znApiService.post('/Crm/send-sync-log', {}, falseIsAnAnswer);
  }

  /** Collects what members have changed since a day, for the next synchronisation. */
  addRelevantUpdatesToUsersFieldActivity(fromDate: Date): Observable<boolean> {
    return this.znApiService.post('/crm/collect-updates', { fromDate }, falseIsAnAnswer);
  }

  getBatch(filter: CrmPaginationFilter): Observable<CrmBatchPage | null> {
    return this.znApiService.get(`/crm/batch-board?${getPaginationParams(filter)}`);
  }

  deleteBatches(ids: readonly number[]): Observable<boolean> {
    return this.znApiService.post('/crm/batch-activities', ids, falseIsAnAnswer);
  }

  syncWithBatchCrm(ids: readonly number[]): Observable<boolean> {
    return this.znApiService.post('/crm/sync-batch', ids, falseIsAnAnswer);
  }

  /** The batch board comes by e-mail. */
  sendConnectionLog(): Observable<boolean> {
    return this.znApiService.post('/Crm/send-batch-activities', {}, falseIsAnAnswer);
  }

  importCompanies(): Observable<unknown> {
    return this.znApiService.post('/crm/companies/import', null);
  }

  getImportedCompanies(pageNumber: number, perPage: number): Observable<CrmCompaniesPage> {
    return this.znApiService
      .get<CrmCompaniesPage>(`/crm/companies?pageNumber=${pageNumber}&perPage=${perPage}`)
      .pipe(map((page) => withLists(page, 'data')));
  }

  /** One company, or all of them without an id. Answers how many are chosen now. */
  selectCompanies(companyId: number | undefined, bulkLoadBatchId: number, toggleOn: boolean): Observable<number> {
    return this.znApiService.post('/crm/companies', { companyId, bulkLoadBatchId, toggleOn });
  }

  /** Takes the chosen companies into the platform's list, or puts them in its place. Answers how many are left here. */
  syncCompanies(replace: boolean, bulkLoadBatchId: number): Observable<number> {
    return this.znApiService.post(`/crm/companies/sync/${bulkLoadBatchId}/${replace}`, null);
  }

  deleteCompanies(bulkLoadBatchId: number): Observable<number> {
    return this.znApiService.delete(`/crm/companies/${bulkLoadBatchId}`);
  }

  private keepSettings(request: Observable<PlatformCrmSettings | null>): Observable<PlatformCrmSettings | null> {
    return request.pipe(tap((settings) => this.platformSettings.set(settings ?? {})));
  }
}

/** The board's address reads dates in the form of US English, whatever the administrator's language. */
export function getPaginationParams(filter: CrmPaginationFilter): string {
  const { pageNumber, perPage, dateType, fromDate, orderType, searchText, toDate } = filter;
  const params = {
    pageNumber,
    perPage,
    dateType,
    fromDate: fromDate.toLocaleString('en-US'),
    orderType,
    ...(searchText && { searchText }),
    ...(toDate && { toDate: toDate.toLocaleString('en-US') }),
  };
  return Object.entries(params)
    .map(([name, value]) => `${name}=${encodeURIComponent(value)}`)
    .join('&');
}
