import { inject, Service } from '@angular/core';
import { MemberScope } from '../../core/member/member-scope';
import { CommentActionService } from '../services/comment-action.service';
import { FeedActionService } from '../services/feed-action.service';
import { commentChanges } from './comment-changes';
import type { FeedPages } from './feed-pages';

/** Holds the feed opened last, in step with what the member does on any page: the way back finds it as it was. */
@Service()
export class LastFeedService {
  private last?: { groupId?: number; pages: FeedPages };

  constructor() {
    const posts = inject(FeedActionService);
    posts.getCreateAction().subscribe(({ feedItem }) => this.last?.pages.collection.insertFeedItem(feedItem));
    posts.getEditAction().subscribe(({ feedItem }) => this.last?.pages.collection.updateFeedItem(feedItem));
    posts.getDeleteAction().subscribe(({ feedItem }) => this.last?.pages.removeFeedItem(feedItem));
    posts.getPinToggleAction().subscribe(({ feedItem }) => this.last?.pages.toggleFeedItemPin(feedItem));
    commentChanges(inject(CommentActionService)).subscribe((change) =>
      this.last?.pages.collection.changeFeedItems(change),
    );
    inject(MemberScope).ended$.subscribe(() => (this.last = undefined));
  }

  hold(pages: FeedPages, groupId?: number): void {
    this.last = { groupId, pages };
  }

  get(groupId?: number): FeedPages | null {
    return this.last?.groupId === groupId ? (this.last?.pages ?? null) : null;
  }
}
