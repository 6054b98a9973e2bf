import { inject, Service } from '@angular/core';
import { MatDialog } from '@angular/material/dialog';
import { filter, type Observable, takeUntil, tap } from 'rxjs';
import { failureIsTold } from '../../core/feedback/failure-is-told';
import { NoticesService } from '../../core/feedback/notices.service';
import { EventLogService } from '../../core/usage-events/event-log.service';
import type { EventItem } from '../model/event-item';
import { getEventLogExtraFields } from '../model/event-log';
import { RsvpRegistrationType } from '../model/rsvp-registration-type';
import { RsvpSelectionType } from '../model/rsvp-selection-type';
import { EventRegistrations } from './event-registrations';
import { EventsService } from './events.service';

/** Registers members for events, or takes that back, and tells them how it went. */
@Service()
export class EventRegistrationService {
  private readonly eventsService = inject(EventsService);
  private readonly notices = inject(NoticesService);
  private readonly eventLogService = inject(EventLogService);
  private readonly dialog = inject(MatDialog);
  private readonly registrations = inject(EventRegistrations);

  /** `usageEvent` names the place from which it was done. Whoever shows the event hears of it from `EventRegistrations`. */
  change(event: EventItem, selection: RsvpSelectionType, usageEvent: string, groupId?: number): Observable<unknown> {
    const isGoing = selection === RsvpSelectionType.Going || selection === RsvpSelectionType.OnWaitingList;
    return this.eventsService.updateEventRsvp(event.id, isGoing, groupId).pipe(
      tap((registration) => {
        this.notices.tell('rsvpChanged');
        this.eventLogService.log('userend', usageEvent, getEventLogExtraFields(event.id, groupId, registration));
        if (isGoing) {
          this.join(event, registration);
        } else {
          this.leave(event, groupId);
        }
      }),
    );
  }

  private join({ id: eventId }: EventItem, userRegistrationType: RsvpRegistrationType): void {
    const isWaiting = userRegistrationType === RsvpRegistrationType.InWaitingList;
    this.registrations.next({ eventId, userRegistrationType, isEventReachAttendeeLimit: isWaiting });
    if (isWaiting) {
      void this.tellAboutWaitingList();
    }
  }

  /** Whether somebody else takes the place shows later. By then the member may have registered again, which tells more. */
  private leave({ id: eventId, eventSettings }: EventItem, groupId?: number): void {
    this.registrations.next({ eventId, userRegistrationType: RsvpRegistrationType.None });
    if (eventSettings.limit !== null) {
      this.eventsService
        .getIsEventReachAttendeesLimit(eventId, groupId)
        .pipe(takeUntil(this.registrations.pipe(filter((change) => change.eventId === eventId))))
        .subscribe({
          next: (isEventReachAttendeeLimit) => this.registrations.next({ eventId, isEventReachAttendeeLimit }),
          error: failureIsTold,
        });
    }
  }

  private async tellAboutWaitingList(): Promise<void> {
    const { InfoDialogComponent } = await import('../../shared/dialogs/ready-made/info-dialog.component');
    this.dialog.open(InfoDialogComponent, {
      data: {
        dialogMaterialIconName: 'pending_actions',
        dialogSubTitleKey: 'events_YouHaveBeenAddedToWaitingList',
        dialogSubContentKey: 'events_YouWillBeNotifiedByEmailIfAddToEvent',
      },
    });
  }
}
