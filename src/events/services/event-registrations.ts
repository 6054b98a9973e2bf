import { Service } from '@angular/core';
import { Subject } from 'rxjs';
import type { EventItem } from '../model/event-item';

/** What a changed registration makes of an event. */
type RegistrationChange = Partial<Pick<EventItem, 'userRegistrationType' | 'isEventReachAttendeeLimit'>>;

/** Tells every page and list that holds an event how the member stands with it now. */
@Service()
export class EventRegistrations extends Subject<RegistrationChange & { eventId: number }> {}
