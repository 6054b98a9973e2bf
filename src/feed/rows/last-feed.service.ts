import { inject, Service } from '@angular/core';
import { MemberScope } from '../../core/member/member-scope';
import { EventRegistrations } from '../../events/services/event-registrations';
import { FeedItemsService } from '../items/feed-items.service';
import type { FeedPages } from './feed-pages';

interface HeldFeed {
  groupId?: number;
  pages: FeedPages;
}

/**
 * Holds the portal's feed and that of the group opened last, in step with what the member does on any page: the way back
 * finds them as they were.
 */
@Service()
export class LastFeedService {
  /** The one on show, or on show last, comes first. */
  private feeds: readonly HeldFeed[] = [];

  constructor() {
    const items = inject(FeedItemsService);
    // The portal's feed has the posts of all groups.
    items.created$.subscribe((post) =>
      this.feeds
        .filter((feed) => feed === this.feeds[0] || !feed.groupId)
        .forEach(({ pages }) => pages.collection.insertFeedItem(post)),
    );
    items.pinToggled$.subscribe(({ post, groupId }) =>
      this.feeds.find((feed) => feed.groupId === groupId)?.pages.toggleFeedItemPin(post),
    );
    items.removed$.subscribe(({ post, groupId }) =>
      this.feeds
        .filter((feed) => !groupId || feed.groupId === groupId)
        .forEach(({ pages }) => pages.removeFeedItem(post)),
    );
    inject(EventRegistrations).subscribe(({ eventId, ...change }) =>
      this.feeds.forEach(({ pages }) => pages.collection.changeEvent(eventId, change)),
    );
    inject(MemberScope).ended$.subscribe(() => (this.feeds = []));
  }

  hold(pages: FeedPages, groupId?: number): void {
    this.feeds = [{ groupId, pages }, ...this.feeds.filter((feed) => !feed.groupId !== !groupId)];
  }

  get(groupId?: number): FeedPages | null {
    const pages = this.feeds.find((feed) => feed.groupId === groupId)?.pages ?? null;
    if (pages) {
      this.hold(pages, groupId);
    }
    return pages;
  }
}
