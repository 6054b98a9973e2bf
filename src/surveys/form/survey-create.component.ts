/*
 * Creates or edits a survey, depending on whether the address holds an id. What is loaded goes
 * through `fill` into a form control; `save` checks title, design and form in turn, and `store`
 * then creates or updates. After that `finish` asks where to go: to the list, to another survey,
 * or on with this one. The flags `hasChanges` and `isBeePluginSaved` run through all of it: the
 * first guards against leaving, the second tells whether the control holds the latest drawing.
 */
import { Component, inject, signal, viewChild } from '@angular/core';
import { rxResource, toSignal } from '@angular/core/rxjs-interop';
import { FormControl, ReactiveFormsModule } from '@angular/forms';
import { MatDialog } from '@angular/material/dialog';
import { MatIcon } from '@angular/material/icon';
import { ActivatedRoute, Router, RouterLink } from '@angular/router';
import { finalize, map, type Observable, of, switchMap, tap } from 'rxjs';
import { ZnEnvironment } from '../../core/environment/zn-environment';
import { failureIsTold } from '../../core/feedback/failure-is-told';
import { orElse } from '../../core/helpers/or-else';
import { injectHasGoneOn } from '../../core/navigation/has-gone-on';
import { injectLeadOn } from '../../core/navigation/lead-on';
import { namePage } from '../../core/navigation/page-name';
import { changesOver } from '../../core/saving/changes-over';
import { injectReadBeforeSaving } from '../../core/saving/read-before-saving';
import { LanguageService } from '../../core/translations/language.service';
import { BeePluginType } from '../../shared/designer/bee-plugin-type';
import { DialogMediumComponent } from '../../shared/dialogs/ready-made/dialog-medium.component';
import type { MediumDialogData } from '../../shared/dialogs/ready-made/medium-dialog-data';
import { DialogSmallComponent } from '../../shared/dialogs/ready-made/dialog-small.component';
import type { SmallDialogData } from '../../shared/dialogs/ready-made/small-dialog-data';
import { SendingDirective } from '../../shared/form-field/sending.directive';
import type { LocalMessages } from '../../shared/messages/local-message';
import { LocalMessageWithTitleComponent } from '../../shared/messages/local-message-with-title.component';
import { PageHeadComponent } from '../../shared/page-layout/page-head.component';
import { TranslatePipe } from '../../shared/pipes/translate.pipe';
import { leavePageQuestion, protectChanges } from '../../shared/unsaved-changes/protect-changes';
import { AwaitedComponent } from '../../shared/widgets/awaited.component';
import type { SurveyForEdit, SurveyForSave } from '../survey';
import { SurveysScope } from '../surveys-scope';
import { SurveysService } from '../surveys.service';
import { formFault } from './form-fault';

/** Writes a survey in the designer, or changes the one in the address. */
@Component({
  selector: 'survey-create',
  imports: [
    AwaitedComponent,
    LocalMessageWithTitleComponent,
    MatIcon,
    PageHeadComponent,
    ReactiveFormsModule,
    RouterLink,
    SendingDirective,
    TranslatePipe,
  ],
  providers: [SurveysScope],
  templateUrl: './survey-create.component.html',
  host: { class: 'stack' },
})
export class SurveyCreateComponent {
  private readonly surveysService = inject(SurveysService);
  private readonly readBeforeSaving = injectReadBeforeSaving();
  private readonly languageService = inject(LanguageService);
  private readonly environment = inject(ZnEnvironment);
  private readonly dialog = inject(MatDialog);
  private readonly router = inject(Router);
  private readonly hasGoneOn = injectHasGoneOn();
  private readonly leadOn = injectLeadOn();
  private readonly route = inject(ActivatedRoute);
  /**
   * The one language under which the texts are kept: `fill` writes to this key and `save` reads
   * from it, so both must use the same.
   */
  private readonly languageId = this.languageService.defaultSharedLanguageId();
  /**
   * Undefined as long as the template does not show the editor, hence the optional call in `save`.
   */
  private readonly editor = viewChild(LocalMessageWithTitleComponent);

  protected readonly scope = inject(SurveysScope);
  protected readonly beePluginType = BeePluginType.Survey;
  /** Nothing for a new survey. */
  protected readonly surveyId = this.route.snapshot.paramMap.get('surveyId');
  protected readonly titleKey = this.surveyId ? 'survey_EditSurvey' : 'survey_CreateNewSurvey';
  /**
   * Relative to the route: two steps up from "edit/<id>", one from "create". The paths in
   * `startAnother` and `goOnWith` rest on the same layout.
   */
  protected readonly list = this.surveyId ? '../..' : '..';
  /**
   * A signal around the control, since `fill` replaces the control as a whole instead of setting
   * its value.
   */
  protected readonly data = signal(new FormControl<LocalMessages>({}, { nonNullable: true }));
  /**
   * `fill` runs as part of the loading. A new survey passes through here as well, with null, and
   * so starts with an empty control.
   */
  protected readonly stored = rxResource({ stream: () => this.getStored().pipe(tap((survey) => this.fill(survey))) });
  protected readonly beeToken = toSignal(this.surveysService.getBeeToken().pipe(orElse(null)));
  protected readonly hasChanges = signal(false);
  /** The designer has handed over all that was drawn in it. */
  protected readonly isBeePluginSaved = signal(false);
  protected readonly isTitleFocus = signal(false);
  protected readonly isSaving = signal(false);

