import { Service } from '@angular/core';
import { Subject } from 'rxjs';
import type { EventItem } from '../model/event-item';

/** What a changed registration makes of an event. */
export type RegistrationChange = Pick<EventItem, 'userRegistrationType' | 'isEventReachAttendeeLimit'>;

/** Tells every list that holds an event how the member stands with it now. */
@Service()
export class EventRegistrations extends Subject<RegistrationChange & { eventId: number }> {}
