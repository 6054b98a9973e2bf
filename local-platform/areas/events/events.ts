import type { PlatformLocation } from '../../../src/core/google/platform-location.ts';
import { getStripedUtcTzOffset } from '../../../src/events/model/event-zone.ts';
import type { ZoomMeeting } from '../../../src/events/model/zoom-meeting.ts';
import { EventRsvpType } from '../../../src/events/model/event-rsvp-type.ts';
import { RsvpRegistrationType } from '../../../src/events/model/rsvp-registration-type.ts';
import { members } from '../../community/people.ts';
import { type Place, placeOf } from '../../community/places.ts';
import { Random } from '../../community/random.ts';
import { ago, dayText, inDays, wallClock } from '../../community/time.ts';
import { timeZoneAt } from '../../outside/time-zones.ts';
import { picture } from '../../community/pictures/addresses.ts';
import { drop, found } from '../../server/records.ts';
import { settings } from '../../server/settings.ts';
import { type Invitation, inviteByName } from './invitation.ts';
import { type Plan, programme } from './programme.ts';
import { regularMeetings } from './regular-meetings.ts';

export interface CommunityEvent {
  id: number;
  name: string;
  /** Markup. */
  description: string;
  shortDescription: string;
  photoUrl: string;
  location: PlatformLocation | null;
  /** By the clocks of the place. */
  start: string;
  end: string;
  /** "UTC+5:30" */
  timeZone: string;
  rsvpType: EventRsvpType;
  externalUrl: string | null;
  limit: number | null;
  /** Everybody who wants to come, in the order of asking: whoever is beyond the limit waits. */
  guestIds: number[];
  invitedIds: number[];
  invitation: Invitation;
  authorId: number;
  groupIds: number[];
  isPublic: boolean;
  created: Date;
  /** A document about it. */
  fileUrl?: string | null;
  fileName?: string | null;
  meeting?: ZoomMeeting | null;
  /** Its number in another system. */
  externalId?: string | null;
}

const HOUR = 3_600_000;

function plan(details: Plan, index: number): CommunityEvent {
  const { name, days, at, city, venue, scene, teaser, text, by, guests, limit = null, posted } = details;
  const { going = [], waiting = [], invited = [], groupIds = [] } = details;
  const day = inDays(days, 0);
  const place = placeOf(city);
  const { state, country, lat, lng } = place;
  const start = new Date(day.getTime() + (at?.[0] ?? 0) * HOUR);
  const crowd = new Random(name).sample(members().slice(22), guests - going.length - waiting.length);
  return {
    id: index + 1,
    name,
    description: `<p>${text}</p>`,
    shortDescription: `<p>${teaser}</p>`,
    photoUrl: picture(`${scene}/${index + 40}/wide`),
    location: { formattedAddress: venue, city, state, country, lat, lng },
    start: at ? wallClock(start) : `${dayText(day)}T00:01:00`,
    end: at ? wallClock(new Date(start.getTime() + at[1] * HOUR)) : `${dayText(day)}T23:59:00`,
    timeZone: zoneText(place, start),
    rsvpType: details.rsvpType ?? EventRsvpType.Internal,
    externalUrl: details.externalUrl ?? null,
    limit,
    guestIds: [...going, ...crowd.map(({ id }) => id), ...waiting],
    invitedIds: invited,
    invitation: inviteByName(invited),
    authorId: by,
    groupIds,
    isPublic: true,
    created: ago(posted, 10 + (index % 8), (index * 13) % 60),
    meeting: details.isOnline ? meetingOf(index + 1) : null,
  };
}

function zoneText({ lat, lng }: Place, date: Date): string {
  const { rawOffset = 0, dstOffset = 0 } = timeZoneAt(lat, lng, date.getTime());
  const minutes = (rawOffset + dstOffset) / 60;
  const rest = Math.abs(minutes) % 60;
  return `UTC${minutes < 0 ? '-' : '+'}${Math.floor(Math.abs(minutes) / 60)}${rest ? `:${rest}` : ''}`;
}

/** The rooms where the hosts and the guests of an event meet on video. */
export const meetingOf = (eventId: number): ZoomMeeting => ({
  startUrl: `${settings.url}/outside/meetings/${eventId}?host=true`,
  joinUrl: `${settings.url}/outside/meetings/${eventId}`,
});

export const events: CommunityEvent[] = [...programme, ...regularMeetings].map(plan);

export const eventById = (id: number): CommunityEvent => found(events, id);

const hasEnded = ({ end, timeZone }: CommunityEvent): boolean =>
  new Date(end + getStripedUtcTzOffset(timeZone)) < new Date();

/** The events of the portal, or of a group: the next one first, of past ones the last. */
export function eventsOf(groupId = 0, isExpired = false): CommunityEvent[] {
  const direction = isExpired ? -1 : 1;
  return events
    .filter((event) => hasEnded(event) === isExpired)
    .filter((event) => (groupId ? event.groupIds.includes(groupId) : event.isPublic))
    .sort((a, b) => (a.start < b.start ? -direction : direction));
}

/** What was posted last, for people who do not look at the board. */
export const newestEvents = (): CommunityEvent[] =>
  eventsOf().sort((a, b) => b.created.getTime() - a.created.getTime());

/** Takes an event from everywhere, or only from a group; without one from the portal. */
export function deleteEvent(event: CommunityEvent, isEverywhere: boolean, groupId: number): void {
  event.groupIds = isEverywhere ? [] : event.groupIds.filter((id) => id !== groupId);
  event.isPublic &&= !isEverywhere && groupId > 0;
  if (!event.isPublic && !event.groupIds.length) {
    drop(events, event.id);
  }
}

export function registrationOf({ guestIds, limit }: CommunityEvent, personId: number): RsvpRegistrationType {
  const position = guestIds.indexOf(personId);
  if (position < 0) {
    return RsvpRegistrationType.None;
  }
  return position < (limit ?? Infinity) ? RsvpRegistrationType.Registered : RsvpRegistrationType.InWaitingList;
}

export const goingIds = ({ guestIds, limit }: CommunityEvent): number[] => guestIds.slice(0, limit ?? Infinity);

export const isFull = ({ guestIds, limit }: CommunityEvent): boolean => limit !== null && guestIds.length >= limit;
