import type { HorizontalSettings } from '../../../core/settings/horizontal-settings';

/** A card that the platform shows by itself, and the settings that switch it. */
export interface AutomaticWidget {
  /** Also the stem of its usage event. */
  name: string;
  /** Keys of its texts; the last one may hold markup. */
  title: string;
  description: string;
  moreInfoText?: string;
  settings: readonly (keyof HorizontalSettings)[];
}

export const AutomaticWidgetSettings: readonly AutomaticWidget[] = [
  {
    name: 'recent_members_widget',
    title: 'recentlyJoinedMembers',
    description: 'displayNewMembersWidgetOnTheFeedPage',
    settings: ['enableRecentMembers'],
  },
  {
    name: 'events_jobs_widget',
    title: 'eventsJobsPreviewTitle',
    description: 'eventsJobsPreviewDescription',
    settings: ['enableEventsOnHomePage', 'enableJobsOnHomePage'],
  },
  {
    name: 'recently_online_widget',
    title: 'recentlyOnline_WidgetTitle',
    description: 'recentlyOnline_WidgetDescription',
    moreInfoText: 'recentlyOnline_WidgetMoreInfo',
    settings: ['enableRecentlyOnline'],
  },
  {
    name: 'group_video_chat_widget',
    title: 'videoChat_GroupWidgetTitle',
    description: 'videoChat_GroupWidgetDescription',
    settings: ['enableVideoChatInGroups'],
  },
];
