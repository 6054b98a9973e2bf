/*
 * Lists the participants of a program page by page, narrows them by a text, and removes the chosen
 * ones or everybody. The text drives the paged list, the list's items are the rows of the
 * selection, and an effect takes out of the selection those whom a new search has not brought. A
 * removal passes the question, then the service, then `forget`, which brings the list, the
 * selection and the program in the store into line with the server.
 */
import { Component, computed, effect, inject, signal, untracked } from '@angular/core';
import { MatIcon } from '@angular/material/icon';
import { RouterLink } from '@angular/router';
import { Store } from '@ngrx/store';
import { map } from 'rxjs';
import { failureIsTold } from '../../../core/feedback/failure-is-told';
import { fullName } from '../../../core/member/full-name';
import { LanguageService } from '../../../core/translations/language.service';
import { EventLogService } from '../../../core/usage-events/event-log.service';
import type { ApproveDialogData } from '../../../shared/dialogs/ready-made/approve-dialog-data';
import { injectAsk } from '../../../shared/dialogs/ready-made/ask';
import { PagedList } from '../../../shared/lists/paged-list';
import { TranslatePipe } from '../../../shared/pipes/translate.pipe';
import { ScrollTriggerComponent } from '../../../shared/lists/scroll-trigger.component';
import { SearchComponent } from '../../../shared/lists/search.component';
import { BulkActionsComponent } from '../../../shared/tables/bulk-actions.component';
import { ChoosePageComponent } from '../../../shared/tables/choose-page.component';
import { ChooseRowComponent } from '../../../shared/tables/choose-row.component';
import { Selection } from '../../../shared/tables/selection';
import { CsvDownloadComponent } from '../../../shared/widgets/csv-download.component';
import { type MentoringProgramUser, roleKeys } from '../../model/participant';
import { MentoringProgramsService } from '../mentoring-programs.service';
import { ProgramPersonComponent } from '../program-person.component';
import { injectProgramId, injectProgramsPlace } from '../programs-place';
import { MentoringProgramsActions } from '../programs.actions';

/**
 * The list and its requests take the same number, so that both mean the same by a page.
 */
const PER_PAGE = 20;

const questions: Record<'specific' | 'all', ApproveDialogData> = {
  specific: {
    dialogTitleKey: 'mentorPrograms_SureRemoveSelectedUsersFromProgram',
    dialogContentKey: 'mentorPrograms_NotAbleRecoverSelectedUsers',
    approveButtonTextKey: 'mentorPrograms_RemoveSelectedUsers',
  },
  all: {
    dialogTitleKey: 'mentorPrograms_SureRemoveAllUsersFromProgram',
    dialogContentKey: 'mentorPrograms_NotAbleRecoverTheList',
    approveButtonTextKey: 'mentorPrograms_RemoveAllUsers',
  },
};

/** Who takes part in a program. */
@Component({
  selector: 'mentoring-program-users',
  imports: [
    BulkActionsComponent,
    ChoosePageComponent,
    ChooseRowComponent,
    CsvDownloadComponent,
    MatIcon,
    ProgramPersonComponent,
    RouterLink,
    ScrollTriggerComponent,
    SearchComponent,
    TranslatePipe,
  ],
  templateUrl: './mentoring-program-users.component.html',
  styleUrl: '../toolbar.scss',
})
export class MentoringProgramUsersComponent {
  private readonly store = inject(Store);
  private readonly programsService = inject(MentoringProgramsService);
  private readonly languageService = inject(LanguageService);
  private readonly eventLogService = inject(EventLogService);
  private readonly ask = injectAsk();
  private readonly place = injectProgramsPlace();
  private readonly programId = injectProgramId();

