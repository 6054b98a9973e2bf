import { inject, Service } from '@angular/core';
import { MemberScope } from '../../core/member/member-scope';
import { FeedItemsService } from '../items/feed-items.service';
import type { FeedPages } from './feed-pages';

/** Holds the feed opened last, in step with what the member does on any page: the way back finds it as it was. */
@Service()
export class LastFeedService {
  private last?: { groupId?: number; pages: FeedPages };

  constructor() {
    const items = inject(FeedItemsService);
    items.created$.subscribe((post) => this.last?.pages.collection.insertFeedItem(post));
    items.removed$.subscribe((post) => this.last?.pages.removeFeedItem(post));
    items.pinToggled$.subscribe((post) => this.last?.pages.toggleFeedItemPin(post));
    inject(MemberScope).ended$.subscribe(() => (this.last = undefined));
  }

  hold(pages: FeedPages, groupId?: number): void {
    this.last = { groupId, pages };
  }

  get(groupId?: number): FeedPages | null {
    return this.last?.groupId === groupId ? (this.last?.pages ?? null) : null;
  }
}
