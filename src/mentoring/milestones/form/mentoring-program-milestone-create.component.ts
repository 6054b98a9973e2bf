/*
 * Runs the form that adds a milestone or changes one, depending on whether the address holds an
 * id. The stored milestone is loaded first and the form is built from it, so nothing that needs
 * the form may run before then. Saving checks the form, brings a faulty language into view, and
 * sends either an update through the shared form or a plain create. What follows a save is settled
 * in one place: logging, clearing the unsaved state, and then the list or another new milestone.
 */
import {
  afterNextRender,
  Component,
  computed,
  ElementRef,
  inject,
  Injector,
  linkedSignal,
  signal,
  untracked,
  viewChild,
} from '@angular/core';
import { rxResource } from '@angular/core/rxjs-interop';
import { FormGroupDirective, ReactiveFormsModule } from '@angular/forms';
import { MatOption } from '@angular/material/core';
import { MatDialog } from '@angular/material/dialog';
import { MatIcon } from '@angular/material/icon';
import { MatInput } from '@angular/material/input';
import { MatSelect } from '@angular/material/select';
import { ActivatedRoute, Router, RouterLink } from '@angular/router';
import { finalize, firstValueFrom, type Observable, of } from 'rxjs';
import { PeriodType } from '../../../core/dates/period-type';
import { ZnEnvironment } from '../../../core/environment/zn-environment';
import { failureIsTold } from '../../../core/feedback/failure-is-told';
import { NoticesService } from '../../../core/feedback/notices.service';
import { injectHasGoneOn } from '../../../core/navigation/has-gone-on';
import { injectLeadOn } from '../../../core/navigation/lead-on';
import { isHeld } from '../../../core/saving/hold';
import { SharedForm } from '../../../core/saving/shared-form';
import { LanguageService } from '../../../core/translations/language.service';
import { EventLogService } from '../../../core/usage-events/event-log.service';
import { DateFieldComponent } from '../../../shared/date-range/date-field.component';
import { DialogMediumComponent } from '../../../shared/dialogs/ready-made/dialog-medium.component';
import type { MediumDialogData } from '../../../shared/dialogs/ready-made/medium-dialog-data';
import { FieldErrorPipe } from '../../../shared/form-field/field-error.pipe';
import { focusFirstError } from '../../../shared/form-field/focus-first-error';
import { FORM_FIELD } from '../../../shared/form-field/form-field';
import { SendingDirective } from '../../../shared/form-field/sending.directive';
import { languageToCorrect } from '../../../shared/messages/language-to-correct';
import { LanguageToggleComponent } from '../../../shared/messages/language-toggle.component';
import { PageHeadComponent } from '../../../shared/page-layout/page-head.component';
import { TranslatePipe } from '../../../shared/pipes/translate.pipe';
import { RichTextComponent } from '../../../shared/rich-text/rich-text.component';
import { protectChanges } from '../../../shared/unsaved-changes/protect-changes';
import { AwaitedComponent } from '../../../shared/widgets/awaited.component';
import { type Milestone, type MilestoneForSave, ScheduleTimeSpanRelationType } from '../../model/milestone';
import { injectProgramId, injectProgramsPlace } from '../../programs/programs-place';
import { MentoringRolesComponent } from '../mentoring-roles.component';
import { MilestonesService } from '../milestones.service';
import {
  checkShownDate,
  countsFrom,
  LONGEST_PERIOD,
  type MilestoneForm,
  milestoneForm,
  milestoneOf,
  textLimits,
} from './milestone-form';

/** Adds a milestone to a program, or changes the one in the address. */
@Component({
  selector: 'mentoring-program-milestone-create',
  imports: [
    AwaitedComponent,
    DateFieldComponent,
    FieldErrorPipe,
    FORM_FIELD,
    LanguageToggleComponent,
    MatIcon,
    MatInput,
    MatOption,
    MatSelect,
    MentoringRolesComponent,
    PageHeadComponent,
    ReactiveFormsModule,
    RichTextComponent,
    RouterLink,
    SendingDirective,
    TranslatePipe,
  ],
  templateUrl: './mentoring-program-milestone-create.component.html',
  styleUrl: './mentoring-program-milestone-create.component.scss',
  host: { class: 'stack narrow' },
})
export class MentoringProgramMilestoneCreateComponent {
  private readonly milestonesService = inject(MilestonesService);
  private readonly languageService = inject(LanguageService);
  private readonly notices = inject(NoticesService);
  private readonly eventLogService = inject(EventLogService);
  private readonly environment = inject(ZnEnvironment);
  private readonly dialog = inject(MatDialog);
  private readonly router = inject(Router);
  private readonly hasGoneOn = injectHasGoneOn();
  private readonly leadOn = injectLeadOn();
  private readonly route = inject(ActivatedRoute);
  private readonly injector = inject(Injector);
  private readonly host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  private readonly programId = injectProgramId();
  private readonly place = injectProgramsPlace();