  /**
   * Needed only for the question whether one more survey fits. `startAnother` counts it up by
   * hand.
   */
  private readonly surveysCount = rxResource({
    stream: () => this.surveysService.getSurveysCount(this.scope.programId).pipe(orElse(0)),
  });

  constructor() {
    // `hasValue()` is asked first because reading the value of a resource that failed to load
    // throws.
    namePage(() => (this.stored.hasValue() ? this.stored.value()?.title : null));
    protectChanges(() => this.hasChanges(), leavePageQuestion);
  }

  /**
   * A new stroke makes the content in the control outdated, so the design has to be handed over
   * again before `save` accepts it.
   */
  protected noteDrawing(): void {
    this.hasChanges.set(true);
    this.isBeePluginSaved.set(false);
  }

  /**
   * The order matters. Room is checked first, and only for a new survey, as an edited one already
   * has its place. The form fault is looked at only after `isBeePluginSaved`, because until then
   * the control may hold an older drawing than the designer shows.
   */
  protected save(): void {
    if (!this.surveyId && !this.hasRoom()) {
      this.giveUp();
      return;
    }
    // An empty control has no entry for the language. The defaults then make the title empty, and
    // the save ends at the title check.
    const { title = '', content = '', metadata = '' } = this.data().value[this.languageId] ?? {};
    const fault = formFault(content, metadata);
    if (!title) {
      this.editor()?.check();
      this.isTitleFocus.set(true);
    } else if (!this.isBeePluginSaved()) {
      this.askForDesign(title);
    } else if (fault) {
      this.askForOneForm(fault);
    } else {
      this.store({ title, htmlContent: content, metaData: metadata });
    }
  }

  /**
   * The warning does not hold up the loading: the survey is filled in behind the dialog while the
   * member decides.
   */
  private getStored(): Observable<SurveyForEdit | null> {
    return this.surveyId
      ? this.surveysService
          .getSurveyForEdit(this.surveyId, this.scope.programId)
          .pipe(tap(({ answersCount }) => answersCount > 0 && this.warnOfAnswers(answersCount)))
      : of(null);
  }

  private fill(survey: SurveyForEdit | null): void {
    const texts: LocalMessages = survey
      ? {
          [this.languageId]: {
            title: survey.title,
            bodyTitle: '',
            content: survey.htmlContent,
            metadata: survey.metaData,
          },
        }
      : {};
    // A new control also starts untouched and pristine. Both flags fall back with it: nothing is
    // changed yet, and the designer has not handed anything over for this content.
    this.data.set(new FormControl(texts, { nonNullable: true }));
    this.hasChanges.set(false);
    this.isBeePluginSaved.set(false);
  }

  /** Answers that were given to other questions may no longer fit. */
  private warnOfAnswers(count: number): void {
    // Translated here already, because the number has to be put into the finished sentence.
    this.askShortly({
      dialogTitle: this.languageService.translate('surveys_EditWarningTitle').replace('#answersCount#', String(count)),
      confirmBtnTitle: 'surveys_OkContinueEditing',
    }).subscribe((isSure) => {
      // Closing the dialog without confirming gives undefined and counts as a no.
      if (!isSure) {
        this.backToList();
      }
    });
  }

  /** The title alone can be saved, too: the survey then keeps the design that is stored. */
  private askForDesign(title: string): void {
    // Null for a new survey. There is no stored design to fall back on then, so the second button
    // is left out.
    const stored = this.stored.value();
    this.show({
      dialogTitle: 'surveys_DataNotSaved',
      dialogContent: 'surveys_DataNotSavedDescription',
      imgPath: `${this.environment.cdnUrl}/global/survey-save-button-focus.jpg`,
      firstButtonText: 'surveys_BackToEditSurveyCapitals',
      secondButtonText: stored ? 'surveys_SaveAnywayCapitals' : undefined,
    }).subscribe((button) => {
      if (button === 2 && stored) {
        // Page and design come from what was loaded, and only the title from the control, so a
        // drawing that was not handed over is not stored.
        this.store({ ...stored, title });
      }
    });
  }

  /**
   * Whatever closes the dialog, the design counts as not handed over, so the next save asks for it
   * again instead of testing the same content.
   */
  private askForOneForm(dialogTitle: string): void {
    this.askShortly({ dialogTitle, cancelBtnTitle: 'surveys_OkContinueEditing' }).subscribe(() =>
      this.isBeePluginSaved.set(false),
    );
  }

