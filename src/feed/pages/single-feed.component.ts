import { Component, input } from '@angular/core';
import type { FeedItem } from '../model/feed-item';
import { FeedItemPostComponent } from '../post/feed-item-post.component';

/** One post on a page of its own. */
@Component({
  selector: 'single-feed',
  imports: [FeedItemPostComponent],
  template: `
    @if (feedItemForView(); as post) {
      <feed-item-post [feedItem]="post" />
    }
  `,
})
export class SingleFeedComponent {
  readonly feedItemForView = input<FeedItem | null>(null);
}
