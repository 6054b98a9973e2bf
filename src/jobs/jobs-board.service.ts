import { inject, Service } from '@angular/core';
import { type Observable, map } from 'rxjs';
import type { CategoryFieldType } from '../core/category-fields/category-field-type';
import type { TranslatedCategoryItem } from '../core/category-fields/translated-category-item';
import { keepAnswer } from '../core/gateway/keep-answer';
import { ZnApiService } from '../core/gateway/zn-api.service';
import { injectGroupRoot } from '../core/groups/group-root';
import { MemberScope } from '../core/member/member-scope';
import type { UserBasicInfo } from '../core/member/user-basic-info';
import { toJob } from './model/job';
import type { JobSearchAnswer, JobSearchRequest } from './model/job-search';

/** Finds jobs, and what there is to find them by. */
@Service()
export class JobsBoardService {
  private readonly znApiService = inject(ZnApiService);
  private readonly groupRoot = injectGroupRoot();
  private readonly fieldItems = new Map<CategoryFieldType, Observable<TranslatedCategoryItem[]>>();

  constructor() {
    // The next member may speak another language.
    inject(MemberScope).ended$.subscribe(() => this.fieldItems.clear());
  }

  search(request: JobSearchRequest, groupId?: number): Observable<JobSearchAnswer> {
    return this.znApiService
      .post<JobSearchAnswer | null>(`${groupId ? `${this.groupRoot(groupId)}/jobs` : '/Jobs'}/search/`, request)
      .pipe(map((answer) => ({ data: (answer?.data ?? []).map(toJob), totalCount: answer?.totalCount ?? 0 })));
  }

  /** Job functions or industries; once they are known they are not asked for again. */
  getCategoryFieldItems(type: CategoryFieldType): Observable<TranslatedCategoryItem[]> {
    let items$ = this.fieldItems.get(type);
    if (!items$) {
      items$ = this.znApiService
        .get<TranslatedCategoryItem[] | null>(`/CategoryFieldItemTranslations/TranslatedCategoryItemByType/${type}`)
        .pipe(
          map((items) => items ?? []),
          keepAnswer(),
        );
      this.fieldItems.set(type, items$);
    }
    return items$;
  }

  /** The kinds of employment come as names by id. */
  getJobTypes(): Observable<TranslatedCategoryItem[]> {
    return this.znApiService
      .get<Record<number, string>>('/JobTypes/UserJobTypes')
      .pipe(map((names) => Object.entries(names).map(([key, value]) => ({ key: Number(key), value }))));
  }

  getUserBasicInfoByCompany(companyId: number): Observable<(UserBasicInfo & { positionName?: string })[]> {
    return this.znApiService
      .get<UserBasicInfo[] | null>(`/UserProfile/BasicInfoByCompany/${companyId}`)
      .pipe(map((people) => people ?? []));
  }

  getRelatedUsers(jobFunctionId: number): Observable<(UserBasicInfo & { positionName?: string })[]> {
    return this.znApiService
      .get<UserBasicInfo[] | null>(`/UserProfile/BasicInfoByJobFunction/${jobFunctionId}`)
      .pipe(map((users) => users ?? []));
  }
}
