import { inject, Service } from '@angular/core';
import { forkJoin, map, type Observable } from 'rxjs';
import { ApiServerType } from '../../core/gateway/api-server-type';
import { emptyRefuses, falseIsAnAnswer, quietly } from '../../core/gateway/request-options';
import { ZnApiService } from '../../core/gateway/zn-api.service';
import { GroupsService } from '../../core/groups/groups.service';
import { withLists } from '../../core/helpers/with-lists';
import { UsersService } from '../../core/member/users.service';
import { HorizontalSettingsService } from '../../core/settings/horizontal-settings.service';
import type { CategoryFilter } from '../../directory/model/category-filter';
import type { FilterInputs } from '../../directory/model/filter-inputs';
import { ZnMentoringMatchMemberTypeEnum } from '../model/match-member-type';
import { MentoringMatchingDirectionTypeEnum } from '../model/matching-direction-type';
import type { MentoringProgramUser } from '../model/participant';
import type { ProgramsPage } from '../programs/mentoring-programs.service';
import {
  type AutoMatch,
  type MatchedPairDetails,
  MentoringAutoMatchProcessType,
  type MentoringMatch,
} from './model/auto-match';
import type { MatchMailTranslations, ZnMentoringProcessTypeEnum } from './model/match-mail';
import type { MatchingPage, MentoringMatchingFilter, MentoringMatchingFilters } from './model/matching-filter';
import type { MatchedUser, MatchingSuggestions, MatchingUser } from './model/matching-user';
import type { StartAnswer } from './model/start-answer';

/** What the filters offer. */
export interface MatchingOptions extends FilterInputs {
  groups: readonly { id: number; name: string }[];
}

/** Whose partners are wanted. */
export interface PartnersQuery {
  /** The seeker. */
  userId: number;
  targetUsersFilter: MentoringMatchingFilter;
  paginationFilter: MatchingPage;
}

/** Finds mentors and mentees of a program who fit, and brings them together. */
@Service()
export class MatchingService {
  private readonly znApiService = inject(ZnApiService);
  private readonly usersService = inject(UsersService);
  private readonly groupsService = inject(GroupsService);
  private readonly horizontalSettingsService = inject(HorizontalSettingsService);

  getOptions(): Observable<MatchingOptions> {
    const languageId = this.usersService.currentUser()?.sharedLanguageId ?? 1;
    return forkJoin({
      groups: this.znApiService.get<MatchingOptions['groups'] | null>('/groups/allowed-list'),
      userTypes: this.horizontalSettingsService.getUserTypes(),
      additionalSettings: this.groupsService.getAdditionalSettings(),
      categoryFields: this.znApiService.get<CategoryFilter[] | null>(`/category-fields/${languageId}`),
    }).pipe(
      map(({ groups, categoryFields, ...options }) => ({
        ...options,
        groups: groups ?? [],
        categoryFields: (categoryFields ?? []).map((field) => withLists(field, 'categoryFieldItemTranslations')),
        displayFilters: { company: true, location: true },
      })),
    );
  }

  /** Adds everybody whom the filter finds, and answers who they are. */
  addUsersToProgram(
    programId: string,
    filter: MentoringMatchingFilter,
  ): Observable<ProgramsPage<MentoringProgramUser>> {
    return this.znApiService
      .post<ProgramsPage<MentoringProgramUser> | null>(`${pathOf(programId)}/participants/search`, {
        ...filter,
        paginationFilter: null,
        directionType: null,
      })
      .pipe(map(pageOrNone));
  }

  /** Bits of `FiltersValidationType`. */
  validateFilters(
    programId: string,
    { mentorFilter, menteeFilter }: MentoringMatchingFilters,
    isAutoMatch: boolean,
  ): Observable<number> {
    const kind = isAutoMatch ? 'auto-match' : 'individual-match';
    return this.znApiService.post(`${pathOf(programId)}/${kind}/validate-filters`, {
      mentorFilter: withPage(mentorFilter),
      menteeFilter: withPage(menteeFilter),
    });
  }

  /** Those for whom partners are looked for. */
  getMatchingUserBoard(programId: string, filter: MentoringMatchingFilter): Observable<ProgramsPage<MatchingUser>> {
    return this.znApiService
      .post<ProgramsPage<MatchingUser> | null>(`${pathOf(programId)}/individual-match/search`, filter)
      .pipe(map(pageOrNone));
  }

  /** Some who fit best. Without any, the back end may answer nothing at all. */
  getTopMatchingSuggestions(programId: string, query: PartnersQuery): Observable<MatchingSuggestions> {
    return this.getSuggestions(`${pathOf(programId)}/individual-match/top`, query);
  }

  getMatchingSuggestionsBoard(programId: string, query: PartnersQuery): Observable<MatchingSuggestions> {
    return this.getSuggestions(`${pathOf(programId)}/individual-match/match`, query);
  }

  /** Also those who do not fit, or have enough partners. */
  getMatchingAllAvailableUsersBoard(
    programId: string,
    query: {
      freeText: string;
      userId: number;
      directionType: MentoringMatchingDirectionTypeEnum;
      paginationFilter: MatchingPage;
    },
  ): Observable<ProgramsPage<MatchedUser>> {
    return this.znApiService
      .post<ProgramsPage<MatchedUser> | null>(`${pathOf(programId)}/individual-match/all-available`, query)
      .pipe(map(pageOrNone));
  }

