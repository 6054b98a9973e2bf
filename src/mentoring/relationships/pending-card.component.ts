import { Component, inject, input, signal } from '@angular/core';
import { MatDialog } from '@angular/material/dialog';
import { MatIcon } from '@angular/material/icon';
import { finalize, firstValueFrom } from 'rxjs';
import { failureIsTold } from '../../core/feedback/failure-is-told';
import { NoticesService } from '../../core/feedback/notices.service';
import { StringHelper } from '../../core/helpers/string-helper';
import { injectHasGoneOn } from '../../core/navigation/has-gone-on';
import { LanguageService } from '../../core/translations/language.service';
import { EventLogService } from '../../core/usage-events/event-log.service';
import { RequestStatus } from '../../profile/model/request-status';
import { injectAsk } from '../../shared/dialogs/ready-made/ask';
import { TranslatePipe } from '../../shared/pipes/translate.pipe';
import { injectWriteTo } from '../../shared/private-message/write-to';
import { isOffer, type MentoringRelationship } from './mentoring-relationship';
import { RelationshipPersonComponent } from './relationship-person.component';
import { RequestDirection } from './request-direction';
import { RequestMessageComponent } from './request-message.component';
import { UserMentoringService } from './user-mentoring.service';

/** A request that waits: the one who was asked answers it, the other one can take it back. */
@Component({
  selector: 'pending-card',
  imports: [MatIcon, RelationshipPersonComponent, RequestMessageComponent, TranslatePipe],
  templateUrl: './pending-card.component.html',
  styleUrl: './bond.scss',
})
export class PendingCardComponent {
  private readonly dialog = inject(MatDialog);
  private readonly userMentoringService = inject(UserMentoringService);
  private readonly languageService = inject(LanguageService);
  private readonly notices = inject(NoticesService);
  private readonly eventLogService = inject(EventLogService);
  private readonly hasGoneOn = injectHasGoneOn();
  private readonly ask = injectAsk();
  private readonly writeTo = injectWriteTo();

  readonly myRequest = input.required<MentoringRelationship>();
  readonly index = input.required<number>();

  protected readonly RequestDirection = RequestDirection;
  protected readonly RequestStatus = RequestStatus;
  /** On its way to the back end. */
  protected readonly newStatus = signal<RequestStatus | null>(null);

  protected async accept(): Promise<void> {
    const request = this.myRequest();
    const question = isOffer(request) ? 'approveMentoringOfferMessage' : 'approveMentoringMessage';
    const isApproved = await this.ask({
      dialogContent: StringHelper.replaceAll(this.languageService.translate(question), [
        { replace: '#FirstName#', with: request.user.firstName },
        { replace: '#firstName', with: request.user.firstName },
        { replace: '#MentoringOption#', with: this.languageService.translate(request.mentoringTypeTranslationKey) },
      ]),
      cancelable: false,
    });
    if (isApproved) {
      this.update(RequestStatus.Current, 'mentoring_accept');
    }
  }

  protected async decline(): Promise<void> {
    const { DeclineDialogComponent } = await import('./decline-dialog.component');
    const dialogRef = this.dialog.open<unknown, MentoringRelationship, boolean>(DeclineDialogComponent, {
      data: this.myRequest(),
      width: '700px',
    });
    if (await firstValueFrom(dialogRef.afterClosed())) {
      this.log('mentoring_decline');
      this.goOn();
    }
  }

  protected async cancel(): Promise<void> {
    const isApproved = await this.ask({
      dialogContentKey: 'canelMentoringMessage',
      approveButtonTextKey: 'cancelRequest',
      isWarning: true,
    });
    if (isApproved) {
      this.update(RequestStatus.Canceled, 'mentoring_cancel');
    }
  }

  protected write(): void {
    const { user, requestStatus } = this.myRequest();
    this.eventLogService.log('userend', 'mentoring_message_user', {
      target: String(user.id),
      status: RequestStatus[requestStatus],
    });
    this.writeTo(user);
  }

  private update(status: RequestStatus, eventName: string): void {
    this.log(eventName);
    this.newStatus.set(status);
    this.userMentoringService
      .updateRequest(this.myRequest(), status)
      .pipe(finalize(() => this.newStatus.set(null)))
      .subscribe({ next: () => this.goOn(), error: failureIsTold });
  }

  /** The card has gone to another tab. */
  private goOn(): void {
    this.notices.tell('UpdateSuccessful');
    if (!this.hasGoneOn()) {
      this.userMentoringService.openFirstStatus();
    }
  }

  private log(eventName: string): void {
    const request = this.myRequest();
    this.eventLogService.log('userend', eventName, {
      // The analytics count an offer where the mentee has asked.
      type: isOffer(request) ? 'request' : 'offer',
      target: String(request.user.id),
    });
  }
}
