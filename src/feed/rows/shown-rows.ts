import type { RecentJobsWidget } from '../widgets/model/recent-jobs-widget';
import type { RecentMembersWidget } from '../widgets/model/recent-members-widget';
import { type FeedForListEntry, FeedForListType, isPost } from './feed-for-list-entry';

/** Where a feed is shown, as far as its rows depend on it. */
export interface FeedPlace {
  isNarrow: boolean;
  isVolunteer: boolean;
  mayJobs: boolean;
  /** What the two extra rows of a narrow page show, where that is known. */
  recentJobs: RecentJobsWidget | null;
  recentMembers: RecentMembersWidget | null;
}

/** These stand beside the posts where there is room. */
const besideWidePage = new Set([FeedForListType.DonateWidget, FeedForListType.NewsWidget, FeedForListType.SocialMedia]);
const notForVolunteers = new Set([
  FeedForListType.DonateWidget,
  FeedForListType.ClassmatesWidget,
  FeedForListType.SuggestedJobWidget,
]);

/** The rows of a feed that its page draws. A narrow one adds the newest jobs and members, after one of the first. */
export function shownRows(
  rows: readonly FeedForListEntry[],
  { isNarrow, isVolunteer, mayJobs, recentJobs, recentMembers }: FeedPlace,
): FeedForListEntry[] {
  const postsCount = rows.filter(isPost).length;
  const jobsRow = postsCount >= 3 ? 2 : 0;
  const firstPosts = recentJobs?.totalCount ? 5 : 2;
  const membersRow = postsCount > firstPosts ? firstPosts : 0;
  return rows.flatMap((row, index) => {
    const isShown = !(besideWidePage.has(row.type) && !isNarrow) && !(notForVolunteers.has(row.type) && isVolunteer);
    const hasExtras = isNarrow && !isVolunteer;
    return [
      ...(isShown ? [row] : []),
      ...(hasExtras && mayJobs && index === jobsRow
        ? [{ type: FeedForListType.RecentJobs, data: recentJobs } as const]
        : []),
      ...(hasExtras && index === membersRow
        ? [{ type: FeedForListType.RecentMembers, data: recentMembers } as const]
        : []),
    ];
  });
}