  getMatchingUser(
    programId: string,
    userId: number,
    direction: MentoringMatchingDirectionTypeEnum,
  ): Observable<MatchingUser> {
    return this.znApiService.get(`${pathOf(programId)}/individual-match/matching-user/${userId}`, {
      params: { directionType: MentoringMatchingDirectionTypeEnum[direction] },
    });
  }

  /** Pairs are there to be looked at, whatever the verdict is. */
  getAutoMatchingBoard(programId: string, filters: MentoringMatchingFilters): Observable<AutoMatch> {
    return this.znApiService.post<AutoMatch>(`${pathOf(programId)}/auto-match/match`, filters).pipe(
      map((match) => {
        const matchedPairs = match.matchedPairs ?? [];
        const verdict = matchedPairs.length
          ? MentoringAutoMatchProcessType.Standard
          : match.mentoringAutoMatchProcessType;
        return { ...match, matchedPairs, mentoringAutoMatchProcessType: verdict };
      }),
    );
  }

  getAutoMatchedPairDetails(
    programId: string,
    pair: MentoringMatch,
    directionType: MentoringMatchingDirectionTypeEnum,
  ): Observable<MatchedPairDetails> {
    return this.znApiService.get(`${pathOf(programId)}/auto-match/pair-details`, {
      params: { ...pair, directionType },
    });
  }

  /** The messages to both sides that whoever matches people begins with. */
  getMessageTranslations(
    programId: string,
    processType: ZnMentoringProcessTypeEnum,
  ): Observable<MatchMailTranslations[] | null> {
    return this.znApiService.get(`${pathOf(programId)}/manage-relationships`, {
      params: { processType, memberType: ZnMentoringMatchMemberTypeEnum.Both },
    });
  }

  /** Tells whether the mails went out. */
  sendMail(
    programId: string,
    body: {
      messageTexts: readonly MatchMailTranslations[];
      mailUserParameters: Record<'mentorRecipients' | 'menteeRecipients', readonly MentoringMatch[]>;
    },
  ): Observable<boolean> {
    return this.znApiService.post(
      `${pathOf(programId)}/manage-relationships/send-suggested-mails`,
      body,
      falseIsAnAnswer,
    );
  }

  startRelationship(
    programId: string,
    body: { messageTexts: readonly MatchMailTranslations[]; mentorshipMatches: readonly MentoringMatch[] },
  ): Observable<StartAnswer> {
    return this.znApiService.post(`${pathOf(programId)}/manage-relationships/start-relationships`, body, emptyRefuses);
  }

  /** The back end finds the pairs itself. It may answer when it has done everything. */
  sendAutoMatchMail(
    programId: string,
    body: {
      matchMemberType: ZnMentoringMatchMemberTypeEnum;
      messageTexts: readonly MatchMailTranslations[];
      mentoringMatchingFilters: MentoringMatchingFilters;
    },
  ): Observable<unknown> {
    return this.postInBackground(programId, 'send-suggested-mails', body);
  }

  /** The same for relationships that begin at once. */
  startAutoMatchRelationship(
    programId: string,
    body: { messageTexts: readonly MatchMailTranslations[]; mentoringMatchingFilters: MentoringMatchingFilters },
  ): Observable<unknown> {
    return this.postInBackground(programId, 'start-relationships', body);
  }

  isActiveAutoMatchProcess(programId: string): Observable<boolean> {
    return this.znApiService.get(`${pathOf(programId)}/auto-match/manage-relationships/is-active`, quietly);
  }

  cancelAutoMatchProcess(programId: string): Observable<unknown> {
    return this.znApiService.put(`${pathOf(programId)}/auto-match/manage-relationships/cancel`, null);
  }

  private getSuggestions(path: string, query: PartnersQuery): Observable<MatchingSuggestions> {
    return this.znApiService
      .post<MatchingSuggestions | null>(path, { ...query, targetUsersFilter: withPage(query.targetUsersFilter) })
      .pipe(
        map((suggestions) =>
          suggestions?.matchingUser?.id
            ? { ...suggestions, matchedUsers: pageOrNone(suggestions.matchedUsers) }
            : { matchingUser: { id: query.userId, firstName: '', lastName: '' }, matchedUsers: pageOrNone(null) },
        ),
      );
  }

  private postInBackground(programId: string, name: string, body: object): Observable<unknown> {
    const path = `${pathOf(programId)}/auto-match/manage-relationships/${name}`;
    return this.znApiService.post(path, body, undefined, ApiServerType.backgroundServerUrl);
  }
}

const pathOf = (programId: string): string => `/mentoring-programs/${programId}`;

/** Some addresses want a page in every filter, also where nobody turns its pages. */
const withPage = (filter: MentoringMatchingFilter): MentoringMatchingFilter => ({
  ...filter,
  paginationFilter: { pageNumber: 1, perPage: 20 },
});

const pageOrNone = <T>(page: ProgramsPage<T> | null): ProgramsPage<T> => ({
  data: page?.data ?? [],
  totalCount: page?.totalCount ?? 0,
});
