/*
 * Puts widgets between the posts of a feed as pages of it arrive. `place` sends the rows through
 * one step for each kind, and each step returns the rows with its widgets added and takes those
 * out of `waiting`, so that a later call cannot place them twice. Classmates, events and jobs go
 * by date; the donation, news and links go by position. The instance belongs to one feed, as it
 * remembers what still waits and where the last news went.
 */
import { dayjs } from '../../core/dates/dayjs';
import { ArrayHelper } from '../../core/helpers/array-helper';
import type { EventItem } from '../../events/model/event-item';
import type { NewsWidget } from '../../news/news-widget';
import type { ClassmatesWidget } from '../widgets/model/classmates-widget';
import type { DonateWidget } from '../widgets/model/donate-widget';
import type { RecentJobsWidget } from '../widgets/model/recent-jobs-widget';
import type { RecentMembersWidget } from '../widgets/model/recent-members-widget';
import type { SocialMediaLink } from '../widgets/model/social-media-link';
import type { SuggestedJob } from '../widgets/model/suggested-job';
import { type FeedForListEntry, FeedForListType, isUnpinnedPost, type WidgetEntry } from './feed-for-list-entry';

/** What is to stand between the posts. */
export interface FeedWidgets {
  /**
   * Null when there is none, and again once it has been placed.
   */
  donateWidget: DonateWidget | null;
  classmatesWidget: ClassmatesWidget | null;
  eventWidgets: readonly EventItem[];
  suggestedJobs: readonly SuggestedJob[];
  newsWidgets: readonly NewsWidget[];
  socialMediaLinks: readonly SocialMediaLink[];
  /** On a phone these two kinds stand among the first rows as well. */
  recentJobs: RecentJobsWidget | null;
  recentMembers: RecentMembersWidget | null;
}

const noWidgets: FeedWidgets = {
  donateWidget: null,
  classmatesWidget: null,
  eventWidgets: [],
  suggestedJobs: [],
  newsWidgets: [],
  socialMediaLinks: [],
  recentJobs: null,
  recentMembers: null,
};

type Rows = readonly FeedForListEntry[];

/**
 * Counts the widget's own row: from a start of 3, widgets land at 3, 7 and 11, with three other
 * rows between them.
 */
const ROWS_BETWEEN_WIDGETS = 4;

/**
 * Finds each widget its place among the posts, once the posts that decide it are there. Some kinds have fixed
 * positions, others stand where their date belongs. What has no place yet waits for more posts.
 */
export class WidgetPlacement {
  /**
   * First position for news and links. It also fixes the donation's, three rows above.
   */
  private readonly start: number;
  /** What has no place yet. */
  readonly waiting: FeedWidgets;
  /**
   * Position of the last news placed in a slot; the links go on from there. Zero until then, so
   * that `start` wins.
   */
  private lastNewsPosition = 0;

  constructor(widgets: Partial<FeedWidgets>) {
    // A copy, because the steps assign to its fields and `noWidgets` has to stay empty for the
    // next feed.
    this.waiting = { ...noWidgets, ...widgets };
    const { recentJobs, recentMembers, donateWidget } = this.waiting;
    // A widget with a count of zero takes no room. With none of the three the start is 3; with
    // jobs and a donation it is 3 * (1 + 2) = 9, and the donation goes to 6.
    const before = [recentJobs?.totalCount, recentMembers?.totalCount, donateWidget].filter(Boolean);
    this.start = 3 * (1 + before.length);
  }

  /** With `isEnd` there are no more posts: whatever still waits goes to the end. */
  place(rows: Rows, isEnd = false): Rows {
    // The order of the steps matters. Rows added by one step shift the positions that later ones
    // count, and the links need to know what became of the news.
    rows = this.placeDonation(rows, isEnd);
    rows = this.placeClassmates(rows, isEnd);
    rows = this.placeEvents(rows, isEnd);
    rows = this.placeSuggestedJobs(rows, isEnd);
    rows = this.placeNews(rows, isEnd);
    return this.placeSocialMedia(rows, isEnd);
  }

  private placeDonation(rows: Rows, isEnd: boolean): Rows {
    const data = this.waiting.donateWidget;
    const position = this.start - 3;
    // With the second page it would come in above the reader.
    const isDue = rows.length > position;
    if (!data || !(isDue || isEnd)) {
      return rows;
    }
    this.waiting.donateWidget = null;
    // At the end of a short feed the position may lie beyond the rows, so the widget goes last.
    return rows.toSpliced(isDue ? position : rows.length, 0, { type: FeedForListType.DonateWidget, data });
  }

  private placeClassmates(rows: Rows, isEnd: boolean): Rows {
    const data = this.waiting.classmatesWidget;
    if (!data) {
      return rows;
    }
    // Without a date this is the start of 1970, so no later post is older and the widget waits for
    // the end.
    const joined = dayjs(data.lastJoinedClassmate ?? 0).valueOf();
    // The first unpinned post that is strictly older; a post of the same moment stays above the
    // widget.
    const position = rows.findIndex((row) => isUnpinnedPost(row) && momentOf(row.post().createDate) < joined);
    if (position < 0 && !isEnd) {
      return rows;
    }
    this.waiting.classmatesWidget = null;
    const entry: WidgetEntry = { type: FeedForListType.ClassmatesWidget, data };
    return rows.toSpliced(position < 0 ? rows.length : position, 0, entry);
  }

