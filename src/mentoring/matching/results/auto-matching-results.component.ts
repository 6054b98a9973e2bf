import { Component, computed, DestroyRef, inject, signal } from '@angular/core';
import { MatIcon } from '@angular/material/icon';
import { Router, RouterLink } from '@angular/router';
import { Store } from '@ngrx/store';
import { PageHeadComponent } from '../../../shared/page-layout/page-head.component';
import { TranslatePipe } from '../../../shared/pipes/translate.pipe';
import { PaginatorGoToComponent } from '../../../shared/lists/paginator-go-to.component';
import { Selection } from '../../../shared/tables/selection';
import { injectMatchingPlace, injectProgramLog } from '../matching-place';
import { matchingFeature } from '../matching-state';
import { MatchingActions } from '../matching.actions';
import type { AutoMatchedPair } from '../model/auto-match';
import { AutoMatchCardComponent } from './auto-match-card.component';

const PAGE_SIZE = 20;

/** The pairs that the back end proposes. All of them are chosen until somebody takes some out. */
@Component({
  selector: 'auto-matching-results',
  imports: [AutoMatchCardComponent, MatIcon, PageHeadComponent, PaginatorGoToComponent, RouterLink, TranslatePipe],
  templateUrl: './auto-matching-results.component.html',
  styleUrl: './pair.scss',
  host: { class: 'stack' },
})
export class AutoMatchingResultsComponent {
  private readonly store = inject(Store);
  private readonly router = inject(Router);
  private readonly log = injectProgramLog();

  protected readonly place = injectMatchingPlace();
  protected readonly pageSize = PAGE_SIZE;
  private readonly search = this.store.selectSignal(matchingFeature.selectSearch);
  /** Without those whose match has come through since it was left. */
  protected readonly pairs = computed(() => this.search()?.autoMatch?.matchedPairs ?? []);
  protected readonly idOf = idOf;
  protected readonly selection = new Selection<AutoMatchedPair, string>({ rows: this.pairs, found: this.pairs, idOf });
  protected readonly pageIndex = signal(0);
  protected readonly page = computed(() => {
    const start = this.pageIndex() * PAGE_SIZE;
    return this.pairs().slice(start, start + PAGE_SIZE);
  });

  constructor() {
    // Whoever comes back finds the choice as it was.
    const takenOut = this.store.selectSignal(matchingFeature.selectTakenOut)();
    this.selection.tick(
      this.pairs()
        .map(idOf)
        .filter((id) => !takenOut.includes(id)),
    );
    inject(DestroyRef).onDestroy(() => {
      const left = this.pairs().filter((pair) => !this.selection.has(pair));
      this.store.dispatch(MatchingActions.leavePairs({ takenOut: left.map(idOf) }));
    });
  }

  protected confirm(): void {
    const pairs = this.pairs()
      .filter((pair) => this.selection.has(pair))
      .map(({ mentor, mentee }) => ({ mentorId: mentor.id, menteeId: mentee.id }));
    this.log('mentoring_auto_match_match_btn', { selectedMatches: pairs.length, matches: this.pairs().length });
    const chosenAt = `${this.place.search}/results`;
    this.store.dispatch(MatchingActions.chooseMatch({ match: { pairs, people: null, chosenAt } }));
    void this.router.navigateByUrl(`${this.place.search}/confirm`);
  }
}

const idOf = ({ mentor, mentee }: AutoMatchedPair): string => `${mentor.id} ${mentee.id}`;