  protected readonly text = signal('');
  protected readonly users = new PagedList({
    // Trimmed here as in the effect below, which compares texts: both must mean the same search,
    // and a space typed at the end is no new one.
    query: () => this.text().trim(),
    perPage: PER_PAGE,
    idOf: ({ id }: MentoringProgramUser) => id,
    getPage: (pageNumber, searchText) =>
      this.programsService
        .getUsers(this.programId, { pageNumber, perPage: PER_PAGE, searchText })
        .pipe(map(({ data, totalCount }) => ({ items: data, totalCount }))),
  });
  /**
   * It keeps ids, not rows, so somebody can stay chosen while not listed.
   */
  protected readonly selection = new Selection({
    rows: this.users.items,
    idOf: ({ id }: MentoringProgramUser) => id,
  });
  /**
   * Names the program but not the searched text.
   */
  protected readonly csvAddress = `/mentoring-programs/${this.programId}/participants/csv`;
  protected readonly searchAddress = computed(() => `${this.place().board}/${this.programId}/users/search`);
  protected readonly fullName = fullName;

  constructor() {
    // Whoever a new search does not find is no longer meant. The beginning of the text before finds them still, maybe
    // further down than the list has been read.
    let textBefore = '';
    // From '' to 'B' the text before does not begin with the new one, so those not listed are
    // dropped. From 'B' back to '' it does, and everybody chosen stays. The same holds when a
    // further page arrives under an unchanged text, as a text begins with itself.
    effect(() => {
      const text = this.text().trim();
      const { items, isLoading, hasFailed } = this.users.pages();
      // While a page is on its way or has failed, the items say nothing about the new text.
      // `textBefore` then stays at the last text that was answered, and the next answer is
      // compared with that one.
      if (!isLoading && !hasFailed) {
        if (!textBefore.startsWith(text)) {
          const listed = new Set(items.map(({ id }) => id));
          // Reading the ids tracked would make the effect depend on the selection that it changes
          // itself, and run again with each choice.
          untracked(() => this.selection.forget(this.selection.ids().filter((id) => !listed.has(id))));
        }
        textBefore = text;
      }
    });
  }

  protected roleOf({ mentoringMemberType }: MentoringProgramUser): string {
    return this.languageService.translateMany(roleKeys[mentoringMemberType]);
  }

  protected logAdding(): void {
    this.eventLogService.log(this.place().channel, 'program_add_users_begin', { target: this.programId });
  }

  /** Everybody without ids, whatever is searched for. */
  protected async remove(userIds: readonly number[] | null): Promise<void> {
    // Null alone means everybody. An empty array is truthy and so counts as `specific`. The word
    // picks the question and becomes part of both event names.
    const kind = userIds ? 'specific' : 'all';
    const { programId } = this;
    this.log(`program_remove_${kind}_users_begin`, { programId });
    if (await this.ask({ ...questions[kind], isWarning: true })) {
      // Logged once the question is answered with yes, before the server has replied: it tells of
      // a confirmed removal, not of a successful one. For everybody the spread of null adds no
      // field.
      this.log(`program_remove_${kind}_users_end`, { programId, ...(userIds && { userIdsToDelete: userIds }) });
      this.programsService.deleteUsersFromProgram(programId, userIds).subscribe({
        // Runs on success alone, so after a failure the list and the selection stay as they were
        // and the removal can be tried again.
        next: () => this.forget(userIds),
        error: failureIsTold,
      });
    }
  }

  private forget(userIds: readonly number[] | null): void {
    if (userIds) {
      // Taken out one by one instead of loading the list anew.
      userIds.forEach((id) => this.users.remove(id));
      this.selection.forget(userIds);
    } else {
      // The order of the three does not carry the meaning, but each is needed. The effect would
      // not empty the selection, since every text begins with ''. And when the text is empty
      // already, setting it changes nothing, so the list has to be told to reload.
      this.text.set('');
      this.selection.clear();
      this.users.reload();
    }
    // The page's head shows how many take part. The reducer keeps the program in view while the
    // same id is loaded again, so the head does not vanish meanwhile.
    this.store.dispatch(MentoringProgramsActions.loadProgramForView({ programId: this.programId }));
  }

  private log(event: string, target: object): void {
    this.eventLogService.log(this.place().channel, event, { target });
  }
}
