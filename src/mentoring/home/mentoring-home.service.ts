/*
 * Fetches the lists of the mentoring start page, which share one address and differ in its last
 * part. The public methods supply that part and the type of the entries, and a private helper
 * makes the request.
 */
import { inject, Service } from '@angular/core';
import { map, type Observable } from 'rxjs';
import { ZnApiService } from '../../core/gateway/zn-api.service';
import type { ClosestMentor, MentorMatch, TopCategoryItem, TopCompanyItem } from './listed-mentors';

/** Where the member may find a mentor. Every list comes in the order in which it is shown. */
@Service()
export class MentoringHomeService {
  private readonly znApiService = inject(ZnApiService);

  getMatchedMentors(): Observable<MentorMatch[]> {
    return this.getList('mentors-matches');
  }

  getClosestMentors(): Observable<ClosestMentor[]> {
    return this.getList('closest-mentors');
  }

  getTopCompanies(): Observable<TopCompanyItem[]> {
    return this.getList('top-companies');
  }

  getTopIndustries(): Observable<TopCategoryItem[]> {
    return this.getList('top-industries');
  }

  getTopJobFunctions(): Observable<TopCategoryItem[]> {
    return this.getList('top-job-functions');
  }

  /**
   * The back end may answer null for a list. It becomes an empty array here, so callers can map
   * without checking. The type of the entries is taken on trust from the caller and not checked at
   * run time.
   */
  private getList<T>(name: string): Observable<T[]> {
    return this.znApiService.get<T[] | null>(`/mentoring-landing-page/${name}`).pipe(map((list) => list ?? []));
  }
}
