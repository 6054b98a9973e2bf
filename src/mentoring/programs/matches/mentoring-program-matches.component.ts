/*
 * Lists the pairs of a program page by page and ends relationships, be it one, the chosen ones or
 * all. The paged list holds the rows, the selection works on those that are current, and the
 * program's numbers come from the store. After an ending, the loaded rows are changed in place and
 * the program is loaded again, whereas new matches reload the list as well. Questions, log entries
 * and the request all hang on whether ids are given: null stands for all relationships.
 */
import { Component, computed, inject, signal } from '@angular/core';
import { MatIcon } from '@angular/material/icon';
import { RouterLink } from '@angular/router';
import { Store } from '@ngrx/store';
import { map } from 'rxjs';
import { failureIsTold } from '../../../core/feedback/failure-is-told';
import { EventLogService } from '../../../core/usage-events/event-log.service';
import { RequestStatus } from '../../../profile/model/request-status';
import type { ApproveDialogData } from '../../../shared/dialogs/ready-made/approve-dialog-data';
import { injectAsk } from '../../../shared/dialogs/ready-made/ask';
import { PagedList } from '../../../shared/lists/paged-list';
import { TranslatePipe } from '../../../shared/pipes/translate.pipe';
import { ScrollTriggerComponent } from '../../../shared/lists/scroll-trigger.component';
import { SearchComponent } from '../../../shared/lists/search.component';
import { BulkActionsComponent } from '../../../shared/tables/bulk-actions.component';
import { ChoosePageComponent } from '../../../shared/tables/choose-page.component';
import { Selection } from '../../../shared/tables/selection';
import type { MentoringProgramMatch } from '../../model/program-match';
import { RunningMatchComponent } from '../../matching/running/running-match.component';
import { MentoringProgramsService } from '../mentoring-programs.service';
import { injectProgramId, injectProgramsPlace } from '../programs-place';
import { mentoringProgramsFeature } from '../programs-state';
import { MentoringProgramsActions } from '../programs.actions';
import { MentoringProgramMatchesCardComponent } from './mentoring-program-matches-card.component';

/**
 * Goes both to the list and into the request; the two have to agree on how long a page is.
 */
const PER_PAGE = 20;

const questions: Record<'one' | 'several' | 'all', ApproveDialogData> = {
  one: {
    dialogTitleKey: 'mentorPrograms_SureEndRelationship',
    dialogContentKey: 'MentorPrograms_NotAbleRecoverRelationship',
    approveButtonTextKey: 'mentorPrograms_EndRelationshipAllCapitals',
  },
  several: {
    dialogTitleKey: 'mentorPrograms_SureEndSelectedRelationships',
    dialogContentKey: 'mentorPrograms_NotAbleRecoverSelectedRelationships',
    approveButtonTextKey: 'mentorPrograms_EndSelectedAllCapitals',
  },
  all: {
    dialogTitleKey: 'mentorPrograms_SureEndAllRelationships',
    dialogContentKey: 'mentorPrograms_NotAbleRecoverAllRelationships',
    approveButtonTextKey: 'mentorPrograms_EndAllRelationshipsAllCapitals',
  },
};

/**
 * Used for choosing as well as for marking the ended ones, so both go by the same rule.
 */
const isCurrent = ({ mentoringRelationshipStatus }: MentoringProgramMatch): boolean =>
  mentoringRelationshipStatus === RequestStatus.Current;

/** The pairs of a program, those that came to their end included. */
@Component({
  selector: 'mentoring-program-matches',
  imports: [
    BulkActionsComponent,
    ChoosePageComponent,
    MatIcon,
    MentoringProgramMatchesCardComponent,
    RouterLink,
    RunningMatchComponent,
    ScrollTriggerComponent,
    SearchComponent,
    TranslatePipe,
  ],
  templateUrl: './mentoring-program-matches.component.html',
  styleUrls: ['./pair.scss', '../toolbar.scss'],
})
export class MentoringProgramMatchesComponent {
  private readonly store = inject(Store);
  private readonly programsService = inject(MentoringProgramsService);
  private readonly eventLogService = inject(EventLogService);
  private readonly ask = injectAsk();
  private readonly place = injectProgramsPlace();
  protected readonly programId = injectProgramId();
  private readonly program = this.store.selectSignal(mentoringProgramsFeature.selectProgramForView);