  private placeEvents(rows: Rows, isEnd: boolean): Rows {
    // Removes what it returns from `waiting`, so each event goes to the first post that it is due
    // at. `filter` makes a new array, so reversing it leaves the waiting list in its order.
    const take = (isDue: (event: EventItem) => boolean): WidgetEntry[] => {
      const due = this.waiting.eventWidgets.filter(isDue);
      this.waiting.eventWidgets = this.waiting.eventWidgets.filter((event) => !due.includes(event));
      return due.reverse().map((data) => ({ type: FeedForListType.EventWidget, data }));
    };
    const placed = rows.flatMap((row) =>
      isUnpinnedPost(row)
        ? [...take((event) => momentOf(event.createDate) >= momentOf(row.post().createDate)), row]
        : [row],
    );
    // The events left here are older than every unpinned post, or there was no such post.
    return isEnd ? [...placed, ...take(() => true)] : placed;
  }

  private placeSuggestedJobs(rows: Rows, isEnd: boolean): Rows {
    const take = (isDue: (job: SuggestedJob) => boolean): SuggestedJob[] => {
      const due = this.waiting.suggestedJobs.filter(isDue);
      this.waiting.suggestedJobs = this.waiting.suggestedJobs.filter((job) => !due.includes(job));
      // Latest day first; jobs of the same day keep their order. A missing date counts as 0 and
      // comes last.
      return due.sort((a, b) => Number(dayOf(b.postDate)) - Number(dayOf(a.postDate)));
    };
    const placed = rows.flatMap((row) => {
      // Compares days, not moments: a job of 9:00 is due at a post of 14:00 on the same day.
      const jobs = isUnpinnedPost(row) ? take((job) => dayOf(job.postDate) >= dayOf(row.post().createDate)) : [];
      if (!isUnpinnedPost(row) || !jobs.length) {
        return [row];
      }
      // The first job is of the latest day. If it is due and yet not newer than the post, all
      // these jobs are of the post's day, and they go below it. A job of the day after would go
      // above.
      const isOlder = momentOf(jobs[0]!.postDate) <= momentOf(row.post().createDate);
      return isOlder ? [row, ...byDay(jobs)] : [...byDay(jobs), row];
    });
    return isEnd ? [...placed, ...byDay(take(() => true))] : placed;
  }

  private placeNews(rows: Rows, isEnd: boolean): Rows {
    const entries = this.waiting.newsWidgets.map((data): WidgetEntry => ({ type: FeedForListType.NewsWidget, data }));
    const [placed, lastPosition] = placeAtIntervals(rows, entries, this.start, isEnd);
    // The added rows tell how many were placed. They were taken from the front, so the rest is
    // what follows them.
    this.waiting.newsWidgets = this.waiting.newsWidgets.slice(placed.length - rows.length);
    this.lastNewsPosition = lastPosition ?? this.lastNewsPosition;
    return placed;
  }

  private placeSocialMedia(rows: Rows, isEnd: boolean): Rows {
    // Links come after all news. At the end `placeNews` has already emptied this list, so the
    // links are not held back.
    if (this.waiting.newsWidgets.length) {
      return rows;
    }
    const links = this.waiting.socialMediaLinks;
    const entries = links.map((data): WidgetEntry => ({ type: FeedForListType.SocialMedia, data }));
    // Starting at the last news keeps the same rhythm: with news at 7 that slot is taken, and the
    // first link can go to 11.
    const [placed] = placeAtIntervals(rows, entries, Math.max(this.start, this.lastNewsPosition), isEnd);
    this.waiting.socialMediaLinks = links.slice(placed.length - rows.length);
    return placed;
  }
}

/** Before every fourth row from `start` on that is a post. Tells the last such position too. */
function placeAtIntervals(
  rows: Rows,
  widgets: readonly WidgetEntry[],
  start: number,
  isEnd: boolean,
): [placed: Rows, lastPosition?: number] {
  const waiting = [...widgets];
  const placed: FeedForListEntry[] = [];
  let lastPosition: number | undefined;
  for (const row of rows) {
    // Counted in the result, so widgets added in this pass move the later slots.
    const position = placed.length;
    const isSlot = position >= start && (position - start) % ROWS_BETWEEN_WIDGETS === 0;
    // A slot where a widget or a pinned post stands is passed over; the next chance is four rows
    // on.
    if (waiting.length && isSlot && isUnpinnedPost(row)) {
      placed.push(waiting.shift()!);
      lastPosition = position;
    }
    placed.push(row);
  }
  return [isEnd ? [...placed, ...waiting] : placed, lastPosition];
}

/** One entry for the jobs of each day. */
function byDay(jobs: readonly SuggestedJob[]): WidgetEntry[] {
  return ArrayHelper.groupBy(jobs, ({ postDate }) => dayOf(postDate)).map((data) => ({
    type: FeedForListType.SuggestedJobWidget,
    data,
  }));
}

/**
 * A missing date counts as now, so an undated event goes above posts of the past.
 */
const momentOf = (date: string | null): number => (date ? dayjs(date) : dayjs()).valueOf();

/** Days as texts, in the order of time; a missing one comes first. */
const dayOf = (date: string | null): string => (date ? dayjs(date).format('YYYYMMDD') : '');
