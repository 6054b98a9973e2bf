import type { FeedBasicUser } from '../../model/feed-user';

/** The members who joined last. */
export interface RecentMembersWidget {
  totalCount: number;
  items: readonly FeedBasicUser[];
}
