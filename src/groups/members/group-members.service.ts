/*
 * Asks the back end for a group's members page by page, for the choices their filter offers, and
 * for the removal of one person. The path before /members comes from the injected root, which is
 * called with the group id for each request, so the service keeps no group of its own. Search
 * results and category fields go through withLists on their way to the caller.
 */
import { inject, Service } from '@angular/core';
import { forkJoin, map, type Observable } from 'rxjs';
import { emptyRefuses } from '../../core/gateway/request-options';
import { ZnApiService } from '../../core/gateway/zn-api.service';
import { injectGroupRoot } from '../../core/groups/group-root';
import { type GroupFilterSettings, GroupsService } from '../../core/groups/groups.service';
import { orElse } from '../../core/helpers/or-else';
import { withLists } from '../../core/helpers/with-lists';
import type { UserType } from '../../core/settings/user-type';
import type { FilterCategoryField, GroupDirectoryFilter } from './group-directory-filter';
import type { GroupDirectoryMember } from './group-directory-member';

/**
 * Goes out with each search. Page numbers count from 1, so page 3 covers members 41 to 60.
 */
export const MEMBERS_PER_PAGE = 20;

export interface GroupDirectoryPage {
  data: GroupDirectoryMember[];
  /** Of everybody who fits the search. */
  totalCount: number;
}

/** What the filter offers. */
export interface GroupDirectoryChoices {
  userTypes: readonly UserType[];
  additionalSettings: GroupFilterSettings;
  categoryFields: readonly FilterCategoryField[];
  displayFilters: { company: boolean; location: boolean };
}

const noSettings: GroupFilterSettings = {
  willingToHelpOffering: [],
  willingToHelpSeeking: [],
  mentoringOffering: [],
  mentoringSeeking: [],
};

/** The people of a group, of the volunteer portal or of an initiative. */
@Service()
export class GroupMembersService {
  private readonly znApiService = inject(ZnApiService);
  private readonly groupsService = inject(GroupsService);
  private readonly root = injectGroupRoot();

  getGroupMembersByFilter(
    filter: GroupDirectoryFilter,
    pageNumber: number,
    groupId: number,
  ): Observable<GroupDirectoryPage | null> {
    // The filter's fields lie at the top level of the body, beside paginationFilter. That one is
    // written last, so a field of the same name in the filter could not replace it. By its type
    // the answer may be null, and callers have to reckon with that.
    return this.znApiService
      .post<GroupDirectoryPage | null>(`${this.root(groupId)}/members/Search`, {
        ...filter,
        paginationFilter: { pageNumber, perPage: MEMBERS_PER_PAGE },
      })
      .pipe(map((page) => withLists(page, 'data')));
  }

  /** What the filter offers for this group. It leaves out what could not be loaded. */
  getFilterChoices(groupId: number): Observable<GroupDirectoryChoices> {
    // forkJoin emits once, when all four requests have completed, and one error would fail the
    // whole. That is why each request has its own fallback before it is joined. For displayFilters
    // a failure and an empty answer both end as null, which then becomes false for company and
    // location.
    return forkJoin({
      userTypes: this.groupsService.getAffiliations().pipe(orElse([])),
      additionalSettings: this.groupsService.getAdditionalSettings().pipe(orElse(noSettings)),
      categoryFields: this.getDirectoryCategoryFields(groupId).pipe(orElse([])),
      displayFilters: this.getDirectoryDisplayFilters(groupId).pipe(
        orElse(null),
        map((filters) => filters ?? { company: false, location: false }),
      ),
    });
  }

  removeUserFromGroup(groupId: number, userId: number): Observable<unknown> {
    // In the spec, a removal answered with false leaves the list and its count as they were.
    return this.znApiService.delete(`${this.root(groupId)}/members/${userId}`, emptyRefuses);
  }

  private getDirectoryCategoryFields(groupId: number): Observable<FilterCategoryField[]> {
    // A null answer becomes an empty list, so that the mapping over the fields cannot throw.
    return this.znApiService
      .get<FilterCategoryField[] | null>(`${this.root(groupId)}/members/filters/category-fields`)
      .pipe(map((fields) => (fields ?? []).map((field) => withLists(field, 'categoryFieldItemTranslations'))));
  }

  private getDirectoryDisplayFilters(groupId: number): Observable<GroupDirectoryChoices['displayFilters'] | null> {
    return this.znApiService.get(`${this.root(groupId)}/members/filters/display`);
  }
}
