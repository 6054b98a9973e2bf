import { computed, inject, signal, type Signal } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { FeedItemsService } from '../items/feed-items.service';
import type { FeedComment, FeedItem } from '../model/feed-item';
import { CommentService } from '../services/comment.service';

/**
 * The comments of a post, or the replies to a comment, that are listed: two at first, twice as many at each request.
 * One written meanwhile comes on top of that: otherwise the last one listed would vanish, with an answer that somebody
 * may be typing below it.
 */
export class ShownChildren {
  private readonly step = inject(CommentService).childrenShowCount;
  private readonly childrenShowCount = signal(this.step);
  private readonly written = signal(0);

  readonly list = computed(() => this.item().children.slice(0, this.childrenShowCount() + this.written()));
  readonly shouldShowViewMore = computed(() => this.list().length < this.item().children.length);

  constructor(private readonly item: Signal<FeedItem | FeedComment>) {
    inject(FeedItemsService)
      .commented$.pipe(takeUntilDestroyed())
      .subscribe(({ parentId, parentType }) => {
        if (parentId === item().id && parentType === item().type) {
          this.written.update((count) => count + 1);
        }
      });
  }

  increaseChildrenShowCount(): void {
    this.childrenShowCount.update((count) => count * this.step);
  }
}
