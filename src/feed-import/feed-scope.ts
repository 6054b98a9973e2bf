import { inject, InjectionToken } from '@angular/core';
import { injectGroupOfPage } from '../core/groups/group-data';
import type { FeedTargetType } from './model/import-feed';

/** Whose feeds: the platform's or, for jobs, those of a group. */
export interface FeedScope {
  target: FeedTargetType;
  groupId?: number;
}

/** Which import the pages below a route belong to. */
export const FEED_TARGET_TYPE = new InjectionToken<FeedTargetType>('FEED_TARGET_TYPE');

export function injectFeedScope(): FeedScope {
  return { target: inject(FEED_TARGET_TYPE), groupId: injectGroupOfPage()()?.groupId };
}
