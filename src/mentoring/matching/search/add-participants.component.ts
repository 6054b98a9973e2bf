/*
 * Puts people into one mentoring program and shows what came of it. The chosen side lives in the
 * store: the card reports each change, the change is dispatched, and the new side comes back to
 * the card through a signal. Pressing the button checks the card, turns the side into a filter,
 * asks for confirmation when that filter would take in everybody, and then sends it. A successful
 * answer is kept in a shared signal for other pages, after which the member gets either a success
 * dialog or the empty results page.
 */
import { Component, computed, DestroyRef, inject, signal, viewChild } from '@angular/core';
import { rxResource, takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { MatDialog } from '@angular/material/dialog';
import { MatIcon } from '@angular/material/icon';
import { Router, RouterLink } from '@angular/router';
import { Store } from '@ngrx/store';
import { finalize } from 'rxjs';
import { ZnEnvironment } from '../../../core/environment/zn-environment';
import { failureIsTold } from '../../../core/feedback/failure-is-told';
import { injectHasGoneOn } from '../../../core/navigation/has-gone-on';
import { LanguageService } from '../../../core/translations/language.service';
import { injectAsk } from '../../../shared/dialogs/ready-made/ask';
import { DialogMediumComponent } from '../../../shared/dialogs/ready-made/dialog-medium.component';
import type { MediumDialogData } from '../../../shared/dialogs/ready-made/medium-dialog-data';
import { SendingDirective } from '../../../shared/form-field/sending.directive';
import { PageHeadComponent } from '../../../shared/page-layout/page-head.component';
import { TranslatePipe } from '../../../shared/pipes/translate.pipe';
import { markupOf } from '../../../shared/private-message/markup-of';
import { AwaitedComponent } from '../../../shared/widgets/awaited.component';
import { AddedParticipantsService } from '../../programs/added-participants.service';
import { mentoringProgramsFeature } from '../../programs/programs-state';
import { MentoringProgramsActions } from '../../programs/programs.actions';
import { injectMatchingPlace, injectProgramLog } from '../matching-place';
import { matchingFeature } from '../matching-state';
import { MatchingActions } from '../matching.actions';
import { type MatchingOptions, MatchingService } from '../matching.service';
import type { MentoringMatchingFilter } from '../model/matching-filter';
import { type MatchingSide, MentoringFilterTypeEnum } from '../model/matching-side';
import { MentoringSearchDataCardComponent } from './mentoring-search-data-card.component';
import { sideFilter } from './side-filter';

/** Adds members to a program: all, certain ones, or whoever fits a filter. */
@Component({
  selector: 'add-participants',
  imports: [
    AwaitedComponent,
    MatIcon,
    MentoringSearchDataCardComponent,
    PageHeadComponent,
    RouterLink,
    SendingDirective,
    TranslatePipe,
  ],
  template: `
    <zn-page-head [heading]="'mentorPrograms_AddUsers' | translate">
      <a class="way-back" [routerLink]="usersTab">
        <mat-icon class="i small flip">arrow_back</mat-icon>{{ 'back' | translate }}
      </a>
    </zn-page-head>
    @if (options.hasValue()) {
      <mentoring-search-data-card
        #people
        audience="participants"
        [options]="options.value()"
        [side]="side()"
        [znSending]="isAdding()"
        (sideChange)="change($event)"
      />
      <div class="save-bar">
        <span></span>
        <button
          type="button"
          class="btn primary"
          id="btn-filter-users"
          [disabled]="isAdding() || people.isHeld()"
          (click)="add(options.value())"
        >
          @if (isAdding()) {
            <span class="spin"></span>
          }
          {{ 'mentorPrograms_AddUsersAllCapitals' | translate }}
        </button>
      </div>
    } @else {
      <zn-awaited class="card" [of]="options" />
    }
  `,
  host: { class: 'stack narrow' },
})
export class AddParticipantsComponent {
  private readonly store = inject(Store);
  private readonly router = inject(Router);
  private readonly hasGoneOn = injectHasGoneOn();
  private readonly dialog = inject(MatDialog);
  private readonly destroyRef = inject(DestroyRef);
  private readonly languageService = inject(LanguageService);
  private readonly matchingService = inject(MatchingService);
  private readonly environment = inject(ZnEnvironment);
  private readonly added = inject(AddedParticipantsService).added;
  private readonly place = injectMatchingPlace();
  private readonly ask = injectAsk();
  private readonly log = injectProgramLog();
  private readonly choices = this.store.selectSignal(matchingFeature.selectChoices);
  /**
   * Present only while the options have a value, since the template draws the card in that branch.
   * Reading it earlier throws; the button that calls add stands in the same branch, so the card is
   * there by then.
   */
  private readonly card = viewChild.required(MentoringSearchDataCardComponent);
  private readonly program = this.store.selectSignal(mentoringProgramsFeature.selectProgramForView);

  protected readonly usersTab = `${this.place.program}/users`;
  protected readonly options = rxResource({ stream: () => this.matchingService.getOptions() });
  protected readonly side = computed(() => this.choices().participants);
  protected readonly isAdding = signal(false);

  constructor() {
    // Fetched at the start so that the program's name is at hand when the success dialog needs it.
    this.loadProgram();
  }

  protected change(participants: MatchingSide): void {
    this.store.dispatch(MatchingActions.changeChoices({ choices: { participants } }));
  }

  protected async add(options: MatchingOptions): Promise<void> {
    // The card has already led the member to the faulty field when this is false, so there is
    // nothing more to tell here.
    if (!this.card().check()) {
      return;
    }
    const { kind, users } = this.side();
    // "Certain people" was chosen but the list is empty. The answer to the message is not awaited,
    // because the addition ends here either way.
    if (kind === MentoringFilterTypeEnum.User && !users.length) {
      void this.ask({
        dialogContentKey: 'mentoring_YouHaveNotSelectedAnySpecificUsers',
        approveButtonTextKey: 'confirm',
        cancelable: false,
      });
      return;
    }
    const filter = sideFilter(this.side(), 'participants', options);
    // A filter in which nothing is chosen lets everybody through.
    const everybody = sideFilter({ ...this.side(), kind: MentoringFilterTypeEnum.All }, 'participants', options);
    // Both filters are fresh objects, so they are compared as text. Choosing all people compares
    // the filter with its own twin and therefore asks as well, just like a filter with no field
    // filled in. The dialog opens only when the two are equal, and leaving it without approval
    // ends the addition.
    if (JSON.stringify(filter) === JSON.stringify(everybody) && !(await this.wantsEverybody())) {
      return;
    }
    // Set only after all questions are answered, so the button is not blocked by an open dialog.
    // From here it stays disabled until finalize resets the flag, which happens on success, on
    // failure and when the component is destroyed.
    this.isAdding.set(true);
    this.matchingService
      .addUsersToProgram(this.place.programId, filter)
      .pipe(
        finalize(() => this.isAdding.set(false)),
        takeUntilDestroyed(this.destroyRef),
      )
      .subscribe({
        next: ({ data, totalCount }) => {
          // Kept and logged before looking at whether the member has gone on: the people were
          // added all the same, and only the dialog and the navigation would disturb someone on
          // the way to another page.
          this.added.set({ users: data, totalCount });
          this.logAddition(filter);
          if (this.hasGoneOn()) {
            return;
          }
          // With at least one person added, the program is loaded anew and the success is
          // announced. With 0, there is nothing to celebrate and the member is taken to the search
          // results instead.
          if (totalCount) {
            this.loadProgram();
            this.announce(totalCount);
          } else {
            void this.router.navigateByUrl(`${this.usersTab}/search/results`);
          }
        },
        error: failureIsTold,
      });
  }

  private wantsEverybody(): Promise<boolean | undefined> {
    return this.ask({
      dialogTitleKey: 'mentorPrograms_AddEverybody',
      dialogContentKey: 'mentorPrograms_AddEverybodyNote',
      approveButtonTextKey: 'mentorPrograms_AddUsersAllCapitals',
    });
  }

  /** However the dialog is left, the new participants are on the tab behind it. */
  private announce(count: number): void {
    // The program may not have arrived in the store yet; the dialog then uses the general word for
    // a program in place of its name.
    const program = this.program()?.name ?? this.languageService.translate('mentorPrograms_program');
    // The text depends on the number: a count of 1 takes the singular key, a count of 3 the plural
    // one, where the number replaces its placeholder.
    const data: MediumDialogData = {
      dialogTitle: 'successExclamationMark',
      dialogContent: count === 1 ? 'mentorPrograms_1UserAddedToProgram' : 'mentorPrograms_XUsersAddedToProgram',
      translationReplacements: [
        { replace: '#usersCount#', with: count },
        { replace: '#programName#', with: markupOf(program) },
      ],
      animationPath: `${this.environment.cdnUrl}/global/mentoring/animations/mentoring-program-add-users-success.json`,
      firstButtonText: 'mentorPrograms_GoToProgram',
    };
    this.dialog
      .open(DialogMediumComponent, { data })
      .afterClosed()
      .subscribe(() => void this.router.navigateByUrl(this.usersTab));
  }

  private logAddition(filter: MentoringMatchingFilter): void {
    const { kind } = this.side();
    const { userIds, userTypeIds, locations, categoryFieldItems, additionalSettingIds, companyIds, groupIds } = filter;
    const { programId } = this.place;
    // All three shapes are built and the current kind picks one. For certain people, for instance,
    // the target is the program and the user ids, while for a filter it is the program and the
    // seven criteria without the user ids.
    const target = {
      [MentoringFilterTypeEnum.All]: programId,
      [MentoringFilterTypeEnum.User]: { programId, userIds },
      [MentoringFilterTypeEnum.Filter]: {
        programId,
        filter: { userTypeIds, locations, categoryFieldItems, additionalSettingIds, companyIds, groupIds },
      },
    }[kind];
    // Indexing the enum with its own value gives the member's name back, so the log receives a
    // word such as User and not a number.
    this.log('program_add_users_end', {}, { target, type: MentoringFilterTypeEnum[kind] });
  }

  private loadProgram(): void {
    this.store.dispatch(MentoringProgramsActions.loadProgramForView({ programId: this.place.programId }));
  }
}
