import type { EventFields } from '../usage-events/platform-event';

const pageEvents: Record<string, string> = {
  '/feed': 'feed_view',
  '/directory': 'directory_view',
  '/mentoring': 'mentoring_view',
  '/jobs': 'job_main_view',
  '/groups': 'group_view',
  '/events': 'event_main_view',
  '/photos-albums': 'photo_main_view',
};

const groupSectionEvents: Record<string, string> = {
  feed: 'feed_view',
  members: 'directory_view',
  jobs: 'job_main_view',
  'photos-albums': 'photo_main_view',
};

export interface PageView {
  eventName: string;
  fields?: EventFields;
}

/** The usage event of an address of the member area, if it has one. */
export function pageViewOf(address: string): PageView | null {
  const eventName = pageEvents[address];
  if (eventName) {
    return { eventName };
  }
  const [, area, first, section, item] = address.split('/');
  if (area === 'groups' && first && section) {
    return groupPageView(first, section, item);
  }
  return area === 'events' && !isEventForm(first) ? { eventName: 'event_view', fields: { target: first } } : null;
}

function groupPageView(groupId: string, section: string, item: string | undefined): PageView | null {
  const fields = { group_id: groupId, ...(item && { target: item }) };
  if (section === 'events') {
    return isEventForm(item) ? null : { eventName: item ? 'event_view' : 'event_main_view', fields };
  }
  const eventName = groupSectionEvents[section];
  return eventName ? { eventName, fields } : null;
}

const isEventForm = (item: string | undefined): boolean => item === 'post' || item === 'edit';
