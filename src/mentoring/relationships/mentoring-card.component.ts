import { Component, computed, inject, input, signal } from '@angular/core';
import { MatIcon } from '@angular/material/icon';
import { RouterLink } from '@angular/router';
import { finalize } from 'rxjs';
import { injectCanCall } from '../../calls/call-availability';
import { VideoChatEntityType } from '../../calls/model/video-chat-entity-type';
import { MobileService } from '../../core/device/mobile.service';
import { failureIsTold } from '../../core/feedback/failure-is-told';
import { NoticesService } from '../../core/feedback/notices.service';
import { injectHasGoneOn } from '../../core/navigation/has-gone-on';
import { LanguageService } from '../../core/translations/language.service';
import { EventLogService } from '../../core/usage-events/event-log.service';
import { RequestStatus } from '../../profile/model/request-status';
import { injectAsk } from '../../shared/dialogs/ready-made/ask';
import { TranslatePipe } from '../../shared/pipes/translate.pipe';
import { injectWriteTo } from '../../shared/private-message/write-to';
import type { MentoringRelationship } from './mentoring-relationship';
import { RelationshipDetailsComponent } from './relationship-details.component';
import { RelationshipPersonComponent } from './relationship-person.component';
import { UserMentoringService } from './user-mentoring.service';

/** A relationship, or a request that was answered: how to reach the other member, and on demand what it is about. */
@Component({
  selector: 'mentoring-card',
  imports: [MatIcon, RelationshipDetailsComponent, RelationshipPersonComponent, RouterLink, TranslatePipe],
  templateUrl: './mentoring-card.component.html',
  styleUrl: './bond.scss',
})
export class MentoringCardComponent {
  private readonly userMentoringService = inject(UserMentoringService);
  private readonly languageService = inject(LanguageService);
  private readonly notices = inject(NoticesService);
  private readonly eventLogService = inject(EventLogService);
  private readonly hasGoneOn = injectHasGoneOn();
  private readonly ask = injectAsk();
  private readonly isMobile = inject(MobileService).isMobileModeOn;

  readonly currentRequest = input.required<MentoringRelationship>();
  /** On the page, from 0. */
  readonly index = input.required<number>();
  /** Whether the two can plan a meeting, if the other member allows it. */
  readonly displayMentoringSocials = input(false);

  protected readonly RequestStatus = RequestStatus;
  protected readonly VideoChatEntityType = VideoChatEntityType;
  protected readonly writeTo = injectWriteTo();
  protected readonly canCall = injectCanCall(() => {
    const { canDisplayMessage, user } = this.currentRequest();
    return canDisplayMessage ? user.id : null;
  });
  protected readonly endId = computed(() =>
    this.isMobile()
      ? `mentoringCardEndRelationshipDialogMobile${this.index() ? `_${this.index()}` : ''}`
      : `userActions${this.currentRequest().user.id}EndRelationshipButton`,
  );
  protected readonly isOpen = signal(false);
  protected readonly isEnding = signal(false);

  protected logSchedule(): void {
    this.eventLogService.log('userend', 'mentoring_calendar_click', {
      target: `Current user write a message to: ${this.currentRequest().user.id}`,
    });
  }

  protected async end(): Promise<void> {
    const request = this.currentRequest();
    const isApproved = await this.ask({
      dialogContent: `${this.languageService.translate('endMentoringRelationshipMessage')}?`,
      approveButtonTextKey: 'yes',
      isWarning: true,
    });
    if (!isApproved) {
      return;
    }
    this.isEnding.set(true);
    this.userMentoringService
      .updateRequest(request, RequestStatus.Past)
      .pipe(finalize(() => this.isEnding.set(false)))
      .subscribe({
        next: () => {
          this.eventLogService.log('userend', 'mentoring_relationship_end', { target: String(request.user.id) });
          this.notices.tell('UpdateSuccessful');
          // The card goes to another tab.
          if (!this.hasGoneOn()) {
            this.userMentoringService.openFirstStatus();
          }
        },
        error: failureIsTold,
      });
  }
}
