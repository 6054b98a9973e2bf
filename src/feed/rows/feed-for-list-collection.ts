import { computed, signal, type Signal } from '@angular/core';
import type { EventItem } from '../../events/model/event-item';
import type { FeedItem } from '../model/feed-item';
import { type FeedForListEntry, FeedForListType, isPost, isUnpinnedPost, type PostEntry } from './feed-for-list-entry';
import { type FeedWidgets, WidgetPlacement } from './widget-placement';

/** A feed keeps its top for what matters most. */
const MOST_PINNED_POSTS = 2;

/** The rows of a feed: pages of posts as they arrive, with the widgets among them. */
export class FeedForListCollection {
  private readonly rows = signal<readonly FeedForListEntry[]>([]);
  private placement: WidgetPlacement;

  readonly feedsForList = this.rows.asReadonly();
  readonly countPinned = computed(() => this.rows().filter((row) => isPost(row) && row.post().isPinned).length);

  readonly isPinLimitReached = computed(() => this.countPinned() >= MOST_PINNED_POSTS);

  /** `hold` gives the one record of a post that all pages read. */
  constructor(
    posts: readonly FeedItem[],
    widgets: Partial<FeedWidgets>,
    private readonly hold: (post: FeedItem) => Signal<FeedItem> = signal,
  ) {
    this.placement = new WidgetPlacement(widgets);
    this.insertFeedItems(posts);
  }

  get recentJobs(): FeedWidgets['recentJobs'] {
    return this.placement.waiting.recentJobs;
  }

  get recentMembers(): FeedWidgets['recentMembers'] {
    return this.placement.waiting.recentMembers;
  }

  /** More widgets for posts that are there already. */
  addWidgets(widgets: Partial<FeedWidgets>, isEnd: boolean): void {
    this.placement = new WidgetPlacement({ ...this.placement.waiting, ...widgets });
    this.rows.update((rows) => this.placement.place(rows, isEnd));
  }

  /** Posts written since the former page push known ones into this page: those stay where they are. */
  insertFeedItems(posts: readonly FeedItem[]): void {
    const known = new Set(this.rows().map((row) => isPost(row) && row.id));
    const entries = posts.filter(({ id }) => !known.has(id)).map((post) => this.toEntry(post));
    if (entries.length) {
      this.rows.update((rows) => this.placement.place([...rows, ...entries]));
    }
  }

  /** The feed has no further page: the remaining widgets are placed. */
  notifyNoMoreItems(): void {
    this.rows.update((rows) => this.placement.place(rows, true));
  }

  insertFeedItem(post: FeedItem): void {
    this.rows.update((rows) => insertBefore(rows, isUnpinnedPost, this.toEntry(post)));
  }

  changeEvent(id: number, change: Partial<EventItem>): void {
    const changed = (event: EventItem): EventItem => (event.id === id ? { ...event, ...change } : event);
    const { waiting } = this.placement;
    waiting.eventWidgets = waiting.eventWidgets.map(changed);
    this.rows.update((rows) =>
      rows.map((row) => (row.type === FeedForListType.EventWidget ? { ...row, data: changed(row.data) } : row)),
    );
  }

  removeFeedItem({ id }: FeedItem): void {
    this.rows.update((rows) => without(rows, id));
  }

  /** A post just pinned goes to the top, one no longer pinned to where its date belongs. */
  toggleFeedItemPin(post: FeedItem): void {
    const isOlder = (row: FeedForListEntry) =>
      isUnpinnedPost(row) && (row.post().createDate ?? '') <= (post.createDate ?? '');
    this.rows.update((rows) => {
      const others = without(rows, post.id);
      return others.length === rows.length
        ? rows
        : insertBefore(others, post.isPinned ? () => true : isOlder, this.toEntry(post));
    });
  }

  private toEntry(post: FeedItem): PostEntry {
    return { type: FeedForListType.FeedItem, id: post.id, post: this.hold(post) };
  }
}

const without = (rows: readonly FeedForListEntry[], id: number) =>
  rows.filter((row) => !(isPost(row) && row.id === id));

/** At the end where no row fits. */
function insertBefore(
  rows: readonly FeedForListEntry[],
  isPlace: (row: FeedForListEntry) => boolean,
  entry: PostEntry,
): readonly FeedForListEntry[] {
  const position = rows.findIndex(isPlace);
  return rows.toSpliced(position < 0 ? rows.length : position, 0, entry);
}
