/*
 * Holds which program, if any, a page is about, and answers what depends on it: which quota
 * applies and how usage is logged. The program id is read once from the route snapshot, so it
 * stays fixed for the life of the instance. Callers ask for room first and show the notice when
 * there is none.
 */
import { inject, Injectable } from '@angular/core';
import { MatDialog } from '@angular/material/dialog';
import { ActivatedRoute } from '@angular/router';
import type { Observable } from 'rxjs';
import { ZnEnvironment } from '../core/environment/zn-environment';
import { SubscriptionService } from '../core/settings/subscription.service';
import { EventLogService } from '../core/usage-events/event-log.service';
import type { InfoDialogData } from '../shared/dialogs/ready-made/info-dialog-data';
import { InfoDialogComponent } from '../shared/dialogs/ready-made/info-dialog.component';

/** Whose surveys a page shows: those of the platform, or of one mentoring program. Each page provides its own. */
@Injectable()
export class SurveysScope {
  private readonly featureSettings = inject(SubscriptionService).featureSettings;
  private readonly eventLogService = inject(EventLogService);
  private readonly environment = inject(ZnEnvironment);
  private readonly dialog = inject(MatDialog);

  /** Null for the platform. */
  readonly programId = inject(ActivatedRoute).snapshot.paramMap.get('id');

  /**
   * Whether one more survey fits beside those that exist. With a quota of 3, a count of 2 passes
   * and 3 does not. A quota of 0 or none, or settings that are not there yet, means no limit.
   */
  hasRoomBeside(count: number): boolean {
    const settings = this.featureSettings();
    const quota = this.programId ? settings?.maxAllowedMentoringSurveysLimit : settings?.maxAllowedPlatformSurveysLimit;
    return !quota || count < quota;
  }

  /** Answers once the notice is closed. */
  tellThatItIsFull(): Observable<unknown> {
    const data: InfoDialogData = {
      dialogTitleKey: 'surveys_ReachedLimit',
      dialogContentKey: 'surveys_ReachedLimitDescription',
      dialogImgPath: `${this.environment.cdnUrl}/global/page-locked.svg`,
      shouldHaveApproveButton: false,
      cancelable: true,
      cancelButtonText: 'closeCapitals',
    };
    // Opens the dialog at once, subscribed to or not; subscribing only serves to wait for the
    // closing.
    return this.dialog.open(InfoDialogComponent, { data }).afterClosed();
  }

  /**
   * The default type follows the scope, 'program' or 'platform'; sharing passes 'link' or 'email'
   * instead.
   */
  log(event: string, surveyId: string, type = this.programId ? 'program' : 'platform'): void {
    const target = { survey_id: surveyId, program_id: this.programId, group_id: null };
    this.eventLogService.log('adminend', event, { target, type });
  }
}