  protected readonly limits = textLimits;
  protected readonly longestPeriod = LONGEST_PERIOD;
  protected readonly units = [
    { type: PeriodType.Days, titleKey: 'Days' },
    { type: PeriodType.Weeks, titleKey: 'Weeks' },
    { type: PeriodType.Months, titleKey: 'Months' },
  ];

  /**
   * Read once from the snapshot. Null means a new milestone, and loading, saving, logging and the
   * way back all turn on it.
   */
  protected readonly milestoneId = this.route.snapshot.paramMap.get('milestoneId');
  /**
   * Relative to this route: two levels up from an edit address, one from that of a new milestone.
   */
  protected readonly list = this.milestoneId ? '../..' : '..';
  /** Null for a new one. */
  protected readonly stored = rxResource({
    // A new milestone has nothing to fetch, but null still counts as a loaded value, so the form
    // can be built.
    stream: () => (this.milestoneId ? this.read() : of(null)),
  });
  /**
   * Undefined while loading or after a failure, which is not the same as null: null has arrived
   * and gives an empty form.
   */
  protected readonly form = computed(() => {
    const stored = this.stored.hasValue() ? this.stored.value() : undefined;
    // Building the form reads the language signals. Tracked, a change in them would build a new
    // form and throw away what was typed.
    return stored === undefined ? undefined : untracked(() => this.formOf(stored));
  });
  /**
   * Used only for updates. It gets the means to read the milestone again and to build a form from
   * it; the six controls listed together describe a single due date and so are named as one group.
   */
  private readonly shared = new SharedForm(
    this.form,
    () => this.read(),
    (stored) => this.formOf(stored),
    [['hasDueDate', 'isFixedDay', 'day', 'periodTime', 'periodType', 'isNotified']],
  );
  /**
   * Can be switched by hand or by a failed save, and starts over if the default language changes.
   */
  protected readonly languageId = linkedSignal(() => this.languageService.defaultSharedLanguageId());
  /** Tomorrow; a milestone whose day is over may keep it. */
  protected readonly firstDay = computed(() => {
    // Setting the date past the end of a month rolls over, so 31 March gives 1 April. The time is
    // cut to midnight before the comparison, so a day that is exactly tomorrow does not count as
    // earlier.
    const tomorrow = new Date();
    tomorrow.setDate(tomorrow.getDate() + 1);
    tomorrow.setHours(0, 0, 0, 0);
    // A control's value is no signal, so this is worked out anew when the form is replaced, not
    // when another day is picked.
    const day = this.form()?.controls.day.value;
    return day && day < tomorrow ? day : tomorrow;
  });
  protected readonly isSaving = signal(false);
  protected readonly isHeld = isHeld;
  /**
   * Undefined until the template has drawn the form, hence the optional call where it is reset.
   */
  private readonly formDirective = viewChild(FormGroupDirective);

  constructor() {
    // Asked afresh each time; while there is no form yet, there is nothing to lose.
    protectChanges(() => Boolean(this.form()?.dirty));
  }

  protected chooseDate(isFixedDay: boolean): void {
    const { controls } = this.form()!;
    controls.isFixedDay.setValue(isFixedDay);
    // Setting a value from code does not mark a control as changed, so without this the question
    // about unsaved changes would miss the choice.
    controls.isFixedDay.markAsDirty();
    // The choice decides which of the date controls counts, so the check has to follow the new
    // value.
    this.checkDate();
  }

  protected checkDate(): void {
    checkShownDate(this.form()!);
  }

  protected periodStartKey(): string {
    // The raw values include disabled controls, which the plain value of a form would leave out.
    return countsFrom(this.form()!.getRawValue(), this.stored.value()) === ScheduleTimeSpanRelationType.AfterInitial
      ? 'mentoringMilestones_SinceRelationshipStarted'
      : 'mentoringMilestones_SinceLastMilestoneWasCompleted';
  }

