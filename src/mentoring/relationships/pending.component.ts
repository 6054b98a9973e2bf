import { Component, computed, inject, linkedSignal } from '@angular/core';
import { ObjectHelper } from '../../core/helpers/object-helper';
import { RequestStatus } from '../../profile/model/request-status';
import { TranslatePipe } from '../../shared/pipes/translate.pipe';
import { NoRelationshipsComponent } from './no-relationships.component';
import { PendingCardComponent } from './pending-card.component';
import { RequestDirection } from './request-direction';
import { UserMentoringService } from './user-mentoring.service';

/** Requests that wait for an answer: those that the member received, or those that the member sent. */
@Component({
  selector: 'pending',
  imports: [NoRelationshipsComponent, PendingCardComponent, TranslatePipe],
  template: `
    @if (pendingRequests().length) {
      <div class="line far">
        @if (mentoring.statuses().length < 2) {
          <h2>{{ 'pendingRequests' | translate }}</h2>
        }
        <div class="toggle" role="group" [attr.aria-label]="'pendingRequests' | translate">
          @for (choice of choices(); track choice.direction) {
            <button
              type="button"
              [attr.aria-pressed]="choice.direction === direction()"
              [class.on]="choice.direction === direction()"
              [disabled]="!choice.hasRequests"
              [id]="choice.id"
              (click)="direction.set(choice.direction)"
            >
              {{ RequestDirection[choice.direction] | translate }}
            </button>
          }
        </div>
      </div>
      @for (request of displayedRequests(); track request.mentoringRelationshipId) {
        <pending-card [index]="$index" [myRequest]="request" />
      }
    } @else if (mentoring.mentoringRequests()) {
      <no-relationships />
    }
  `,
  styles: `
    :disabled {
      cursor: default;
      opacity: 0.6;
    }
  `,
  host: { class: 'stack' },
})
export class PendingComponent {
  protected readonly mentoring = inject(UserMentoringService);
  protected readonly RequestDirection = RequestDirection;

  /** Every page reads the list anew: the same requests are no change, and must not undo what was chosen meanwhile. */
  protected readonly pendingRequests = computed(
    () =>
      (this.mentoring.mentoringRequests() ?? []).filter(
        ({ requestStatus, requestDirection }) =>
          requestStatus === RequestStatus.Pending && requestDirection !== RequestDirection.Admin,
      ),
    { equal: ObjectHelper.isDeepEqual },
  );
  protected readonly choices = computed(() =>
    [
      { direction: RequestDirection.Received, id: 'directionSwitchButtonsChangeDirectionRecievedButton' },
      { direction: RequestDirection.Sent, id: 'directionSwitchButtonsChangeDirectionSentButton' },
    ].map((choice) => ({ ...choice, hasRequests: this.requestsOf(choice.direction).length > 0 })),
  );
  /** What waits for the member comes first, again with every change of the list. */
  protected readonly direction = linkedSignal<RequestDirection>(() =>
    this.requestsOf(RequestDirection.Received).length ? RequestDirection.Received : RequestDirection.Sent,
  );
  protected readonly displayedRequests = computed(() => this.requestsOf(this.direction()));

  private requestsOf(direction: RequestDirection) {
    return this.pendingRequests().filter(({ requestDirection }) => requestDirection === direction);
  }
}
