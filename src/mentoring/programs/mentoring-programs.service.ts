/*
 * Sends the requests about programs, their participants and their pairs, and evens out the
 * answers. Requests for programs themselves go through base, which picks the administrators' or
 * the members' path by the address of the page; participants and matches have one path for both.
 * Lists pass through getPage and read programs through withOwners, so callers needn't check for a
 * missing page or missing owners.
 */
import { inject, Service } from '@angular/core';
import { Router } from '@angular/router';
import { EMPTY, map, type Observable } from 'rxjs';
import { emptyRefuses } from '../../core/gateway/request-options';
import { ZnApiService } from '../../core/gateway/zn-api.service';
import { isAdminAddress } from '../../core/navigation/page-address';
import type { MentoringProgramUser } from '../model/participant';
import type { MentoringProgramMatch } from '../model/program-match';
import type { ProgramForEdit, ProgramForSave, ProgramForView } from '../model/program';

/** A page of a list, as the back end answers it. */
export interface ProgramsPage<T> {
  data: T[];
  totalCount: number;
}

export interface ProgramsPageQuery {
  pageNumber: number;
  perPage: number;
  searchText?: string;
}

/** Mentoring programs with their participants and relationships. */
@Service()
export class MentoringProgramsService {
  private readonly znApiService = inject(ZnApiService);
  private readonly router = inject(Router);

  getMentoringProgramsBoard(query: ProgramsPageQuery): Observable<ProgramsPage<ProgramForView>> {
    // Two steps of repair: getPage replaces a missing page or list, then withOwners gives each
    // program a list of owners, if only an empty one.
    return this.getPage<ProgramForView>(`${this.base}/board`, query).pipe(
      map(({ data, totalCount }) => ({ data: data.map(withOwners), totalCount })),
    );
  }

  getMentoringProgramForView(programId: string): Observable<ProgramForView> {
    return this.znApiService.get<ProgramForView>(`${this.base}/${programId}`).pipe(map(withOwners));
  }

  getMentoringProgramForEdit(programId: string): Observable<ProgramForEdit> {
    return this.znApiService.get<ProgramForEdit>(`${this.base}/${programId}/for-edit`).pipe(map(withOwners));
  }

  createProgram(program: ProgramForSave): Observable<ProgramForView> {
    return this.znApiService.post(this.base, program, emptyRefuses);
  }

  updateProgram(program: ProgramForSave): Observable<ProgramForView> {
    return this.znApiService.put(this.base, program, emptyRefuses);
  }

  deleteProgram(programId: string): Observable<unknown> {
    return this.znApiService.delete(`${this.base}/${programId}`);
  }

  getUsers(programId: string, query: ProgramsPageQuery): Observable<ProgramsPage<MentoringProgramUser>> {
    return this.getPage(`/mentoring-programs/${programId}/participants`, query);
  }

  /** Everybody without ids. */
  deleteUsersFromProgram(programId: string, userIds: readonly number[] | null): Observable<unknown> {
    const path = `/mentoring-programs/${programId}/participants`;
    // Null removes everybody, by DELETE. An empty array is truthy and is posted as an empty list,
    // so it doesn't fall into that branch; a check of its length here would turn "nobody" into
    // "everybody".
    return userIds ? this.znApiService.post(path, userIds, emptyRefuses) : this.znApiService.delete(path, emptyRefuses);
  }

  getMatches(programId: string, query: ProgramsPageQuery): Observable<ProgramsPage<MentoringProgramMatch>> {
    return this.getPage(`/mentoring-programs/${programId}/matches`, query);
  }

  /** All of them without ids. */
  endRelationships(programId: string, relationshipIds: readonly number[] | null): Observable<unknown> {
    const path = `/mentoring-programs/${programId}/manage-relationships`;
    // Tests for null and not for emptiness, since an empty list must not end all relationships.
    if (!relationshipIds) {
      return this.znApiService.patch(`${path}/end-all-relationships`, null, emptyRefuses);
    }
    const [first, ...others] = relationshipIds;
    // An empty list sends no request. EMPTY completes without a value, so a subscriber's next
    // isn't called.
    if (first === undefined) {
      return EMPTY;
    }
    // A single id goes into the address and several go into the body: [7] calls
    // end-relationship/7, and [7, 9] calls end-relationships with both.
    return others.length
      ? this.znApiService.patch(`${path}/end-relationships`, relationshipIds, emptyRefuses)
      : this.znApiService.patch(`${path}/end-relationship/${first}`, null, emptyRefuses);
  }

  /** Administrators reach every program, members those that they run. */
  private get base(): string {
    // During a navigation router.url is still the page being left, so a request made on the way to
    // an administrators' page would get the members' path. The address being navigated to
    // therefore comes first. As a getter, this is worked out for each request.
    const address = this.router.currentNavigation()?.extractedUrl.toString() ?? this.router.url;
    return isAdminAddress(address) ? '/admin/mentoring-programs' : '/mentoring-programs';
  }

  private getPage<T>(path: string, query: ProgramsPageQuery): Observable<ProgramsPage<T>> {
    // An answer of null becomes an empty page with a total of 0, and a page lacking one of the two
    // gets just that one filled in.
    return this.znApiService
      .get<ProgramsPage<T> | null>(path, { params: { ...query } })
      .pipe(map((page) => ({ data: page?.data ?? [], totalCount: page?.totalCount ?? 0 })));
  }
}

/** Completes a program as the back end sends it: nobody may run it. */
const withOwners = <T extends ProgramForView | ProgramForEdit>(program: T): T => ({
  ...program,
  ownerUsersBase: program.ownerUsersBase ?? [],
});