  /** Texts that are wrong in another language come into view. */
  protected save(): void {
    const form = this.form()!;
    // Errors normally wait until a field has been visited; this lets them show in fields nobody
    // has touched.
    form.markAllAsTouched();
    if (form.invalid) {
      this.languageId.update((id) => languageToCorrect(form.controls.texts, id));
      // The language may just have changed, so the focus waits until its fields are drawn. The
      // injector is passed because a click handler runs outside an injection context.
      afterNextRender(() => focusFirstError(this.host), { injector: this.injector });
      return;
    }
    // An update is built from the values together with the stored milestone that the shared form
    // supplies; a new one has only the form's raw values.
    const request$ = this.milestoneId
      ? this.shared.save((values, stored) =>
          this.milestonesService.updateMilestone(this.programId, milestoneOf(values, stored)),
        )
      : this.milestonesService.createMilestone(this.programId, milestoneOf(form.getRawValue()));
    this.isSaving.set(true);
    // The saving flag falls on success and on failure alike, so a failed save can be tried again.
    request$.pipe(finalize(() => this.isSaving.set(false))).subscribe({
      next: (saved) => void this.finish(saved),
      error: failureIsTold,
    });
  }

  /**
   * Needs an id. Its callers keep to that: the first load checks for one, and the shared form
   * saves only when there is one.
   */
  private read(): Observable<MilestoneForSave> {
    return this.milestonesService.getMilestoneForEdit(this.programId, this.milestoneId!);
  }

  /**
   * Serves both the first build and the shared form, so the two kinds of form have the same
   * languages and controls. Null gives the form of a new milestone.
   */
  private formOf(stored: MilestoneForSave | null): MilestoneForm {
    return milestoneForm(
      this.languageService.languages().map(({ sharedLanguageId }) => sharedLanguageId),
      this.languageService.defaultSharedLanguageId(),
      stored,
    );
  }

  /**
   * Works from the milestone the server returned, not from the form. The order matters: logging
   * and clearing the unsaved state happen even if the member has moved on, while the dialog and
   * the navigation do not.
   */
  private async finish({ id, dueDate, notifyDate, assignTo }: Milestone): Promise<void> {
    // The due date is spread out, so its own fields stand beside notifyDate and assignTo; a
    // missing one adds nothing.
    this.log(this.milestoneId ? 'edit_form_end' : 'create_form_end', {
      milestoneId: id,
      // The platform's reports know it by this name.
      properites: { ...dueDate, notifyDate, assignTo },
    });
    // Has to come before any navigation, or the guard set up in the constructor would ask about
    // changes that are already saved.
    this.form()!.markAsPristine();
    if (this.milestoneId) {
      this.notices.tell('mentoringMilestones_SuccessfullyUpdatedMilestone');
    }
    // Stops here so that a late answer neither opens a dialog nor pulls the member away from where
    // they are now.
    if (this.hasGoneOn()) {
      return;
    }
    // The id is tested first, so the dialog never opens after an edit.
    if (!this.milestoneId && (await this.wantsAnother())) {
      // The component stays in place for the next milestone, so its beginning is logged from here.
      this.log('create_form_begin');
      // The next one is often for the same people and at the same distance.
      this.formDirective()?.resetForm({ ...this.form()!.getRawValue(), texts: undefined, hasDueDate: false });
      // The reset has changed the due-date controls, so their check is run again on the new
      // values.
      this.checkDate();
      return;
    }
    void this.leadOn(this.router.createUrlTree([this.list], { relativeTo: this.route }));
  }

  private async wantsAnother(): Promise<boolean> {
    const data: MediumDialogData = {
      dialogTitle: 'SuccessExclamationMark',
      dialogContent: 'mentoringMilestones_SuccessfullyAddedMilestone',
      animationPath: `${this.environment.cdnUrl}/global/mentoring/animations/milestone-create.json`,
      firstButtonText: 'mentoringMilestones_SeeAllMilestonesCapitals',
      secondButtonText: 'mentoringMilestones_AddMilestoneCapitals',
    };
    const dialog = this.dialog.open<DialogMediumComponent, MediumDialogData, number>(DialogMediumComponent, { data });
    // Only a result of 2 asks for another milestone. Closing the dialog with Escape gives no
    // result and so leads to the list, like the first button.
    return (await firstValueFrom(dialog.afterClosed())) === 2;
  }

  /**
   * Adds the prefix and the program to each event: 'edit_form_end' is logged as
   * 'milestone_edit_form_end'. The details are spread last, so one named programId would replace
   * the program's own.
   */
  private log(event: string, details: object = {}): void {
    this.eventLogService.log(this.place().channel, `milestone_${event}`, {
      target: { programId: this.programId, ...details },
    });
  }
}
