import { inject, Service } from '@angular/core';
import { MatDialog } from '@angular/material/dialog';
import { catchError, EMPTY, map, type Observable, of, startWith, switchMap, tap } from 'rxjs';
import { NoticesService } from '../../core/feedback/notices.service';
import { EventLogService } from '../../core/usage-events/event-log.service';
import type { EventItem } from '../model/event-item';
import { getEventLogExtraFields } from '../model/event-log';
import { RsvpRegistrationType } from '../model/rsvp-registration-type';
import { RsvpSelectionType } from '../model/rsvp-selection-type';
import { EventRegistrations, type RegistrationChange } from './event-registrations';
import { EventsService } from './events.service';

/** Registers members for events, or takes that back, and tells them how it went. */
@Service()
export class EventRegistrationService {
  private readonly eventsService = inject(EventsService);
  private readonly notices = inject(NoticesService);
  private readonly eventLogService = inject(EventLogService);
  private readonly dialog = inject(MatDialog);
  private readonly registrations = inject(EventRegistrations);

  /** `usageEvent` names the place from which it was done. A freed place is told once the back end knows who takes it. */
  change(
    event: EventItem,
    selection: RsvpSelectionType,
    usageEvent: string,
    groupId?: number,
  ): Observable<RegistrationChange> {
    const isGoing = selection === RsvpSelectionType.Going || selection === RsvpSelectionType.OnWaitingList;
    return this.eventsService.updateEventRsvp(event.id, isGoing, groupId).pipe(
      tap((registration) => {
        this.notices.tell('rsvpChanged');
        this.eventLogService.log('userend', usageEvent, getEventLogExtraFields(event.id, groupId, registration));
      }),
      switchMap((registration) => (isGoing ? of(this.join(registration)) : this.leave(event, groupId))),
      tap((change) => this.registrations.next({ eventId: event.id, ...change })),
    );
  }

  private join(userRegistrationType: RsvpRegistrationType): RegistrationChange {
    const isWaiting = userRegistrationType === RsvpRegistrationType.InWaitingList;
    if (isWaiting) {
      void this.tellAboutWaitingList();
    }
    return { userRegistrationType, isEventReachAttendeeLimit: isWaiting };
  }

  private leave(event: EventItem, groupId?: number): Observable<RegistrationChange> {
    const change = (isEventReachAttendeeLimit: boolean) => ({
      userRegistrationType: RsvpRegistrationType.None,
      isEventReachAttendeeLimit,
    });
    const isLimitReached$ =
      event.eventSettings.limit === null
        ? EMPTY
        : this.eventsService.getIsEventReachAttendeesLimit(event.id, groupId).pipe(catchError(() => EMPTY));
    return isLimitReached$.pipe(startWith(event.isEventReachAttendeeLimit), map(change));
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
