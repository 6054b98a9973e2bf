import { fixDisplayTimeZone } from '../../../src/events/model/event-zone.ts';
import { EventRsvpType } from '../../../src/events/model/event-rsvp-type.ts';
import { personById } from '../../community/people.ts';
import { addressOf, places } from '../../community/places.ts';
import { nextId } from '../../server/records.ts';
import { settings } from '../../server/settings.ts';
import { companyNamed } from '../companies/companies.ts';
import { type CommunityEvent, events } from '../events/events.ts';
import { inviteByName } from '../events/invitation.ts';
import { keepJob } from '../jobs/jobs.ts';
import type { Entry } from './outside-feeds.ts';

/** For whom an entry is taken over. */
export interface Importer {
  authorId: number;
  /** Whose boards it comes onto. */
  groupIds: number[];
  isPublic: boolean;
  defaultImageUrl: string | null;
}

/** Puts an imported job on the board, or changes the one that has the id, and answers its id. */
export function takeJob(entry: Entry, id: number | undefined, { authorId, groupIds, isPublic }: Importer): number {
  const town = places.get(entry['Location'] ?? '');
  const applyViaSite = entry['ApplyUrl'] || null;
  return keepJob({
    id,
    authorId,
    title: entry['Title']!,
    description: `<p>${entry['Description']}</p>`,
    companyId: companyNamed(entry['CompanyName']!).id,
    location: town ? { formattedAddress: addressOf(town), ...town } : null,
    applyViaSite,
    // Whoever imported it passes on what is sent for a job that names no address.
    applyViaEmail: applyViaSite ? null : personById(authorId).email,
    groupIds,
    isPublic,
  });
}

/** The same for an event. */
export function takeEvent(entry: Entry, id: number | undefined, importer: Importer): number {
  const town = places.get(entry['Location'] ?? '');
  const text = `<p>${entry['Description']}</p>`;
  const known = events.find((event) => event.id === id);
  const event: CommunityEvent = {
    id: nextId(events),
    authorId: importer.authorId,
    created: new Date(),
    guestIds: [],
    invitation: inviteByName([]),
    invitedIds: [],
    groupIds: importer.groupIds,
    isPublic: importer.isPublic,
    limit: null,
    ...known,
    name: entry['Name']!,
    description: text,
    shortDescription: text,
    photoUrl: importer.defaultImageUrl ?? `${settings.url}/global/event_default_image_1.jpg`,
    location: town ? { formattedAddress: addressOf(town), ...town } : null,
    start: entry['StartDate']!,
    end: entry['EndDate'] || entry['StartDate']!,
    timeZone: fixDisplayTimeZone(entry['TimeZone']!),
    rsvpType: entry['ExternalUrl'] ? EventRsvpType.External : EventRsvpType.Internal,
    externalUrl: entry['ExternalUrl'] || null,
  };
  events.splice(known ? events.indexOf(known) : events.length, 1, event);
  return event.id;
}
