/*
 * Shows possible partners for the seeker in the address, from one of two paged lists: the
 * suggestions, or a free-text search among everyone available. The search text is kept in the
 * store together with the seeker it was typed for, and decides with the emptiness of the
 * suggestions which list is on view. Typing dispatches an action, the store changes, and the
 * computed values swap the list. Choosing a person hands the loaded seeker and that partner on
 * together.
 */
import { Component, computed, inject, linkedSignal } from '@angular/core';
import { rxResource, toSignal } from '@angular/core/rxjs-interop';
import { MatIcon } from '@angular/material/icon';
import { ActivatedRoute, RouterLink } from '@angular/router';
import { Store } from '@ngrx/store';
import { map } from 'rxjs';
import { fullName } from '../../../core/member/full-name';
import { LanguageService } from '../../../core/translations/language.service';
import { PagedList } from '../../../shared/lists/paged-list';
import { PageHeadComponent } from '../../../shared/page-layout/page-head.component';
import { TranslatePipe } from '../../../shared/pipes/translate.pipe';
import { ScrollTriggerComponent } from '../../../shared/lists/scroll-trigger.component';
import { SearchComponent } from '../../../shared/lists/search.component';
import { askBeforeLeaving } from '../../../shared/unsaved-changes/protect-changes';
import { AwaitedComponent } from '../../../shared/widgets/awaited.component';
import { MentoringRoleEnum } from '../../model/mentoring-role';
import { leaveMatchingQuestion, leavesMatching } from '../matching-guards';
import { injectMatchingPlace, injectSearch } from '../matching-place';
import { matchingFeature } from '../matching-state';
import { MatchingActions } from '../matching.actions';
import { MatchingService } from '../matching.service';
import type { MatchedUser } from '../model/matching-user';
import { MatchedPersonComponent } from '../pieces/matched-person.component';
import { MatchingUserDetailsComponent } from '../pieces/matching-user-details.component';
import { filtersOf, rolesIn, wordsFor } from '../pieces/roles';
import { injectChoosePartner } from '../results/choose-partner';
import { MatchedUserCardComponent } from './matched-user-card.component';

/**
 * Goes both into each request and into the paged list, so the two count pages of the same size.
 */
const PER_PAGE = 20;

const idOf = ({ id }: MatchedUser): number => id;

/** Everybody who fits one seeker, or a search among all who could be a partner. */
@Component({
  selector: 'all-matching-suggestions',
  imports: [
    AwaitedComponent,
    MatchedPersonComponent,
    MatchedUserCardComponent,
    MatchingUserDetailsComponent,
    MatIcon,
    PageHeadComponent,
    RouterLink,
    ScrollTriggerComponent,
    SearchComponent,
    TranslatePipe,
  ],
  templateUrl: './all-matching-suggestions.component.html',
  host: { class: 'stack' },
})
export class AllMatchingSuggestionsComponent {
  private readonly store = inject(Store);
  private readonly matchingService = inject(MatchingService);
  private readonly languageService = inject(LanguageService);
  private readonly choosePartner = injectChoosePartner();
  private readonly search = injectSearch();
  /**
   * The route has its parameters ready at once, so the signal never starts undefined. Being a
   * signal, it also follows a change of seeker while the component stays in place.
   */
  private readonly parameters = toSignal(inject(ActivatedRoute).paramMap, { requireSync: true });
  private readonly seekerId = computed(() => Number(this.parameters().get('seekerId')));
  /** It outlives the page, for whoever comes back from the confirmation. */
  private readonly partnerSearch = this.store.selectSignal(matchingFeature.selectPartnerSearch);

  protected readonly place = injectMatchingPlace();
  /**
   * Worked out once when the component is built, from the direction the search has then.
   */
  protected readonly roles = rolesIn(this.search.direction);
  /**
   * Loads again whenever the seeker id changes. Until a value is there, the name below is made
   * from null and choosing does nothing.
   */
  protected readonly seeker = rxResource({
    params: () => this.seekerId(),
    stream: ({ params }) => this.matchingService.getMatchingUser(this.place.programId, params, this.search.direction),
  });
  protected readonly suggestions = new PagedList<MatchedUser, number>({
    query: () => this.seekerId(),
    getPage: (pageNumber, userId) =>
      this.matchingService
        .getMatchingSuggestionsBoard(this.place.programId, {
          userId,
          targetUsersFilter: filtersOf(this.search).partners,
          paginationFilter: { pageNumber, perPage: PER_PAGE },
        })
        .pipe(map(({ matchedUsers: { data, totalCount } }) => ({ items: data, totalCount }))),
    perPage: PER_PAGE,
    idOf,
  });
  /**
   * Null means no search for this seeker; an empty string means the search is open but nothing is
   * typed.
   */
  protected readonly text = computed(() => {
    const search = this.partnerSearch();
    // A text kept for another seeker does not count: one stored for seeker 7 gives null on the
    // page of seeker 9.
    return search?.seekerId === this.seekerId() ? search.text : null;
  });
  /** Where nobody is suggested, there is nothing but the search. */
  protected readonly isFullSearch = computed(() => this.text() !== null || this.suggestions.isEmpty());
  protected readonly found = new PagedList<MatchedUser, string>({
    // An empty text becomes undefined, so there is no query to run, although the page already
    // counts as a full search.
    query: () => this.text() || undefined,
    // The seeker and the direction go along with the text, because the people available depend on
    // who is to be matched and which way.
    getPage: (pageNumber, freeText) =>
      this.matchingService
        .getMatchingAllAvailableUsersBoard(this.place.programId, {
          freeText,
          userId: this.seekerId(),
          directionType: this.search.direction,
          paginationFilter: { pageNumber, perPage: PER_PAGE },
        })
        .pipe(map(({ data, totalCount }) => ({ items: data, totalCount }))),
    perPage: PER_PAGE,
    idOf,
  });
  /**
   * Returns the list object itself, so further pages loaded into it do not change this value.
   */
  protected readonly list = computed(() => (this.isFullSearch() ? this.found : this.suggestions));
  /**
   * Null when nobody is open. Swapping the lists closes whoever was open, while loading more of
   * the same list leaves them open.
   */
  protected readonly openId = linkedSignal<unknown, number | null>({ source: this.list, computation: () => null });
  protected readonly headingKey =
    this.roles.partners === MentoringRoleEnum.Mentor ? 'suggestedMentorsFor' : 'suggestedMenteesFor';
  protected readonly name = computed(() => fullName(this.seeker.hasValue() ? this.seeker.value() : null));
  /**
   * The number is that of the suggestions, even while the search results are on view.
   */
  protected readonly words = computed(() => [
    ...wordsFor(this.roles.partners, this.languageService),
    { replace: '#number#', with: this.suggestions.totalCount() },
  ]);

  constructor() {
    askBeforeLeaving(leavesMatching, leaveMatchingQuestion);
  }

  /** Nothing leads back to the suggestions. */
  protected searchAll(text: string | null): void {
    // Only null clears the search. An empty text is kept with its seeker, which holds the full
    // search open after the field is emptied.
    const partnerSearch = text === null ? null : { seekerId: this.seekerId(), text };
    this.store.dispatch(MatchingActions.searchPartners({ partnerSearch }));
  }

  protected choose(partner: MatchedUser): void {
    // The list can arrive before the seeker does; a click in that time is ignored rather than
    // passed on with half a pair.
    if (this.seeker.hasValue()) {
      this.choosePartner(this.seeker.value(), partner);
    }
  }
}
