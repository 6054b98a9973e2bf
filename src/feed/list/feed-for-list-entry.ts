import type { EventItem } from '../../events/model/event-item';
import type { FeedItem } from '../model/feed-item';
import type { ClassmatesWidget } from '../widgets/model/classmates-widget';
import type { DonateWidget } from '../widgets/model/donate-widget';
import type { NewsWidget } from '../widgets/model/news-widget';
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
}

export interface PostEntry {
  type: FeedForListType.FeedItem;
  data: FeedItem;
}

export type WidgetEntry =
  | { type: FeedForListType.DonateWidget; data: DonateWidget }
  | { type: FeedForListType.ClassmatesWidget; data: ClassmatesWidget }
  | { type: FeedForListType.EventWidget; data: EventItem }
  /** Jobs of one day. */
  | { type: FeedForListType.SuggestedJobWidget; data: readonly SuggestedJob[] }
  | { type: FeedForListType.NewsWidget; data: NewsWidget }
  | { type: FeedForListType.SocialMedia; data: SocialMediaLink };

/** A row of the feed: a post or a widget. */
export type FeedForListEntry = PostEntry | WidgetEntry;

export function isPost(entry: FeedForListEntry): entry is PostEntry {
  return entry.type === FeedForListType.FeedItem;
}

/** Widgets stand before or after these only: pinned posts keep together. */
export function isUnpinnedPost(entry: FeedForListEntry): entry is PostEntry {
  return isPost(entry) && !entry.data.isPinned;
}
