import type { PlatformLocation } from '../../core/google/platform-location';
import type { EventAudience } from './event-audience';
import type { EventPerson } from './event-person';
import { EventRsvpType } from './event-rsvp-type';
import { RsvpRegistrationType } from './rsvp-registration-type';
import type { ZoomMeeting } from './zoom-meeting';

/**
 * An event. Changes make new records. Its times are those of a clock at its place, without a zone. Only a single event
 * tells whom it invites.
 */
export interface EventItem extends Partial<EventAudience> {
  id: number;
  name: string;
  /** Markup, as is the teaser. */
  description: string;
  shortDescription: string;
  createDate: string;
  /** "2021-05-03T18:30:00" */
  startDate: string;
  endDate: string;
  /** The zone of the place: "UTC", "UTC+3", "UTC+5:30". */
  timeZone: string;

  photoUrl: string;
  thumbPhotoUrl?: string;
  originalPhotoUrl?: string;
  fileUrl?: string | null;
  fileName?: string | null;

  formattedAddress: string;
  location?: PlatformLocation | null;

  rsvpType: EventRsvpType;
  externalUrl: string | null;
  /** Its number in another system. */
  externalId?: string | null;
  userRegistrationType: RsvpRegistrationType;
  /** Without a limit anybody can come. */
  eventSettings: { limit: number | null };
  rsvpUsersCountDto: { registeredUsersCount: number } | null;
  isEventReachAttendeeLimit: boolean;
  isUserInvited?: boolean;
  rsvps?: readonly EventPerson[];

  createUserId?: number | null;
  creatorUser?: EventPerson | null;
  isPublic?: boolean;
  /** The groups that the event was posted in. */
  baseGroups: readonly { id: number; name: string }[];
  baseZoomMeeting?: ZoomMeeting | null;
}

/** Completes an event as the back end sends it: much may be missing there. */
export function toEventItem(record: Partial<EventItem>): EventItem {
  const event: EventItem = {
    id: 0,
    name: '',
    description: '',
    shortDescription: '',
    createDate: '',
    startDate: '',
    endDate: '',
    timeZone: '',
    photoUrl: '',
    formattedAddress: '',
    rsvpType: EventRsvpType.Internal,
    externalUrl: null,
    userRegistrationType: RsvpRegistrationType.None,
    eventSettings: { limit: null },
    rsvpUsersCountDto: null,
    isEventReachAttendeeLimit: false,
    baseGroups: [],
    ...Object.fromEntries(Object.entries(record).filter(([, value]) => value != null)),
  };
  const { registeredUsersCount } = event.rsvpUsersCountDto ?? {};
  const limit = event.eventSettings.limit ?? null;
  return {
    ...event,
    eventSettings: { ...event.eventSettings, limit },
    isEventReachAttendeeLimit: isEventReachAttendeeLimit(registeredUsersCount, limit),
  };
}

export function isEventReachAttendeeLimit(registeredCount?: number | null, limit?: number | null): boolean {
  return registeredCount != null && limit != null && limit <= registeredCount;
}