  private store(written: SurveyForSave): void {
    this.isSaving.set(true);
    (this.surveyId ? this.update(this.surveyId, written) : this.create(written))
      .pipe(finalize(() => this.isSaving.set(false)))
      .subscribe({
        // Later parts win. For a new survey the stored value is null and adds nothing, which
        // leaves a count of 0. An edited one with 12 answers keeps its 12 and takes title and
        // design from what was just saved.
        next: (survey) => this.finish({ answersCount: 0, ...this.stored.value(), ...survey }),
        error: failureIsTold,
      });
  }

  private create(survey: SurveyForSave): Observable<SurveyForSave & { id: string }> {
    // From the answer only the id is taken; the rest is what was sent.
    return this.surveysService.createSurvey(survey, this.scope.programId).pipe(map(({ id }) => ({ ...survey, id })));
  }

  /** Somebody else may have named it or drawn it anew meanwhile. */
  private update(id: string, written: SurveyForSave): Observable<SurveyForSave & { id: string }> {
    const { programId } = this.scope;
    // Three versions meet here: the one read just now, the one this page last knew, and the one
    // written. Page and design travel as a single `design` part, so a page is not paired with the
    // design of a different version.
    const known = partsOf(this.stored.value()!);
    return this.readBeforeSaving(this.surveysService.getSurveyForEdit(id, programId)).pipe(
      switchMap((stored) => {
        const { title, design } = changesOver(partsOf(stored), known, partsOf(written));
        const survey = { id, title, ...design };
        // Hands back the merged survey that was sent, not the one in the control, so `finish` goes
        // on with what is really stored.
        return this.surveysService.updateSurvey(survey, programId).pipe(map(() => survey));
      }),
    );
  }

  private finish(survey: SurveyForEdit): void {
    this.scope.log(this.surveyId ? 'survey_form_edit' : 'survey_form_save', survey.id);
    // Cleared before any way out of this method, so that neither the dialog's choices nor a
    // departure meets the question about unsaved changes.
    this.hasChanges.set(false);
    if (this.hasGoneOn()) {
      return;
    }
    this.show({
      isCloseButton: true,
      dialogTitle: 'surveys_SurveySaved',
      dialogContent: 'surveys_SurveySavedDescription',
      imgPath: `${this.environment.cdnUrl}/global/page-approved.svg`,
      firstButtonText: 'surveys_GoToListCapitals',
      secondButtonText: 'surveys_CreateAnotherSurveyCapitals',
    }).subscribe((button) => {
      if (button === 1) {
        this.backToList();
      } else if (button === 2) {
        this.startAnother();
      } else {
        // Reached when the dialog is closed without either button: the member stays with the
        // survey just saved.
        this.goOnWith(survey);
      }
    });
  }

  private startAnother(): void {
    if (!this.surveyId) {
      // The count was loaded before this survey was created. With 4 loaded it becomes 5, and
      // `hasRoom` below judges by that.
      this.surveysCount.update((count = 0) => count + 1);
    }
    if (!this.hasRoom()) {
      this.giveUp();
    } else if (this.surveyId) {
      this.open('../../create');
    } else {
      // The page is at the "create" address already, and the router by default ignores a
      // navigation to the same address. The form is therefore emptied in place.
      this.fill(null);
      this.isTitleFocus.set(true);
    }
  }

  /** What is stored is changed from now on: a new survey must not be stored a second time. */
  private goOnWith(survey: SurveyForEdit): void {
    if (this.surveyId) {
      // Makes the saved version the one that the next `update` compares with. Otherwise it would
      // measure new changes against the text from before this save.
      this.stored.set(survey);
      this.fill(survey);
    } else {
      // `surveyId` is read once, at creation, so staying here would make the next save create
      // again. The edit address carries the new id.
      this.open(`../edit/${survey.id}`);
    }
  }

  private hasRoom(): boolean {
    // A count that has not arrived yet is taken as 0.
    return this.scope.hasRoomBeside(this.surveysCount.value() ?? 0);
  }

  private giveUp(): void {
    // The draft is given up, so the way back to the list must not be held by the question about
    // unsaved changes.
    this.hasChanges.set(false);
    this.scope.tellThatItIsFull().subscribe(() => this.backToList());
  }

  private backToList(): void {
    this.open(this.list);
  }

  private open(page: string): void {
    void this.leadOn(this.router.createUrlTree([page], { relativeTo: this.route }));
  }

  /**
   * Gives the number of the button pressed, or undefined if the dialog was closed otherwise.
   * `afterClosed` emits once and completes, so callers need not unsubscribe.
   */
  private show(data: MediumDialogData): Observable<number | undefined> {
    return this.dialog
      .open<DialogMediumComponent, MediumDialogData, number>(DialogMediumComponent, { data })
      .afterClosed();
  }

  private askShortly(data: SmallDialogData): Observable<true | undefined> {
    return this.dialog.open<DialogSmallComponent, SmallDialogData, true>(DialogSmallComponent, { data }).afterClosed();
  }
}

/** The page and the design that it was made from are one. */
const partsOf = ({ title, htmlContent, metaData }: SurveyForSave) => ({ title, design: { htmlContent, metaData } });
