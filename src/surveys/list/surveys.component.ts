/*
 * Runs the page that lists surveys. Opening it dispatches a load; the effects fetch the list, the
 * reducer stores it, and the page reads it back through store signals. Deleting takes the same way
 * through the store, while sending messages and downloading results go straight to the service, as
 * nothing in the list changes by them. The scope supplies the program id that goes with these
 * calls, and it also decides on the quota and writes the usage log.
 */
import { Clipboard } from '@angular/cdk/clipboard';
import { Component, inject } from '@angular/core';
import { MatDialog } from '@angular/material/dialog';
import { MatIcon } from '@angular/material/icon';
import { ActivatedRoute, Router } from '@angular/router';
import { Store } from '@ngrx/store';
import { finalize } from 'rxjs';
import { ZnEnvironment } from '../../core/environment/zn-environment';
import { failureIsTold } from '../../core/feedback/failure-is-told';
import { NoticesService } from '../../core/feedback/notices.service';
import { ZnLoadingService } from '../../core/feedback/zn-loading.service';
import { ZnApiService } from '../../core/gateway/zn-api.service';
import { EventLogService } from '../../core/usage-events/event-log.service';
import { MessageUserDialogComponent } from '../../mail/compose/message-user-dialog.component';
import { DialogSmallComponent } from '../../shared/dialogs/ready-made/dialog-small.component';
import type { SmallDialogData } from '../../shared/dialogs/ready-made/small-dialog-data';
import { PageHeadComponent } from '../../shared/page-layout/page-head.component';
import { SharedLandingPageComponent } from '../../shared/page-layout/shared-landing-page.component';
import { SafeHtmlPipe } from '../../shared/pipes/safe-html.pipe';
import { TranslatePipe } from '../../shared/pipes/translate.pipe';
import { LoadFailureComponent } from '../../shared/widgets/load-failure.component';
import { SpinnerComponent } from '../../shared/widgets/spinner.component';
import { surveysFeature } from '../state/surveys-state';
import { SurveysActions } from '../state/surveys.actions';
import type { SurveyItem } from '../survey';
import { SurveysScope } from '../surveys-scope';
import { SurveysService } from '../surveys.service';
import { SurveyCardComponent } from './survey-card.component';

/** The surveys of the platform or of a mentoring program: to write, to share, and to see what members answered. */
@Component({
  selector: 'surveys',
  imports: [
    LoadFailureComponent,
    MatIcon,
    PageHeadComponent,
    SafeHtmlPipe,
    SharedLandingPageComponent,
    SpinnerComponent,
    SurveyCardComponent,
    TranslatePipe,
  ],
  providers: [SurveysScope],
  templateUrl: './surveys.component.html',
  host: { class: 'stack' },
})
export class SurveysComponent {
  private readonly store = inject(Store);
  private readonly surveysService = inject(SurveysService);
  private readonly loadingService = inject(ZnLoadingService);
  private readonly notices = inject(NoticesService);
  private readonly znApiService = inject(ZnApiService);
  private readonly clipboard = inject(Clipboard);
  private readonly dialog = inject(MatDialog);
  private readonly router = inject(Router);
  private readonly route = inject(ActivatedRoute);

  /**
   * Provided by this component, so it reads the program id from the route of this page. It must
   * stand before texts, which uses it while the fields are being set.
   */
  protected readonly scope = inject(SurveysScope);
  /**
   * Null both while loading and after a failure; hasFailed tells the two apart. An empty array
   * means that the load succeeded and found no surveys.
   */
  protected readonly surveys = this.store.selectSignal(surveysFeature.selectSurveysBoard);
  protected readonly hasFailed = this.store.selectSignal(surveysFeature.selectHasFailed);
  protected readonly imgRoute = `${inject(ZnEnvironment).cdnUrl}/global/page-approved.svg`;
  protected readonly texts = this.scope.programId
    ? {
        title: 'mentoringSurveys_AddSurveysToMentoringProgram',
        description: 'mentoringSurveys_AddSurveysToMentoringProgramDescription',
      }
    : {
        title: 'surveys_AddSurveysToYourPlatform',
        description: 'surveys_AddSurveysToYourPlatformDescription',
      };

  constructor() {
    this.load();
    inject(EventLogService).log('adminend', 'survey_view_all');
  }

  /**
   * Can be called again after a failure: the reducer clears the list and the failure mark on this
   * action, and a load still under way is dropped for the new one.
   */
  protected load(): void {
    this.store.dispatch(SurveysActions.getSurveysBoard({ programId: this.scope.programId }));
  }

  /**
   * A list that has not arrived counts as 0 surveys. Paths are relative to the current route, so
   * the same code reaches the form of the platform and that of a program.
   */
  protected create(): void {
    if (this.scope.hasRoomBeside(this.surveys()?.length ?? 0)) {
      void this.router.navigate(['create'], { relativeTo: this.route });
    } else {
      // The dialog opens on the call itself, so the returned observable can go unused.
      this.scope.tellThatItIsFull();
    }
  }

  protected edit({ id }: SurveyItem): void {
    void this.router.navigate(['edit', id], { relativeTo: this.route });
  }

  protected delete({ id }: SurveyItem): void {
    const data: SmallDialogData = {
      dialogTitle: 'surveys_SureRemoveSurvey',
      dialogContent: 'surveys_NotAbleRecoverTheSurvey',
      confirmBtnTitle: 'surveys_RemoveSurveyCapitals',
    };
    this.dialog
      .open<DialogSmallComponent, SmallDialogData, true>(DialogSmallComponent, { data })
      .afterClosed()
      .subscribe((isSure) => {
        // Closing the dialog without a choice gives undefined, which leaves the survey alone.
        if (isSure) {
          this.scope.log('survey_form_delete', id);
          // The survey stays in the list until the back end confirms: the reducer drops it on the
          // success action, not on this one.
          this.store.dispatch(SurveysActions.deleteSurvey({ surveyId: id, programId: this.scope.programId }));
        }
      });
  }

  protected copyLink({ id }: SurveyItem): void {
    // 'link' replaces the default type, and the event is logged even when the copying then fails.
    this.scope.log('survey_share', id, 'link');
    if (this.clipboard.copy(`${this.znApiService.urlAddress}/survey/${id}`)) {
      this.notices.tell('surveys_LinkCopied');
    }
  }

  protected sendByEmail({ id }: SurveyItem): void {
    const { programId } = this.scope;
    this.scope.log('survey_share', id, 'email');
    MessageUserDialogComponent.open(this.dialog, {
      surveyId: id,
      programId: programId ?? undefined,
      // Runs only when the dialog calls it, so the log entry above marks the opening, not a sent
      // message. The service takes null for the platform, whereas the dialog data takes undefined.
      send: (message) => this.surveysService.postMessageSend(message, id, programId),
    });
  }

  protected download(survey: SurveyItem): void {
    this.loadingService.start();
    // The service saves the file itself, so only failures need a handler here. finalize runs on
    // success and failure alike, which gives the start above its stop.
    this.surveysService
      .getSurveyResultsCsv(survey, this.scope.programId)
      .pipe(finalize(() => this.loadingService.stop()))
      .subscribe({ error: failureIsTold });
  }
}
