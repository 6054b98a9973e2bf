import type { EventFields } from '../../core/usage-events/platform-event';
import { RsvpRegistrationType } from './rsvp-registration-type';

const registrationNames: Record<RsvpRegistrationType, string> = {
  [RsvpRegistrationType.None]: 'not_going',
  [RsvpRegistrationType.Registered]: 'going',
  [RsvpRegistrationType.InWaitingList]: 'waiting_list',
};

/** What usage events tell about an event and, where it matters, the member's registration. */
export function getEventLogExtraFields(
  eventId: number,
  groupId?: number | null,
  registration?: RsvpRegistrationType,
): EventFields {
  return {
    target: String(eventId),
    ...(groupId && { group_id: String(groupId) }),
    ...(registration !== undefined && { type: registrationNames[registration] }),
  };
}
