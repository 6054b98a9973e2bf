import { computed, inject, linkedSignal, signal, type Signal } from '@angular/core';
import type { FeedComment, FeedItem } from '../model/feed-item';
import { CommentService } from '../services/comment.service';

/**
 * The comments of a post, or the replies to a comment, that are listed: two at first, twice as many at each request.
 * New ones come on top of that: otherwise the last one listed would vanish, with an answer that somebody may be typing
 * below it.
 */
export class ShownChildren {
  private readonly step = inject(CommentService).childrenShowCount;
  private readonly childrenShowCount = signal(this.step);

  readonly list: Signal<readonly FeedComment[]> = linkedSignal<readonly FeedComment[], readonly FeedComment[]>({
    source: () => this.item().children,
    computation: (children, previous) => {
      const lastListed = children.findLastIndex(({ id }) => previous?.value.some((listed) => listed.id === id));
      return children.slice(0, Math.max(this.childrenShowCount(), lastListed + 1));
    },
  });
  readonly shouldShowViewMore = computed(() => this.list().length < this.item().children.length);

  constructor(private readonly item: Signal<FeedItem | FeedComment>) {}

  increaseChildrenShowCount(): void {
    this.childrenShowCount.set(this.list().length * this.step);
  }
}
