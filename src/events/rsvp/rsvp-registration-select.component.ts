import { Component, computed, inject, input, output, signal } from '@angular/core';
import { MatIcon } from '@angular/material/icon';
import { MatMenuModule } from '@angular/material/menu';
import { failureIsTold } from '../../core/feedback/failure-is-told';
import { YesNoDialogComponent } from '../../shared/dialogs/yes-no-dialog.component';
import { TranslatePipe } from '../../shared/pipes/translate.pipe';
import { RsvpRegistrationType } from '../model/rsvp-registration-type';
import { RsvpSelectionType } from '../model/rsvp-selection-type';
import { EventsService } from '../services/events.service';

/** Shows whether the member comes to an event, and tells what the member wants to change about it. */
@Component({
  selector: 'rsvp-registration-select',
  imports: [MatIcon, MatMenuModule, TranslatePipe, YesNoDialogComponent],
  templateUrl: './rsvp-registration-select.component.html',
  styleUrl: './rsvp-registration-select.component.scss',
})
export class RsvpRegistrationSelectComponent {
  private readonly eventsService = inject(EventsService);

  readonly eventId = input.required<number>();
  readonly groupId = input<number>();
  readonly eventAttendeeLimit = input<number | null>(null);
  readonly isEventReachLimit = input(false);
  readonly userRegistrationType = input.required<RsvpRegistrationType>();
  /** Nobody can register any more; registrations can still be given up. */
  readonly isDisabled = input(false);
  /** Registering is what the page is for. */
  readonly isMainAction = input(false);
  readonly notifyRsvpSelectionChanged = output<RsvpSelectionType>();

  protected readonly Registration = RsvpRegistrationType;
  /** Lists hold one for each event. */
  protected readonly idEnd = computed(() => (this.isMainAction() ? '' : `-${this.eventId()}`));
  protected readonly shouldShowRemoveRsvpDialogConfirm = signal(false);
  /** Whoever waits takes a place that is given up, so the event stays full. */
  private readonly isWaitingListExists = signal(false);
  protected readonly isEventReachedAttendeeLimit = computed(
    () => this.isWaitingListExists() || this.isEventReachLimit(),
  );

  protected register(): void {
    const { OnWaitingList, Going } = RsvpSelectionType;
    this.notifyRsvpSelectionChanged.emit(this.isEventReachedAttendeeLimit() ? OnWaitingList : Going);
  }

  protected giveUp(): void {
    const isRegistered = this.userRegistrationType() === RsvpRegistrationType.Registered;
    const removal = isRegistered ? RsvpSelectionType.NotGoing : RsvpSelectionType.LeaveWaitingList;
    if (!this.eventAttendeeLimit()) {
      this.notifyRsvpSelectionChanged.emit(removal);
      return;
    }
    this.eventsService.getHasActualWaitingList(this.eventId(), this.groupId()).subscribe({
      next: (hasWaitingList) => {
        if (hasWaitingList) {
          this.isWaitingListExists.set(true);
          this.shouldShowRemoveRsvpDialogConfirm.set(true);
        } else {
          this.notifyRsvpSelectionChanged.emit(removal);
        }
      },
      error: failureIsTold,
    });
  }

  protected unregisterFromEvent(): void {
    this.notifyRsvpSelectionChanged.emit(RsvpSelectionType.NotGoing);
  }
}
