/*
 * Fills one form for both creating and changing a program; whether the route's data holds a
 * program decides which. Saving turns the form's values into a request through programForSave, and
 * the answer leads to a dialog that offers the next step. While the form is dirty its changes are
 * protected, so it is marked as pristine before anything leads away. A failure leaves the form
 * dirty and filled in, ready for another try.
 */
import { Component, DestroyRef, inject, signal } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { ReactiveFormsModule } from '@angular/forms';
import { MatOption } from '@angular/material/core';
import { MatDialog } from '@angular/material/dialog';
import { MatIcon } from '@angular/material/icon';
import { MatInput } from '@angular/material/input';
import { MatSelect } from '@angular/material/select';
import { ActivatedRoute, RouterLink } from '@angular/router';
import { finalize, firstValueFrom } from 'rxjs';
import { dayjs } from '../../../core/dates/dayjs';
import { ZnEnvironment } from '../../../core/environment/zn-environment';
import { failureIsTold } from '../../../core/feedback/failure-is-told';
import { injectHasGoneOn } from '../../../core/navigation/has-gone-on';
import { injectLeadOn } from '../../../core/navigation/lead-on';
import { SharedForm } from '../../../core/saving/shared-form';
import { EventLogService } from '../../../core/usage-events/event-log.service';
import { DateFieldComponent } from '../../../shared/date-range/date-field.component';
import { DialogMediumComponent } from '../../../shared/dialogs/ready-made/dialog-medium.component';
import type { MediumDialogData } from '../../../shared/dialogs/ready-made/medium-dialog-data';
import { FieldErrorPipe } from '../../../shared/form-field/field-error.pipe';
import { FORM_FIELD } from '../../../shared/form-field/form-field';
import { SaveBarComponent } from '../../../shared/form-field/save-bar.component';
import { SendingDirective } from '../../../shared/form-field/sending.directive';
import { PageHeadComponent } from '../../../shared/page-layout/page-head.component';
import { TranslatePipe } from '../../../shared/pipes/translate.pipe';
import { protectChanges } from '../../../shared/unsaved-changes/protect-changes';
import { AutocompleteActionType } from '../../../shared/user-picker/autocomplete-action-type';
import { AutocompleteChipsExtendedComponent } from '../../../shared/user-picker/autocomplete-chips-extended.component';
import { SearchableUsersService } from '../../../shared/user-picker/searchable-users.service';
import type { ProgramForEdit, ProgramForView } from '../../model/program';
import { MentoringPointsComponent } from '../../weights/mentoring-points.component';
import { MentoringProgramsService } from '../mentoring-programs.service';
import { injectProgramsPlace } from '../programs-place';
import { limitChoices, NAME_LENGTH, programForm, programForSave, UNLIMITED } from './program-form';

/** Creates a mentoring program, or changes the one in the address. */
@Component({
  selector: 'program-create',
  imports: [
    AutocompleteChipsExtendedComponent,
    DateFieldComponent,
    FieldErrorPipe,
    FORM_FIELD,
    MatIcon,
    MatInput,
    MatOption,
    MatSelect,
    MentoringPointsComponent,
    PageHeadComponent,
    ReactiveFormsModule,
    RouterLink,
    SaveBarComponent,
    SendingDirective,
    TranslatePipe,
  ],
  templateUrl: './program-create.component.html',
  host: { class: 'stack narrow' },
})
export class ProgramCreateComponent {
  private readonly programsService = inject(MentoringProgramsService);
  private readonly eventLogService = inject(EventLogService);
  private readonly hasGoneOn = injectHasGoneOn();
  private readonly leadOn = injectLeadOn();
  private readonly dialog = inject(MatDialog);
  private readonly destroyRef = inject(DestroyRef);
  private readonly cdnUrl = inject(ZnEnvironment).cdnUrl;

  protected readonly place = injectProgramsPlace();
  protected readonly searchableUsers = inject(SearchableUsersService);
  protected readonly ownerFilters = { autocompleteActionType: AutocompleteActionType.Mentoring };
  protected readonly nameLength = NAME_LENGTH;
  /**
   * Each name is that of a control in programForm, so renaming a control there means renaming it
   * here too.
   */
  protected readonly limits = [
    {
      name: 'mentorLimit',
      id: 'mentoring_programs_mentor_limit_select',
      labelKey: 'mentorPrograms_MentorLimit',
      hintKey: 'mentoringPrograms_ChooseLimitExplanation',
    },
    {
      name: 'menteeLimit',
      id: 'mentoring_programs_mentee_limit_select',
      labelKey: 'mentorPrograms_MenteeLimit',
      hintKey: 'mentoringPrograms_ChooseMenteeLimitExplanation',
    },
  ];
  protected readonly limitChoices = limitChoices;
  protected readonly unlimited = UNLIMITED;

