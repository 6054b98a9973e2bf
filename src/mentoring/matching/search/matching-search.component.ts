/*
 * Collects the two sides, the direction and the flow, and turns them into a search that the
 * following pages work from. The choices live in the store, so the cards and this component share
 * them. Pressing the button runs a chain: the cards are checked, people picked on both sides are
 * validated by the server, and an automatic match also fetches its pairs. Each step can end the
 * chain quietly, and only a search that gets through is put into the store before the navigation.
 * A single flag tells whether a request is running.
 */
import { Component, computed, DestroyRef, inject, signal, viewChildren } from '@angular/core';
import { rxResource, takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { MatDialog } from '@angular/material/dialog';
import { MatIcon } from '@angular/material/icon';
import { Router, RouterLink } from '@angular/router';
import { Store } from '@ngrx/store';
import { defer, filter, finalize, map, type Observable, of, switchMap } from 'rxjs';
import { failureIsTold } from '../../../core/feedback/failure-is-told';
import { injectHasGoneOn } from '../../../core/navigation/has-gone-on';
import { LanguageService } from '../../../core/translations/language.service';
import { injectAsk } from '../../../shared/dialogs/ready-made/ask';
import { SendingDirective } from '../../../shared/form-field/sending.directive';
import { PageHeadComponent } from '../../../shared/page-layout/page-head.component';
import { TranslatePipe } from '../../../shared/pipes/translate.pipe';
import { LoadFailureComponent } from '../../../shared/widgets/load-failure.component';
import { MentoringMatchingDirectionTypeEnum } from '../../model/matching-direction-type';
import { injectMatchingPlace } from '../matching-place';
import { matchingFeature } from '../matching-state';
import { MatchingActions } from '../matching.actions';
import { type MatchingOptions, MatchingService } from '../matching.service';
import { MentoringAutoMatchProcessType } from '../model/auto-match';
import { type MatchingChoices, MatchingFlowTypeEnum, type MatchingSearch } from '../model/matching-search';
import { type MatchingSide, MentoringFilterTypeEnum } from '../model/matching-side';
import { type ChoiceCard, ChoiceCardsComponent } from '../pieces/choice-cards.component';
import { hasConflict } from './conflicts';
import { MentoringSearchDataCardComponent } from './mentoring-search-data-card.component';
import { type PermissionConflict, PermissionConflictDialogComponent } from './permission-conflict-dialog.component';
import { injectSearchLog } from './search-log';
import { filterSummary, sideFilter } from './side-filter';

/** Where matching begins: who is to be brought together, and who chooses the pairs. */
@Component({
  selector: 'matching-search',
  imports: [
    ChoiceCardsComponent,
    LoadFailureComponent,
    MatIcon,
    MentoringSearchDataCardComponent,
    PageHeadComponent,
    RouterLink,
    SendingDirective,
    TranslatePipe,
  ],
  templateUrl: './matching-search.component.html',
  host: { class: 'stack' },
})
export class MatchingSearchComponent {
  private readonly store = inject(Store);
  private readonly router = inject(Router);
  private readonly hasGoneOn = injectHasGoneOn();
  private readonly dialog = inject(MatDialog);
  private readonly destroyRef = inject(DestroyRef);
  private readonly languageService = inject(LanguageService);
  private readonly matchingService = inject(MatchingService);
  private readonly ask = injectAsk();
  private readonly log = injectSearchLog();
  private readonly cards = viewChildren(MentoringSearchDataCardComponent);

  protected readonly place = injectMatchingPlace();
  protected readonly choices = this.store.selectSignal(matchingFeature.selectChoices);
  protected readonly options = rxResource({ stream: () => this.matchingService.getOptions() });
  protected readonly isWaiting = signal(false);
  /**
   * One card that still waits for an answer is enough to hold up the whole search.
   */
  protected readonly isHeld = computed(() => this.cards().some((card) => card.isHeld()));

  protected readonly directions: readonly ChoiceCard<MentoringMatchingDirectionTypeEnum>[] = [
    {
      value: MentoringMatchingDirectionTypeEnum.SuggestedMentorsForMentees,
      titleKey: 'mentorsForMentees',
      textKey: 'mentorsForMenteesDescription',
      icon: 'co_present',
      id: 'suggested-mentors',
    },
    {
      value: MentoringMatchingDirectionTypeEnum.SuggestedMenteesForMentors,
      titleKey: 'menteesForMentors',
      textKey: 'menteesForMentorsDescription',
      icon: 'school',
      id: 'suggested-mentees',
    },
  ];
  protected readonly flows: readonly ChoiceCard<MatchingFlowTypeEnum>[] = [
    {
      value: MatchingFlowTypeEnum.AutoMatch,
      titleKey: 'mentorPrograms_AutoMatch',
      textKey: 'mentorPrograms_AutoMatchFlowDescription',
      icon: 'auto_awesome',
      id: 'auto-match',
    },
    {
      value: MatchingFlowTypeEnum.ManualMatch,
      titleKey: 'mentorPrograms_ManualMatch',
      textKey: 'mentorPrograms_ManualMatchFlowDescription',
      icon: 'list',
      id: 'manual-match',
    },
  ];

  protected change(choices: Partial<MatchingChoices>): void {
    // Only the keys that are part of this change are noted, so changing the direction does not
    // count as a choice of mentors.
    Object.keys(choices).forEach((choice) => this.log.noteChoice(choice));
    this.store.dispatch(MatchingActions.changeChoices({ choices }));
  }

  protected showMatches(options: MatchingOptions): void {
    // Keeps a second press from starting another chain while a request is running.
    if (this.isWaiting()) {
      return;
    }
    const search = this.searchFor(options);
    // Comes before the checks, so an attempt that they turn down is logged as well.
    this.log.submit(search);
    // Stops at the first card that fails. The second card is not checked until the first is in
    // order, so the two do not compete for the focus.
    if (!this.cards().every((card) => card.check())) {
      return;
    }
    const { mentors, mentees } = this.choices();
    // One side without people is enough to stop, because pairs need both.
    if ([mentors, mentees].some(isNobody)) {
      void this.ask({
        dialogContentKey: 'mentoring_YouHaveNotSelectedAnySpecificUsers',
        approveButtonTextKey: 'confirm',
        cancelable: false,
      });
      return;
    }
    // A refusal is filtered out and the chain ends without a message or a navigation. A manual
    // match goes on with the search as it is; an automatic one has its pairs fetched, and a null
    // from there ends the chain in the same way. Failures from any step arrive at the single error
    // handler.
    this.mayGoOn(search)
      .pipe(
        filter(Boolean),
        switchMap(() => (search.flow === MatchingFlowTypeEnum.ManualMatch ? of(search) : this.findPairs(search))),
        filter((found) => found !== null),
        takeUntilDestroyed(this.destroyRef),
      )
      .subscribe({ next: (found) => this.show(found), error: failureIsTold });
  }

  private searchFor(options: MatchingOptions): MatchingSearch {
    const { direction, flow, mentors, mentees } = this.choices();
    // People picked by hand are summed up with one fixed text and not by name; the other kinds get
    // a summary of their filter.
    const summaryOf = (side: MatchingSide, audience: 'mentors' | 'mentees'): string =>
      side.kind === MentoringFilterTypeEnum.User
        ? this.languageService.translate('specificUsers')
        : filterSummary(side, audience, options, (key) => this.languageService.translate(key));
    // The automatic match stays null here and is filled in by findPairs, so a manual search keeps
    // the null to the end.
    return {
      direction,
      flow,
      filters: {
        mentorFilter: sideFilter(mentors, 'mentors', options, direction),
        menteeFilter: sideFilter(mentees, 'mentees', options, direction),
      },
      summaries: { mentors: summaryOf(mentors, 'mentors'), mentees: summaryOf(mentees, 'mentees') },
      autoMatch: null,
    };
  }

  /** People who were picked on both sides may not fit at all. */
  private mayGoOn({ filters, flow }: MatchingSearch): Observable<boolean> {
    const picked = [filters.mentorFilter.userIds, filters.menteeFilter.userIds];
    // Validation is needed only when both lists have entries. With mentors [7] and mentees [] the
    // answer is true at once, without a request.
    if (picked.some((ids) => !ids.length)) {
      return of(true);
    }
    const isAutoMatch = flow === MatchingFlowTypeEnum.AutoMatch;
    // Findings of 0, or ones that include None, let the search go on without a question. Otherwise
    // the dialog decides. Picked lists [7] and [9] count as a single pair, while [7, 8] and [9] do
    // not.
    return this.wait(this.matchingService.validateFilters(this.place.programId, filters, isAutoMatch)).pipe(
      switchMap((findings) =>
        hasConflict(findings)
          ? this.askAbout({ findings, isSinglePair: picked.every((ids) => ids.length === 1) })
          : of(true),
      ),
    );
  }

  private askAbout(data: PermissionConflict): Observable<boolean> {
    // The dialog closes with true or with nothing, for example after Escape, and Boolean turns the
    // latter into a plain false.
    return this.dialog
      .open<PermissionConflictDialogComponent, PermissionConflict, true>(PermissionConflictDialogComponent, {
        data,
        width: '448px',
      })
      .afterClosed()
      .pipe(map(Boolean));
  }

  /** Nothing where there are too many people, and the member would rather choose fewer. */
  private findPairs(search: MatchingSearch): Observable<MatchingSearch | null> {
    return this.wait(this.matchingService.getAutoMatchingBoard(this.place.programId, search.filters)).pipe(
      switchMap(async (autoMatch) => {
        const { mentoringAutoMatchProcessType: processType, usersLimit } = autoMatch;
        this.log.autoMatch(search, processType);
        // The standard case passes without a dialog, since the second half is evaluated only for
        // the other types. The question stands outside the wait, which covers just the request.
        return processType === MentoringAutoMatchProcessType.Standard || (await this.mayBeMany(processType, usersLimit))
          ? { ...search, autoMatch }
          : null;
      }),
    );
  }

  private async mayBeMany(processType: MentoringAutoMatchProcessType, usersLimit: number | null): Promise<boolean> {
    // Only a high number of users leaves a real choice. For any other type that gets here the
    // dialog merely informs, and its approve button leads back to the filters.
    const canGoOn = processType === MentoringAutoMatchProcessType.HighUsersCount;
    const text = this.languageService.translate(
      canGoOn ? 'autoMatch_ExceedHighUsersCount' : 'autoMatch_ExceedUsersLimit',
    );
    // The text is translated beforehand because the limit has to be put in by hand: a limit of 500
    // takes the place of the placeholder, and null leaves an empty gap.
    const isApproved = await this.ask({
      dialogContent: text.replace('#usersLimit', () => String(usersLimit ?? '')),
      approveButtonTextKey: canGoOn ? 'autoMatch_ContinueAnywayUpperCase' : 'autoMatch_BackToFiltersUpperCase',
      cancelButtonTextKey: 'autoMatch_BackToFiltersUpperCase',
      cancelable: canGoOn,
    });
    // Approving the message about an exceeded limit still gives false, as the button there means
    // going back.
    return canGoOn && Boolean(isApproved);
  }

  /** Many people are matched in the background: then there are no pairs to look at. */
  private show(search: MatchingSearch): void {
    // Put into the store before the navigation, so that the next page finds the search when it
    // opens.
    this.store.dispatch(MatchingActions.startSearch({ search }));
    // A manual search has no automatic match, so the comparison is false and the way leads to the
    // results.
    const isInBackground =
      search.autoMatch?.mentoringAutoMatchProcessType === MentoringAutoMatchProcessType.HighUsersCount;
    if (isInBackground) {
      // The page for confirming works from a chosen match, so one without pairs is stored. It also
      // remembers this page's path as the place where it was chosen.
      const match = { pairs: [], people: null, chosenAt: this.place.search };
      this.store.dispatch(MatchingActions.chooseMatch({ match }));
    }
    void this.router.navigateByUrl(`${this.place.search}/${isInBackground ? 'confirm' : 'results'}`);
  }

  /** Whoever is on the way to another page by then hears nothing more. */
  private wait<T>(answer$: Observable<T>): Observable<T> {
    // The flag is raised on subscription, not when the Observable is put together, so a step that
    // is never reached does not block the button. A dropped answer emits nothing, and the later
    // steps do not run. The flag is lowered on completion, on failure and on unsubscribing.
    return defer(() => {
      this.isWaiting.set(true);
      return answer$.pipe(
        filter(() => !this.hasGoneOn()),
        finalize(() => this.isWaiting.set(false)),
      );
    });
  }
}

/**
 * An empty list matters only when certain people were asked for; with all people or a filter it is
 * normal.
 */
const isNobody = ({ kind, users }: MatchingSide): boolean => kind === MentoringFilterTypeEnum.User && !users.length;
