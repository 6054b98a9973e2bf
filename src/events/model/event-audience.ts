import type { EventInvitationType } from './event-invitation-type';
import type { EventPerson } from './event-person';

/** Whom an event invites, and by what they were chosen. */
export interface EventAudience {
  invitationType: EventInvitationType;
  isSendEmailInvitation: boolean;
  filterUserTypes: readonly { id: number }[];
  categoryFieldItems: readonly { id: number; categoryFieldId: number }[];
  company: { id: number } | null;
  companyId: number | null;
  filterLocations: readonly { formattedAddress?: string }[];
  invitedUsers: readonly Pick<EventPerson, 'id' | 'firstName' | 'lastName' | 'photoUrl'>[];
}
