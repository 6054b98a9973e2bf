import type { EventItem } from '../../../src/events/model/event-item.ts';
import type { EventPerson } from '../../../src/events/model/event-person.ts';
import { groupById } from '../../community/groups.ts';
import { personById } from '../../community/people.ts';
import type { Person } from '../../community/person.ts';
import { wallClock } from '../../community/time.ts';
import { type CommunityEvent, goingIds, registrationOf } from './events.ts';
import { audienceRecord } from './invitation.ts';

/** How answers carry an event. Its guests, and whom it invites, come with a single one only. */
export function eventRecord(event: CommunityEvent, me: Person, withGuests = false): Partial<EventItem> {
  return {
    id: event.id,
    name: event.name,
    description: event.description,
    shortDescription: event.shortDescription,
    createDate: wallClock(event.created),
    startDate: event.start,
    endDate: event.end,
    timeZone: event.timeZone,
    photoUrl: event.photoUrl,
    thumbPhotoUrl: event.photoUrl,
    originalPhotoUrl: event.photoUrl,
    formattedAddress: event.location?.formattedAddress ?? '',
    location: event.location,
    rsvpType: event.rsvpType,
    externalUrl: event.externalUrl,
    userRegistrationType: registrationOf(event, me.id),
    eventSettings: { limit: event.limit },
    rsvpUsersCountDto: { registeredUsersCount: goingIds(event).length },
    isUserInvited: event.invitedIds.includes(me.id),
    createUserId: event.authorId,
    creatorUser: person(event.authorId),
    isPublic: event.isPublic,
    externalId: event.externalId ?? null,
    fileUrl: event.fileUrl ?? null,
    fileName: event.fileName ?? null,
    // Only those who host it learn where it is started.
    baseZoomMeeting: event.meeting ? { ...event.meeting, ...(!me.isSchoolAdmin && { startUrl: '' }) } : null,
    baseGroups: event.groupIds.map(groupById).map(({ id, name }) => ({ id, name })),
    ...(withGuests && { rsvps: goingIds(event).map(person), ...audienceRecord(event.invitation) }),
  };
}

function person(personId: number): EventPerson {
  const { id, firstName, lastName, pronouns, jobTitle, company, photoUrl } = personById(personId);
  return { id, firstName, lastName, pronouns, jobTitle, companyName: company, photoUrl };
}
