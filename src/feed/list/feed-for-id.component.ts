import { Component, effect, inject, input, linkedSignal } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { Router } from '@angular/router';
import { filter, merge } from 'rxjs';
import type { FeedItem } from '../model/feed-item';
import { FeedItemPostComponent } from '../post/feed-item-post.component';
import { commentChanges } from '../rows/comment-changes';
import { LastFeedService } from '../rows/last-feed.service';
import { CommentActionService } from '../services/comment-action.service';
import { FeedActionService } from '../services/feed-action.service';

/** A single post on a page of its own, kept in step with what members do to it. */
@Component({
  selector: 'feed-for-id',
  imports: [FeedItemPostComponent],
  template: `
    <!-- Another post gets a view of its own: what was typed below the first must not end up below the next. -->
    @for (post of [feedItem()]; track post.id) {
      <feed-item-post [externalId]="externalId()" [feedItem]="post" [shouldHidePinOption]="true" />
    }
  `,
})
export class FeedForIdComponent {
  readonly externalId = input<number>();
  readonly feedItemForView = input.required<FeedItem>();

  protected readonly feedItem = linkedSignal(() => this.feedItemForView());

  constructor() {
    const router = inject(Router);
    const posts = inject(FeedActionService);
    const isShown = ({ feedItem: { id, type } }: { feedItem: FeedItem }) =>
      id === this.feedItem().id && type === this.feedItem().type;

    merge(posts.getEditAction(), posts.getPinToggleAction())
      .pipe(filter(isShown), takeUntilDestroyed())
      .subscribe(({ feedItem }) => this.feedItem.set(feedItem));
    posts
      .getDeleteAction()
      .pipe(filter(isShown), takeUntilDestroyed())
      // The browser's back button must not lead to a post that is gone.
      .subscribe(() => void router.navigateByUrl('/feed', { replaceUrl: true }));
    commentChanges(inject(CommentActionService))
      .pipe(takeUntilDestroyed())
      .subscribe((change) => this.feedItem.update(change));

    // The feed that the way back leads to may hold an older version.
    const lastFeed = inject(LastFeedService);
    effect(() => lastFeed.get(this.externalId())?.collection.updateFeedItem(this.feedItem()));
  }
}
