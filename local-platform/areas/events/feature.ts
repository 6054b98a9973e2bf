import { CalendarType } from '../../../src/core/calendar/calendar-type.ts';
import type { MeetingInvitationRequest } from '../../../src/core/calendar/meeting-invitation-request.ts';
import { getStripedUtcTzOffset } from '../../../src/events/model/event-zone.ts';
import { ArchiveType } from '../../../src/jobs/archive-type.ts';
import { everywhere } from '../../community/groups.ts';
import { personById } from '../../community/people.ts';
import type { Person } from '../../community/person.ts';
import { groupOf, mayChange, mayRead, mustOwn } from '../../community/rights.ts';
import { clientLink, sendMail } from '../../outside/mail/mail.ts';
import { userTypes } from '../platform-settings/user-types.ts';
import { Failure } from '../../server/answers.ts';
import { csv } from '../../server/csv.ts';
import type { Call, Feature } from '../../server/feature.ts';
import { sliceOf } from '../../server/paging.ts';
import { calendarFile, calendarTime } from './calendar-file.ts';
import {
  type CommunityEvent,
  deleteEvent,
  eventById,
  events,
  eventsOf,
  goingIds,
  isFull,
  newestEvents,
  registrationOf,
} from './events.ts';
import { eventRecord } from './records.ts';
import { texts } from './texts.ts';
import { eventForPost, saveEvent } from './write-event.ts';
import { calendarDate, email, flag, number, record, words, type Shape } from '../../server/shape.ts';

/** Events and who comes to them. */
export default {
  texts,
  routes({ get, post, delete: remove, open }) {
    get(everywhere('/events'), (call) => {
      const isExpired = call.query['archiveType'] === String(ArchiveType.Expired);
      return sliceOf(eventsOf(groupOf(call), isExpired), call.query, 50).map((one) => eventRecord(one, call.me));
    });
    get('/widgets/events', ({ me }) =>
      newestEvents()
        .filter(({ authorId }) => authorId !== me.id)
        .slice(0, 5)
        .map((event) => eventRecord(event, me)),
    );
    open.get('/events/public-preview', () =>
      newestEvents()
        .slice(0, 4)
        .map(({ name, start, photoUrl }) => ({ name, startDate: start, originalPhotoUrl: photoUrl })),
    );
    get('/events/is-allowed-to-send-email-invitation', ({ me }) => me.isSchoolAdmin);
    get(everywhere('/events/affiliations'), () => userTypes);
    get('/events/edit-permissions/:id', (call) => mayChange(call.me, eventById(call.id())));
    get(everywhere('/events/:id'), (call) => {
      const event = events.find(({ id }) => id === call.id());
      const isHere = event && (groupOf(call) ? event.groupIds.includes(groupOf(call)) : mayReadEvent(call.me, event));
      return isHere ? eventRecord(event, call.me, true) : { id: 0 };
    });
    // Who may not post new events can still change an own one.
    post(everywhere('/events'), eventForPost, saveEvent);
    remove(everywhere('/events'), (call) => {
      const event = eventById(Number(call.query['eventId']));
      mustOwn(call.me, event);
      deleteEvent(event, call.query['isDeleteAllGroups'] === 'true', groupOf(call));
      return true;
    });

    post(everywhere('/events/:id/rsvp'), record({ isGoing: flag }), changeRegistration);
    get(everywhere('/events/:id/rsvp/is-waiting-list-exist-for-registered-user'), (call) => {
      const { guestIds, limit } = readableEvent(call.me, call.id());
      return limit !== null && guestIds.length > limit;
    });
    get(everywhere('/events/:id/rsvp/is-reach-attendees-limit'), (call) => isFull(readableEvent(call.me, call.id())));
    get(everywhere('/events/:id/rsvp/download'), (call) => {
      const event = eventById(call.id());
      mustOwn(call.me, event);
      const guests = goingIds(event).map(personById);
      const rows = guests.map(({ firstName, lastName, email }) => [firstName, lastName, email]);
      return csv('event-rsvps.csv', [['First name', 'Last name', 'E-mail'], ...rows]);
    });

    get('/settings/calendar-type', () => CalendarType.Google);
    post('/ics/download-calendar-file', record({ entityId: number }), (call) => {
      const { name, description, start, end, timeZone, location } = readableEvent(call.me, call.body.entityId);
      const [from, to] = [start, end].map((time) => calendarTime(new Date(time + getStripedUtcTzOffset(timeZone))));
      return calendarFile({
        title: name,
        description,
        start: from!,
        end: to!,
        location: location?.formattedAddress ?? null,
      });
    });
    post('/ics/send-invitation', invitation, ({ me, body }) => {
      const { title, description, startDate, endDate, location, attendeeEmailAddress } = body.icsDto;
      const guest = personById(body.attendeeUserId);
      sendMail(guest, title, `<p>${me.firstName} ${me.lastName} would like to meet you.</p>${description}`);
      return calendarFile({
        title,
        description,
        start: startDate,
        end: endDate,
        location,
        guest: attendeeEmailAddress,
      });
    });
  },
} satisfies Feature;

const mayReadEvent = (me: Person, event: CommunityEvent): boolean =>
  mayRead(me, event) || mayChange(me, event) || event.invitedIds.includes(me.id);

function readableEvent(me: Person, id: number): CommunityEvent {
  const event = eventById(id);
  if (!mayReadEvent(me, event)) {
    throw new Failure(401, 'This event is for the members of its group.');
  }
  return event;
}

const invitation = record({
  attendeeUserId: number,
  icsDto: record({
    title: words(200),
    startDate: calendarDate,
    endDate: calendarDate,
    attendeeEmailAddress: email,
  }),
}) as unknown as Shape<MeetingInvitationRequest>;

/** Whoever waits longest takes a place that is given up, and hears of it. */
function changeRegistration(call: Call<{ isGoing: boolean }>): number {
  const { me, body } = call;
  const event = readableEvent(me, call.id());
  const isKnown = event.guestIds.includes(me.id);
  if (body.isGoing && !isKnown) {
    event.guestIds.push(me.id);
  } else if (!body.isGoing && isKnown) {
    const before = goingIds(event);
    event.guestIds = event.guestIds.filter((id) => id !== me.id);
    const next = goingIds(event).find((id) => !before.includes(id));
    if (next) {
      const link = `<a href="${clientLink(`/events/${event.id}`)}">${event.name}</a>`;
      sendMail(personById(next), 'There is a place for you', `<p>You can come: ${link}</p>`);
    }
  }
  return registrationOf(event, me.id);
}
