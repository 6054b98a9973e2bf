import { Component, computed, inject, input, untracked } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { Router } from '@angular/router';
import { filter } from 'rxjs';
import { FeedItemsService } from '../items/feed-items.service';
import type { FeedItem } from '../model/feed-item';
import { FeedItemPostComponent } from '../post/feed-item-post.component';

/** A single post on a page of its own. */
@Component({
  selector: 'feed-for-id',
  imports: [FeedItemPostComponent],
  template: `
    <!-- Another post gets a view of its own: what was typed below the first must not end up below the next. -->
    @for (post of [feedItem()()]; track post.id) {
      <feed-item-post [groupId]="groupId()" [feedItem]="post" [shouldHidePinOption]="true" />
    }
  `,
})
export class FeedForIdComponent {
  private readonly feedItems = inject(FeedItemsService);

  readonly groupId = input<number>();
  /** As the back end sent it for this page. */
  readonly feedItemForView = input.required<FeedItem>();

  protected readonly feedItem = computed(() => {
    const [post, groupId] = [this.feedItemForView(), this.groupId()];
    return untracked(() => this.feedItems.hold(post, groupId));
  });

  constructor() {
    const router = inject(Router);
    this.feedItems.removed$
      .pipe(
        filter(({ post: { id, type }, groupId = this.groupId() }) => {
          const shown = this.feedItemForView();
          return id === shown.id && type === shown.type && groupId === this.groupId();
        }),
        takeUntilDestroyed(),
      )
      // The browser's back button must not lead to a post that is gone.
      .subscribe(() => void router.navigateByUrl(router.url.replace(/\/\d+([?#].*)?$/, ''), { replaceUrl: true }));
  }
}