  protected readonly text = signal('');
  protected readonly matches = new PagedList({
    // Trimmed, so ' anna ' is searched for as 'anna'.
    query: () => this.text().trim(),
    perPage: PER_PAGE,
    idOf: ({ mentoringRelationshipId }: MentoringProgramMatch) => mentoringRelationshipId,
    // The back end calls the rows data and the list calls them items, so the page is renamed on
    // its way.
    getPage: (pageNumber, searchText) =>
      this.programsService
        .getMatches(this.programId, { pageNumber, perPage: PER_PAGE, searchText })
        .pipe(map(({ data, totalCount }) => ({ items: data, totalCount }))),
  });
  protected readonly selection = new Selection({
    // Pairs that are pending, declined, canceled or past can't be chosen. A row that showEnd turns
    // into a past one drops out here by itself.
    rows: () => this.matches.items().filter(isCurrent),
    idOf: ({ mentoringRelationshipId }: MentoringProgramMatch) => mentoringRelationshipId,
    query: this.text,
  });
  /**
   * Holds one id at most, so opening a pair closes the one that was open.
   */
  protected readonly openedId = signal<number | null>(null);
  protected readonly address = computed(() => `${this.place().board}/${this.programId}`);
  /** Nobody can be matched in a program without people. */
  protected readonly hasParticipants = computed(() => {
    // Before the program has loaded both counts are undefined, which isn't 0, so people are taken
    // to be there. The answer is false just when both are 0: no mentors but 3 mentees still gives
    // true.
    const { mentorsCount, menteesCount } = this.program()?.programAggregations.mentoringAggregations ?? {};
    return mentorsCount !== 0 || menteesCount !== 0;
  });

  protected toggle({ mentoringRelationshipId: id }: MentoringProgramMatch): void {
    this.openedId.update((openedId) => (openedId === id ? null : id));
  }

  /**
   * A new pair may belong anywhere in the list, so it is fetched afresh rather than patched, and
   * the program's counts with it.
   */
  protected showNewMatches(): void {
    this.matches.reload();
    this.loadProgram();
  }

  protected logAdding(what: 'matches' | 'users'): void {
    this.log(`program_add_${what}_begin`, { programId: this.programId });
  }

  /** All of them without ids, whatever is searched for. */
  protected async end(ids: readonly number[] | null): Promise<void> {
    const kind = ids ? 'specific' : 'all';
    const { programId } = this;
    this.log(`program_end_${kind}_relationships_begin`, programId);
    // One id, as in [7], asks about a single relationship, [7, 9] about the selected ones, and
    // null about all of them.
    const question = questions[ids ? (ids.length === 1 ? 'one' : 'several') : 'all'];
    if (await this.ask({ ...question, isWarning: true })) {
      // With null the spread adds nothing, so the entry then has no list of ended matches.
      this.log(`program_end_${kind}_relationships_end`, { programId, ...(ids && { endedMatchesIds: ids }) });
      this.programsService.endRelationships(programId, ids).subscribe({
        // Waits for the answer, so rows keep their status when the request fails.
        next: () => this.showEnd(ids),
        error: failureIsTold,
      });
    }
  }

  /**
   * Marks the ended pairs without reloading, which keeps the pages loaded so far.
   */
  private showEnd(ids: readonly number[] | null): void {
    // The end is the time of this browser, in UTC, and stands in the list until the rows are
    // fetched again.
    const ended = { mentoringRelationshipStatus: RequestStatus.Past, endDate: new Date().toISOString() };
    this.matches
      .items()
      .filter((match) => isCurrent(match) && (ids?.includes(match.mentoringRelationshipId) ?? true))
      .forEach((match) => this.matches.replace({ ...match, ...ended }));
    // The chosen ids belong to pairs that are no longer current, so they mustn't stay for the next
    // ending.
    this.selection.clear();
    this.loadProgram();
  }

  /** Its numbers stand above the tabs. */
  private loadProgram(): void {
    this.store.dispatch(MentoringProgramsActions.loadProgramForView({ programId: this.programId }));
  }

  private log(event: string, target: string | object): void {
    this.eventLogService.log(this.place().channel, event, { target });
  }
}