  /** As it was before; nothing for a new one. */
  protected readonly program = (inject(ActivatedRoute).snapshot.data['program'] as ProgramForEdit | undefined) ?? null;
  /**
   * Has to come after program and before firstDay, as fields are set from top to bottom and
   * firstDay reads the dates in here. It takes the earliest of now, the start and the end: on 10
   * June 2026, a program that began on 1 March gives 1 March, and a new one gives 10 June. Missing
   * dates are dropped first, since one undefined would turn Math.min into NaN.
   */
  protected readonly form = programForm(this.program);
  /**
   * These functions run later than this line, so the non-null program in the second does no harm
   * for a new program: save() uses this object just when there is a program to change.
   */
  private readonly shared = new SharedForm(
    () => this.form,
    () => this.programsService.getMentoringProgramForEdit(this.program!.id),
    programForm,
  );
  protected readonly isSaving = signal(false);
  /** A new program lies ahead; one that has begun keeps its days. */
  protected readonly firstDay = dayjs(
    Math.min(
      ...[new Date(), this.form.value.startDate, this.form.value.endDate].flatMap((day) => day?.getTime() ?? []),
    ),
  )
    .startOf('day')
    .toDate();

  constructor() {
    // Asked as a function, so the answer is the form's state at that moment and not the one at the
    // start.
    protectChanges(() => this.form.dirty);
  }

  protected save(): void {
    // For a change, the values are set against the stored program that the callback receives, not
    // against the one the page was opened with. A new program has nothing to compare with, hence
    // the null.
    const request$ = this.program
      ? this.shared.save((values, stored) => this.programsService.updateProgram(programForSave(values, stored)))
      : this.programsService.createProgram(programForSave(this.form.getRawValue(), null));
    this.isSaving.set(true);
    request$
      .pipe(
        finalize(() => this.isSaving.set(false)),
        takeUntilDestroyed(this.destroyRef),
      )
      .subscribe({ next: (program) => void this.goOn(program), error: failureIsTold });
  }

  /** Says that it worked, and asks where to go from here. */
  private async goOn(program: ProgramForView): Promise<void> {
    const { board, channel } = this.place();
    // Must come before the dialog and the navigation: what is in the form has been saved, and a
    // dirty form would still count as unsaved changes.
    this.form.markAsPristine();
    this.eventLogService.log(channel, this.program ? 'program_edit_form_end' : 'program_create_form_end', {
      target: { program },
    });
    // The saving is logged by now, but somebody who has moved on gets no dialog and isn't led
    // anywhere.
    if (this.hasGoneOn()) {
      return;
    }
    const data: MediumDialogData = {
      dialogTitle: 'SuccessExclamationMark',
      dialogContent: this.program
        ? 'MentorPrograms_ProgramUpdatedSuccessfully'
        : 'MentorPrograms_ProgramPublishedSuccessfully',
      animationPath: `${this.cdnUrl}/global/mentoring/animations/mentoring-program-add-program-success.json`,
      firstButtonText: 'MentorPrograms_GoToProgram',
      secondButtonText: this.program ? 'mentorPrograms_GoToProgramsBoard' : 'mentorPrograms_CreateAnotherProgram',
    };
    const button = await firstValueFrom(
      this.dialog.open<unknown, unknown, number>(DialogMediumComponent, { data }).afterClosed(),
    );
    // The number tells which button closed the dialog. Closing it without a button matches neither
    // case and leads to the board, as does the second button after a change.
    if (button === 1) {
      this.eventLogService.log(channel, 'program_view', { target: program.id });
      void this.leadOn(`${board}/${program.id}`);
    } else if (button === 2 && !this.program) {
      this.eventLogService.log('adminend', 'program_create_form_begin');
      // Brings back the values the form was built with, as its controls are non-nullable: an empty
      // name, no owners and limits of '3'; the dates become null. The program field is still null,
      // so the next save creates another program.
      this.form.reset();
    } else {
      void this.leadOn(board);
    }
  }
}
