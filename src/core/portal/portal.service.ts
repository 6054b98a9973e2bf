/*
 * Fetches lookup data for several pages through the API gateway: translated options, companies,
 * short member profiles, video meetings and the profile reminder. Methods differ in how they treat
 * a null answer: some turn it into an empty list, others hand the answer on as it came. The
 * service keeps no results itself, so sharing or remembering them is up to the caller.
 */
import { inject, Service } from '@angular/core';
import { map, type Observable } from 'rxjs';
import { quietly } from '../gateway/request-options';
import { ZnApiService } from '../gateway/zn-api.service';
import { withLists } from '../helpers/with-lists';
import type { UserType } from '../settings/user-type';
import type {
  CompanyByEmployees,
  CompanyDetails,
  TranslatedCategoryField,
  TranslatedCategoryItem,
  UserBasicInfo,
  ZoomMeeting,
} from './portal-lookups';

/** Looks up what the pages of the member area share. */
@Service()
export class PortalService {
  private readonly znApiService = inject(ZnApiService);

  /**
   * Gives an empty list when the answer is null, so a select can be filled without a check.
   */
  getIndustries(): Observable<TranslatedCategoryItem[]> {
    return this.znApiService
      .get<TranslatedCategoryItem[] | null>('/CategoryFieldItemTranslations/TranslatedCategoryItems/13')
      .pipe(map((items) => items ?? []));
  }

  getJobFunctions(): Observable<TranslatedCategoryItem[]> {
    return this.znApiService
      .get<TranslatedCategoryItem[] | null>('/CategoryFieldItemTranslations/TranslatedCategoryItems/16')
      .pipe(map((items) => items ?? []));
  }

  /**
   * Looks up a single option by its id. Null is passed on, and the caller has to deal with it.
   */
  getCategoryFieldItemTranslation(itemId: number): Observable<TranslatedCategoryItem | null> {
    return this.znApiService.get(`/CategoryFieldItemTranslations/TranslatedCategoryItem/${itemId}`);
  }

  /** Names by id. */
  getJobTypes(): Observable<Record<number, string>> {
    return this.znApiService.get('/JobTypes/UserJobTypes');
  }

  getUserTypes(): Observable<UserType[]> {
    return this.znApiService.get<UserType[] | null>('/UserTypes').pipe(map((types) => types ?? []));
  }

  getCompanyById(companyId: number): Observable<CompanyDetails> {
    return this.znApiService.get(`/Companies/Company/${companyId}`);
  }

  /** The companies with the most employees. */
  getCompanyByEmployees(count: number): Observable<CompanyByEmployees[]> {
    // The count is put into the path as given, without a check of its range here.
    return this.znApiService
      .get<CompanyByEmployees[] | null>(`/Companies/CompaniesByEmployes/${count}`)
      .pipe(map((companies) => companies ?? []));
  }

  /**
   * The search text travels in the body, so it needs no escaping for a URL.
   */
  getApprovedAndPendingCompanies(text: string): Observable<{ id: number; title: string }[]> {
    return this.znApiService.post('/Companies/ApprovedAndPendingCompanies/', { text });
  }

  getCategoryFields(): Observable<TranslatedCategoryField[]> {
    // Only null or undefined falls back to language 1; a 0 would be sent as it is. The id is read
    // at each call, so fields fetched earlier don't follow a later change of language.
    const languageId = this.znApiService.hdrSharedLanguageId ?? 1;
    // A null answer becomes an empty list before the fields are gone through, as `map` would fail
    // on null.
    return this.znApiService
      .get<TranslatedCategoryField[] | null>(`/CategoryFieldItemTranslations/Registration/${languageId}`)
      .pipe(map((fields) => (fields ?? []).map((field) => withLists(field, 'categoryFieldItemTranslations'))));
  }

  getUserBasicInfo(userId: number): Observable<UserBasicInfo> {
    return this.znApiService.get(`/User/BasicInfo/${userId}`);
  }

  /**
   * Unlike the lists above, this answer isn't replaced when it is null. `positionName` comes on
   * top of the usual basic data and may be absent.
   */
  getUserBasicInfoByCompany(companyId: number): Observable<(UserBasicInfo & { positionName?: string })[]> {
    return this.znApiService.get(`/UserProfile/BasicInfoByCompany/${companyId}`);
  }

  /** A single entry of credentials is not enough to hold meetings. */
  hasVideoIntegration(): Observable<boolean> {
    // Null or one entry gives false, two entries give true. `Array.isArray` keeps a null answer
    // from failing at `length`.
    return this.znApiService
      .get<unknown[] | null>('/zoom-credentials')
      .pipe(map((credentials) => Array.isArray(credentials) && credentials.length > 1));
  }

  /**
   * The type and id together name what the meeting belongs to, and the same pair is needed to
   * delete it. The Zoom user goes into the path as well, and the body stays empty.
   */
  createZoomMeeting(entityType: number, entityId: number, zoomUserId: string): Observable<ZoomMeeting> {
    return this.znApiService.post(`/zoom/type/${entityType}/entity/${entityId}/user/${zoomUserId}`, {});
  }

  /**
   * No Zoom user is named here, so the caller needn't remember who the meeting was created for.
   */
  deleteZoomMeeting(entityType: number, entityId: number): Observable<unknown> {
    return this.znApiService.delete(`/zoom/type/${entityType}/entity/${entityId}`);
  }

  /** Whether the member is due to be asked for a look at the own profile. */
  getUserProfileReminderDueDate(): Observable<{ isAlertDueDate: boolean } | null> {
    return this.znApiService.get('/UserProfile/reminder');
  }

  /** The back end moves the due date on. */
  setUserProfileReminderDueDate(): Observable<unknown> {
    // The body is empty: the caller sends no date, and has to read the reminder again to learn the
    // new state.
    return this.znApiService.post('/UserProfile/reminder', {}, quietly);
  }
}
