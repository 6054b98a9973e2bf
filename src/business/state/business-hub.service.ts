/*
 * Maps each operation on businesses to one request through the API gateway and returns its
 * observable. Lists that come back as null are turned into empty arrays, so callers can treat them
 * as lists. Errors are not caught here; they pass to the subscriber, and the effects decide what
 * follows.
 */
import { inject, Service } from '@angular/core';
import { map, type Observable } from 'rxjs';
import { emptyRefuses, falseIsAnAnswer } from '../../core/gateway/request-options';
import { ZnApiService } from '../../core/gateway/zn-api.service';
import type { MapPoint } from '../../core/google/map-view';
import type { Business, BusinessCategory, BusinessFilter } from '../model/business';
import type { BusinessSettings } from '../model/business-settings';
import type { BusinessStatus } from '../model/business-status';

/** The back end's addresses for the members' businesses. */
@Service()
export class BusinessHubService {
  private readonly znApiService = inject(ZnApiService);

  /**
   * The filter is sent as the body, with the page number and page size inside it.
   */
  searchBusinesses(filter: BusinessFilter): Observable<Business[]> {
    return this.znApiService
      .post<Business[] | null>('/businesses/search', filter)
      .pipe(map((businesses) => businesses ?? []));
  }

  getBusiness(id: number): Observable<Business> {
    return this.znApiService.get(`/businesses/${id}`);
  }

  /** Answers the id of the new business. */
  createBusiness(form: FormData): Observable<number> {
    return this.znApiService.post('/businesses', form, emptyRefuses);
  }

  /**
   * Takes the form first and the id second; the id goes into the address only.
   */
  updateBusiness(form: FormData, id: number): Observable<unknown> {
    return this.znApiService.put(`/businesses/${id}`, form);
  }

  deleteBusiness(id: number): Observable<unknown> {
    return this.znApiService.delete(`/businesses/${id}`);
  }

  updateBusinessStatus(id: number, status: BusinessStatus): Observable<unknown> {
    // The status travels in the query and the body is null: approving business 3 puts to
    // /businesses/3?status=1.
    return this.znApiService.put(`/businesses/${id}?status=${status}`, null);
  }

  promoteBusiness(id: number, isPromoted: boolean): Observable<unknown> {
    // The flag itself is the whole body, so false is a real value here and not a missing one.
    return this.znApiService.put(`/businesses/promote/${id}`, isPromoted, falseIsAnAnswer);
  }

  getCategories(): Observable<BusinessCategory[]> {
    // An empty array also matters to the state: null there means not read yet, and the categories
    // would be asked for again.
    return this.znApiService
      .get<BusinessCategory[] | null>('/localized-items/1')
      .pipe(map((categories) => categories ?? []));
  }

  getBusinessSettings(): Observable<BusinessSettings> {
    return this.znApiService.get('/businesses/settings');
  }

  /**
   * Takes no arguments: the answer is a point, kept in the state as the place where the map opens.
   */
  getStartLocation(): Observable<MapPoint> {
    return this.znApiService.get('/coordinates');
  }
}
