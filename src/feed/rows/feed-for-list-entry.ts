import type { Signal } from '@angular/core';
import type { EventItem } from '../../events/model/event-item';
import type { NewsWidget } from '../../news/news-widget';
import type { FeedItem } from '../model/feed-item';
import type { ClassmatesWidget } from '../widgets/model/classmates-widget';
import type { DonateWidget } from '../widgets/model/donate-widget';
import type { RecentJobsWidget } from '../widgets/model/recent-jobs-widget';
import type { RecentMembersWidget } from '../widgets/model/recent-members-widget';
import type { SocialMediaLink } from '../widgets/model/social-media-link';
import type { SuggestedJob } from '../widgets/model/suggested-job';

export enum FeedForListType {
  FeedItem = 0,
  DonateWidget = 1,
  ClassmatesWidget = 2,
  EventWidget = 3,
  SuggestedJobWidget = 4,
  NewsWidget = 5,
  SocialMedia = 6,
  // On a phone only, where there is no column beside the posts.
  RecentJobs = 7,
  RecentMembers = 8,
}

export interface PostEntry {
  type: FeedForListType.FeedItem;
  id: number;
  /** The post as it is now. */
  post: Signal<FeedItem>;
}

export type WidgetEntry =
  | { type: FeedForListType.DonateWidget; data: DonateWidget }
  | { type: FeedForListType.ClassmatesWidget; data: ClassmatesWidget }
  | { type: FeedForListType.EventWidget; data: EventItem }
  /** Jobs of one day. */
  | { type: FeedForListType.SuggestedJobWidget; data: readonly SuggestedJob[] }
  | { type: FeedForListType.NewsWidget; data: NewsWidget }
  | { type: FeedForListType.SocialMedia; data: SocialMediaLink }
  | { type: FeedForListType.RecentJobs; data: RecentJobsWidget | null }
  | { type: FeedForListType.RecentMembers; data: RecentMembersWidget | null };

/** A row of the feed: a post or a widget. */
export type FeedForListEntry = PostEntry | WidgetEntry;

export function isPost(entry: FeedForListEntry): entry is PostEntry {
  return entry.type === FeedForListType.FeedItem;
}

/** Widgets stand before or after these only: pinned posts keep together. */
export function isUnpinnedPost(entry: FeedForListEntry): entry is PostEntry {
  return isPost(entry) && !entry.post().isPinned;
}

export const keyOfPost = ({ id }: { id: number }): string => `${FeedForListType.FeedItem}-${id}`;

/** Names a row for as long as its post or widget is the same. */
export function keyOf(entry: FeedForListEntry): string {
  switch (entry.type) {
    case FeedForListType.FeedItem:
      return keyOfPost(entry);
    case FeedForListType.EventWidget:
    case FeedForListType.NewsWidget:
      return `${entry.type}-${entry.data.id}`;
    case FeedForListType.SuggestedJobWidget:
      return `${entry.type}-${entry.data[0]?.id}`;
    case FeedForListType.SocialMedia:
      return `${entry.type}-${entry.data.link}`;
    default:
      return String(entry.type);
  }
}
