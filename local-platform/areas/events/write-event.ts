import type { PlatformLocation } from '../../../src/core/google/platform-location.ts';
import { EventInvitationType } from '../../../src/events/model/event-invitation-type.ts';
import { EventSaveType } from '../../../src/events/model/event-save-type.ts';
import { groupById, holdsIn } from '../../community/groups.ts';
import { knownPeople, personById } from '../../community/people.ts';
import { groupOf, holds, mustBelongTo, mustOwn } from '../../community/rights.ts';
import { clientLink, sendMail } from '../../outside/mail/mail.ts';
import { Failure } from '../../server/answers.ts';
import type { Call } from '../../server/feature.ts';
import { nextId } from '../../server/records.ts';
import { settings } from '../../server/settings.ts';
import { storeFile, type UploadedFile } from '../../server/uploads.ts';
import { type CommunityEvent, eventById, events, goingIds } from './events.ts';
import { type Invitation, invitedPeople } from './invitation.ts';
import { date, flag, kindOf, list, number, record, whole, words, type Shape } from '../../server/shape.ts';

/** An event as its form sends it: with the id 0 when it is new. */
interface EventForPost {
  event: Pick<CommunityEvent, 'id' | 'name' | 'description' | 'timeZone' | 'rsvpType' | 'externalUrl' | 'isPublic'> & {
    startDate: string;
    endDate: string;
    fileName: string | null;
    externalId: string | null;
    invitationType: EventInvitationType;
    isSendEmailInvitation: boolean;
    CompanyId: number | null;
  };
  location: PlatformLocation | null;
  /** As typed, or as stored. */
  eventSettings: { limit: string | number | null };
  groupIds: (string | number)[] | null;
  filters: { invitedUsers: number[]; UserTypeIds: number[]; categoryFieldItems: Invitation['categoryFieldItems'] };
  invitedUsersLocations: PlatformLocation[] | null;
  saveType?: EventSaveType;
  fileUrl: string | null;
  /** The stored picture: it stays unless one of the next two is there. */
  imageUrl: string;
  eventImage?: { base64: string; fileName: string; mimeType: string } | string | null;
  genericImgName?: string | null;
}

export const eventForPost = record({
  event: record({
    id: number,
    name: words(200),
    startDate: date,
    endDate: date,
    rsvpType: number,
    isPublic: flag,
    invitationType: kindOf(EventInvitationType),
    isSendEmailInvitation: flag,
  }),
  eventSettings: whole(),
  filters: record({ invitedUsers: list(number), UserTypeIds: list(number), categoryFieldItems: list(whole()) }),
}) as unknown as Shape<EventForPost>;

/** Posts a new event or changes one, and answers its id. */
export function saveEvent(call: Call<EventForPost>): number {
  const { me, body, files } = call;
  const { id, name, description, startDate, endDate, timeZone, rsvpType, externalUrl, isPublic } = body.event;
  if (endDate < startDate) {
    throw new Failure(400, 'An event ends after it starts.');
  }
  const groupIds = [...new Set([groupOf(call), ...(body.groupIds ?? []).map(Number)])].filter(Boolean);
  const known = id ? eventById(id) : null;
  const limit = Number(body.eventSettings.limit) || null;
  if (known && limit !== null && limit < goingIds(known).length) {
    throw new Failure(400, 'More people have registered already.');
  }
  if (known) {
    mustOwn(me, known);
  } else if (!groupOf(call) && !holds(me, 'CreateEvents')) {
    throw new Failure(401, 'You may not post events.');
  }
  mustBelongTo(
    me,
    groupIds.filter((groupId) => !known?.groupIds.includes(groupId)),
    'CreateEvents',
  );
  const invitation = invitationOf(body);
  const event: CommunityEvent = {
    id: nextId(events),
    authorId: me.id,
    created: new Date(),
    guestIds: [],
    ...known,
    name: name.trim(),
    description,
    shortDescription: teaserOf(description),
    photoUrl: pictureOf(body),
    location: body.location,
    start: startDate,
    end: endDate,
    timeZone,
    rsvpType,
    externalUrl: externalUrl || null,
    limit,
    invitedIds: invitedPeople(invitation, groupIds),
    invitation,
    externalId: body.event.externalId || null,
    groupIds,
    isPublic,
    ...documentOf(body, files[0]),
  };
  events.splice(known ? events.indexOf(known) : events.length, 1, event);
  const mayMail =
    me.isSchoolAdmin || groupIds.some((groupId) => holdsIn(groupById(groupId), me, 'CanSendEventInvitations'));
  if (invitation.isMailed && mayMail && body.saveType !== EventSaveType.None) {
    tellInvited(event, known && body.saveType === EventSaveType.NewAudience ? known.invitedIds : []);
  }
  return event.id;
}

function invitationOf({ event, filters, invitedUsersLocations }: EventForPost): Invitation {
  return {
    type: event.invitationType,
    isMailed: event.isSendEmailInvitation,
    userTypeIds: filters.UserTypeIds,
    categoryFieldItems: filters.categoryFieldItems,
    companyId: event.CompanyId,
    locations: invitedUsersLocations ?? [],
    personIds: knownPeople(filters.invitedUsers),
  };
}

function tellInvited({ id, name, invitedIds }: CommunityEvent, knownIds: readonly number[]): void {
  const link = `<a href="${clientLink(`/events/${id}`)}">${name}</a>`;
  invitedIds
    .filter((personId) => !knownIds.includes(personId))
    .forEach((personId) => {
      sendMail(personById(personId), `You are invited: ${name}`, `<p>Come and join us: ${link}</p>`);
    });
}

function teaserOf(description: string): string {
  const text = description.replace(/<[^>]*>/g, ' ').trim();
  return text && `<p>${text.length > 160 ? `${text.slice(0, 160)}…` : text}</p>`;
}

function pictureOf({ eventImage, genericImgName, imageUrl }: EventForPost): string {
  if (eventImage && typeof eventImage === 'object') {
    const { base64, fileName, mimeType } = eventImage;
    const bytes = Buffer.from(base64.replace(/^data:.*?,/, ''), 'base64');
    return storeFile({ field: 'eventImage', name: fileName, type: mimeType, bytes });
  }
  return genericImgName || !imageUrl
    ? `${settings.url}/global/${genericImgName || 'event_default_image_1.jpg'}`
    : imageUrl;
}

function documentOf(
  { fileUrl, event }: EventForPost,
  pdf?: UploadedFile,
): Pick<CommunityEvent, 'fileUrl' | 'fileName'> {
  return pdf
    ? { fileUrl: storeFile(pdf), fileName: pdf.name.replace(/\.pdf$/i, '') }
    : { fileUrl: fileUrl || null, fileName: event.fileName || null };
}
