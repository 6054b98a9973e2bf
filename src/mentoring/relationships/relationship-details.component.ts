import { Component, computed, inject, input, type OnInit, signal } from '@angular/core';
import { rxResource } from '@angular/core/rxjs-interop';
import { MatDialog } from '@angular/material/dialog';
import { MatIcon } from '@angular/material/icon';
import { finalize, map } from 'rxjs';
import { ZnEnvironment } from '../../core/environment/zn-environment';
import { failureIsTold } from '../../core/feedback/failure-is-told';
import { UsersService } from '../../core/member/users.service';
import { EventLogService } from '../../core/usage-events/event-log.service';
import { RequestStatus } from '../../profile/model/request-status';
import { injectAsk } from '../../shared/dialogs/ready-made/ask';
import type { MediumDialogData } from '../../shared/dialogs/ready-made/medium-dialog-data';
import { TranslatePipe } from '../../shared/pipes/translate.pipe';
import { AwaitedComponent } from '../../shared/widgets/awaited.component';
import { MilestonesService, sortMilestoneByDueDateThenNoDueDate } from '../milestones/milestones.service';
import { TaskCardComponent } from '../milestones/task-card.component';
import { MentoringRoleEnum } from '../model/mentoring-role';
import { type RelationshipMilestone, TaskStatusType } from '../model/milestone';
import { isOffer, type MentoringRelationship } from './mentoring-relationship';
import { RequestDirection } from './request-direction';
import { RequestMessageComponent } from './request-message.component';

const declineTitleKeys: Partial<Record<RequestDirection, string>> = {
  [RequestDirection.Received]: 'receivedDeclineMessageTitle',
  [RequestDirection.Sent]: 'declinedCardSubject',
};

/** What a relationship is about and how far it has come, or why there is none. */
@Component({
  selector: 'relationship-details',
  imports: [AwaitedComponent, MatIcon, RequestMessageComponent, TaskCardComponent, TranslatePipe],
  templateUrl: './relationship-details.component.html',
  styles: `
    :host,
    .said,
    ol {
      display: grid;
      grid-template-columns: minmax(0, 1fr);
      gap: var(--s-4);
    }

    .said,
    ol {
      gap: var(--s-2);
    }

    .comment-body {
      max-inline-size: min(100%, 78ch);
      white-space: pre-wrap;
    }

    ol {
      counter-reset: milestone;
    }

    @media (prefers-reduced-motion: no-preference) {
      :host {
        transition: opacity var(--slow);

        @starting-style {
          opacity: 0;
        }
      }
    }
  `,
})
export class RelationshipDetailsComponent implements OnInit {
  private readonly dialog = inject(MatDialog);
  private readonly environment = inject(ZnEnvironment);
  private readonly milestonesService = inject(MilestonesService);
  private readonly eventLogService = inject(EventLogService);
  private readonly currentUser = inject(UsersService).currentUser;
  private readonly translatePipe = inject(TranslatePipe);
  private readonly ask = injectAsk();

  readonly request = input.required<MentoringRelationship>();
  /** Of its card on the page, from 0. */
  readonly index = input(0);

  protected readonly RequestStatus = RequestStatus;
  protected readonly isDeclined = computed(() => this.request().requestStatus === RequestStatus.Declined);
  protected readonly declineTitle = computed(() => {
    const { requestDirection, user, mentoringTypeTranslationKey } = this.request();
    const key = declineTitleKeys[requestDirection];
    return (
      key &&
      this.translatePipe.transform(key, 'capitalize_first_letter', [
        { replace: '#FirstName#', with: user.firstName },
        { replace: '#firstName', with: user.firstName },
        { replace: '#mentoringType', with: this.translatePipe.transform(mentoringTypeTranslationKey) },
        {
          replace: '#RequestOrOffer#',
          with: this.translatePipe.transform(isOffer(this.request()) ? 'offer' : 'request'),
        },
      ])
    );
  });
  protected readonly milestones = rxResource({
    params: () => (this.isDeclined() ? undefined : this.request().mentoringRelationshipId),
    stream: ({ params: id }) =>
      this.milestonesService.getRelationshipMilestones(id).pipe(map(sortMilestoneByDueDateThenNoDueDate)),
  });
  protected readonly isSaving = signal(false);

  ngOnInit(): void {
    this.log('milestone_relationship_view_all');
  }

  protected async onMilestoneComplete(milestone: RelationshipMilestone, isCompleted: boolean): Promise<void> {
    if (!isCompleted && !(await this.confirmUndo())) {
      return;
    }
    const status = isCompleted ? TaskStatusType.Completed : TaskStatusType.Active;
    const dateCompleted = isCompleted ? new Date().toISOString() : null;
    this.isSaving.set(true);
    this.milestonesService
      .updateUserMilestone(milestone.id, status, this.request().mentoringRelationshipId)
      .pipe(finalize(() => this.isSaving.set(false)))
      .subscribe({
        next: () => {
          this.milestones.update((milestones) =>
            milestones?.map((other) => (other.id === milestone.id ? { ...other, status, dateCompleted } : other)),
          );
          this.log(isCompleted ? 'milestone_relationship_complete' : 'milestone_relationship_undo_complete', milestone);
          if (isCompleted) {
            void this.celebrate();
          }
        },
        error: failureIsTold,
      });
  }

  protected log(eventName: string, milestone?: RelationshipMilestone): void {
    const { mentoringRelationshipId: relationshipId, mentoringRole, user } = this.request();
    const myId = this.currentUser()?.id;
    const [mentorId, menteeId] = mentoringRole === MentoringRoleEnum.Mentor ? [user.id, myId] : [myId, user.id];
    this.eventLogService.log('userend', eventName, {
      target: {
        ...(milestone && {
          milestoneId: milestone.id,
          milestoneDueDate: milestone.dueDate?.absoluteDueDate ?? '',
        }),
        relationshipId,
        menteeId,
        mentorId,
      },
      // So it is recorded on every device.
      type: 'mobile',
    });
  }

  private confirmUndo(): Promise<boolean | undefined> {
    return this.ask({
      dialogTitleKey: 'mentoringMilestones_ConfirmUndoCompletion',
      dialogContentKey: 'mentoringMilestones_YouCanAlwaysMarkAsCompleted',
      approveButtonTextKey: 'yesImSure_Capitals',
      cancelButtonTextKey: 'noKeepAsCompleted_Capitals',
    });
  }

  private async celebrate(): Promise<void> {
    const { DialogMediumComponent } = await import('../../shared/dialogs/ready-made/dialog-medium.component');
    this.dialog.open<unknown, MediumDialogData>(DialogMediumComponent, {
      data: {
        isCloseButton: true,
        dialogTitle: 'mentoringMilestones_SuccessfullyCompletedMilestone',
        animationPath: `${this.environment.cdnUrl}/global/mentoring/animations/milestone-completed.json`,
        animationContainerHeight: 250,
        animationContainerWidth: 250,
      },
    });
  }
}
