import { Component, DestroyRef, inject, signal } from '@angular/core';
import { MatIcon } from '@angular/material/icon';
import { RouterLink } from '@angular/router';
import { Store } from '@ngrx/store';
import { map } from 'rxjs';
import { LanguageService } from '../../../core/translations/language.service';
import { PagedList } from '../../../shared/lists/paged-list';
import { PageHeadComponent } from '../../../shared/page-layout/page-head.component';
import { TranslatePipe } from '../../../shared/pipes/translate.pipe';
import { ScrollTriggerComponent } from '../../../shared/lists/scroll-trigger.component';
import { MentoringRoleEnum } from '../../model/mentoring-role';
import { injectMatchingPlace, injectSearch } from '../matching-place';
import { matchingFeature } from '../matching-state';
import { MatchingActions } from '../matching.actions';
import { MatchingService } from '../matching.service';
import type { MatchingUser } from '../model/matching-user';
import { filtersOf, rolesIn } from '../pieces/roles';
import { MatchSeekerCardComponent } from './match-seeker-card.component';

const PER_PAGE = 20;

/** Everybody who seeks a partner, one after the other. */
@Component({
  selector: 'manual-matching-results',
  imports: [MatchSeekerCardComponent, MatIcon, PageHeadComponent, RouterLink, ScrollTriggerComponent, TranslatePipe],
  templateUrl: './manual-matching-results.component.html',
  host: { class: 'stack' },
})
export class ManualMatchingResultsComponent {
  private readonly store = inject(Store);
  private readonly matchingService = inject(MatchingService);
  /** Whoever comes back finds as many people as before, and the open one in sight. */
  private readonly before = this.store.selectSignal(matchingFeature.selectSeekers)();
  private readonly perPage = PER_PAGE * Math.max(1, Math.ceil(this.before.count / PER_PAGE));

  protected readonly place = injectMatchingPlace();
  protected readonly search = injectSearch();
  protected readonly seekersWord = [
    {
      replace: '#forPartners#',
      with: inject(LanguageService).translate(
        rolesIn(this.search.direction).seekers === MentoringRoleEnum.Mentor ? 'forMentors' : 'forMentees',
      ),
    },
  ];
  protected readonly sides = [
    { labelKey: 'menteesCapital', text: this.search.summaries.mentees },
    { labelKey: 'mentors', text: this.search.summaries.mentors },
  ];
  protected readonly seekers = new PagedList<MatchingUser>({
    query: () => this.search,
    getPage: (pageNumber) =>
      this.matchingService
        .getMatchingUserBoard(this.place.programId, {
          ...filtersOf(this.search).seekers,
          paginationFilter: { pageNumber, perPage: this.perPage },
        })
        .pipe(map(({ data, totalCount }) => ({ items: data, totalCount }))),
    perPage: this.perPage,
    idOf: ({ id }) => id,
  });
  protected readonly openId = signal(this.before.openId);

  constructor() {
    inject(DestroyRef).onDestroy(() => {
      const count = this.seekers.items().length || this.before.count;
      this.store.dispatch(MatchingActions.leaveSeekers({ seekers: { count, openId: this.openId() } }));
    });
  }
}
