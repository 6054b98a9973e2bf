import { signal } from '@angular/core';
import { EMPTY, finalize, type Observable, throwIfEmpty } from 'rxjs';
import type { FeedItem } from '../model/feed-item';
import { RowSection } from '../near-window/row-section';
import { RowView } from '../near-window/row-view';
import type { FeedForListCollection } from './feed-for-list-collection';
import { type FeedForListEntry, keyOf, keyOfPost } from './feed-for-list-entry';
import type { FeedWidgets } from './widget-placement';

/** So many rows are on show as soon as they are there. */
const FIRST_ROWS = 2;

/** So many rows open and close together. */
const SECTION_ROWS = 20;

/** A feed as far as it has been read. A new load makes a new one, so answers to an old one come to nothing. */
export class FeedPages {
  private readonly loading = signal(false);
  private readonly failed = signal(false);
  private readonly ended = signal(false);
  /** How many posts of the back end's list have been read, known or not. */
  private readPosts: number;
  private readonly rowViews = new Map<string, RowView>();
  private readonly sections: RowSection[] = [];
  private readonly sectionOfRow = new Map<string, number>();

  readonly isLoadingMore = this.loading.asReadonly();
  readonly hasFailed = this.failed.asReadonly();
  readonly hasNoMoreItems = this.ended.asReadonly();

  /** Begins after the first page. `widgetsBeside$` fetches what a wide page shows beside the posts. */
  constructor(
    readonly collection: FeedForListCollection,
    private readonly getPage: (page: number) => Observable<FeedItem[]>,
    private readonly perPage: number,
    private widgetsBeside$: Observable<Partial<FeedWidgets>> = EMPTY,
  ) {
    this.readPosts = perPage;
  }

  /** Only an empty page ends the feed. One that failed is asked for again. */
  getMore(): void {
    if (this.loading() || this.ended()) {
      return;
    }
    this.loading.set(true);
    this.failed.set(false);
    const page = Math.floor(this.readPosts / this.perPage) + 1;
    this.getPage(page)
      .pipe(
        throwIfEmpty(),
        finalize(() => this.loading.set(false)),
      )
      .subscribe({
        next: (posts) => {
          if (posts.length) {
            this.readPosts = page * this.perPage;
            this.collection.insertFeedItems(posts);
          } else {
            this.end();
          }
        },
        error: () => this.failed.set(true),
      });
  }

  /** The page has no room beside the posts any more, as on a tablet held upright: the widgets move between them. */
  becomeNarrow(): void {
    const widgets$ = this.widgetsBeside$;
    this.widgetsBeside$ = EMPTY;
    widgets$.subscribe((widgets) => this.collection.addWidgets(widgets, this.ended()));
  }

  viewOf(row: FeedForListEntry): RowView {
    const key = keyOf(row);
    const view = this.rowViews.get(key) ?? new RowView(this.rowViews.size < FIRST_ROWS);
    this.rowViews.set(key, view);
    return view;
  }

  /**
   * The rows in the sections that they stand in. A row stays in its section, whatever comes before it: drawn anew it would
   * lose what was typed in it.
   */
  inSections(rows: readonly FeedForListEntry[]): { section: RowSection; rows: readonly FeedForListEntry[] }[] {
    const parts: FeedForListEntry[][] = [];
    let current = 0;
    for (const row of rows) {
      const key = keyOf(row);
      const isNext = !this.sectionOfRow.has(key) && (parts[current]?.length ?? 0) >= SECTION_ROWS;
      const isLast = current >= this.sections.length - 1;
      current = Math.max(current, this.sectionOfRow.get(key) ?? (isNext && isLast ? current + 1 : current));
      this.sectionOfRow.set(key, current);
      this.sections[current] ??= new RowSection();
      (parts[current] ??= []).push(row);
    }
    return Object.entries(parts).map(([index, rows]) => {
      const section = this.sections[Number(index)]!;
      section.views = rows.map((row) => this.viewOf(row));
      return { section, rows };
    });
  }

  removeFeedItem(post: FeedItem): void {
    this.collection.removeFeedItem(post);
    this.expectMissedPost();
  }

  toggleFeedItemPin(post: FeedItem): void {
    this.sectionOfRow.delete(keyOfPost(post));
    this.collection.toggleFeedItemPin(post);
    this.expectMissedPost();
  }

  /** When a post leaves the part that has been read, the next one moves up into it: that page is read again. */
  private expectMissedPost(): void {
    this.readPosts = Math.max(0, this.readPosts - 1);
  }

  end(): void {
    this.collection.notifyNoMoreItems();
    this.ended.set(true);
  }
}
