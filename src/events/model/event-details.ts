import { dayjs } from '../../core/dates/dayjs';
import type { CurrentUser } from '../../core/member/current-user';
import { type EventItem, toEventItem } from './event-item';
import { getTimeZoneDisplay } from './event-zone';
import { RsvpRegistrationType } from './rsvp-registration-type';

/** Stored when an author names no time. */
export const defaultStartTime = '00:01';
export const defaultEndTime = '23:59';

/** An event with what its pages show of it, worked out for the member. */
export interface EventDetails extends EventItem {
  isStartTimeExist: boolean;
  isEndTimeExist: boolean;
  /** The member may change and delete the event. */
  isAdminOrCreator: boolean;
  /** The back end tells where the member stands only when there is something to register for. */
  isRegistrationOffered: boolean;
  /** "6:30 PM - 9:00 PM (UTC+3)"; null for an event without a start time. */
  times: string | null;
}

export function initEventDetails(
  record: Partial<EventItem>,
  timeFormat: string,
  user: CurrentUser | null,
): EventDetails {
  const event = toEventItem(record);
  const { startDate, endDate, timeZone } = event;
  const isStartTimeExist = dayjs(startDate).isValid() && !startDate.includes(`T${defaultStartTime}`);
  const isEndTimeExist = dayjs(endDate).isValid() && !endDate.includes(`T${defaultEndTime}`);
  const [start, end] = [startDate, endDate].map((text) => getTimeFromDate(text, timeFormat));
  const times = isEndTimeExist && end !== start ? `${start} - ${end}` : start;
  return {
    ...event,
    isStartTimeExist,
    isEndTimeExist,
    isAdminOrCreator: defineChangePermission(user, event.createUserId || event.creatorUser?.id),
    isRegistrationOffered: record.userRegistrationType != null,
    times: isStartTimeExist ? `${times} ${getTimeZoneDisplay(timeZone)}`.trim() : null,
  };
}

/** Events whose creator is unknown belong to nobody, not even to administrators. */
export function defineChangePermission(user: CurrentUser | null, creatorId: number | null | undefined): boolean {
  return !!creatorId && !!user && (user.isSchoolAdmin || user.id === creatorId);
}

/** Read as UTC, so that no change of the clocks here shifts a time elsewhere. */
function getTimeFromDate(date: string, timeFormat: string): string {
  return dayjs.utc(date).format(timeFormat).replace(/^0/, '');
}

/** The member was invited, has a place or waits for one, or posted the event. All others are other people's events. */
export function isIncludedInYourEvents(event: EventItem, user: CurrentUser | null): boolean {
  return (
    !!event.isUserInvited ||
    event.userRegistrationType !== RsvpRegistrationType.None ||
    (!!user && event.createUserId === user.id)
  );
}
