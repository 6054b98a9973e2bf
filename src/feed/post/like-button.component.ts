import { Component, computed, inject, input, signal } from '@angular/core';
import { finalize } from 'rxjs';
import { failureIsTold } from '../../core/feedback/failure-is-told';
import { UsersService } from '../../core/member/users.service';
import { EventLogService } from '../../core/usage-events/event-log.service';
import { AnimationComponent } from '../../shared/widgets/animation.component';
import { FeedItemsService } from '../items/feed-items.service';
import { FeedEntityType } from '../model/feed-enums';
import type { FeedComment, FeedItem } from '../model/feed-item';

/** Likes a post, photo or comment, or takes the like back. */
@Component({
  selector: 'button[feedLike]',
  imports: [AnimationComponent],
  template: `
    <ng-content />
    @if (shouldActivateLikeAnimation() && isLike()) {
      <zn-animation path="assets/like.json" />
    }
  `,
  styles: `
    :host {
      position: relative;
    }

    zn-animation {
      position: absolute;
      inset-block-start: calc(50% - 25px);
      inset-inline-start: -14px;
      inline-size: 50px;
      block-size: 50px;
      pointer-events: none;
    }
  `,
  host: {
    '[class.on]': 'isLike()',
    '[attr.aria-pressed]': 'isLike()',
    '(click)': 'toggleLike()',
  },
})
export class LikeButtonComponent {
  private readonly feedItems = inject(FeedItemsService);
  private readonly eventLogService = inject(EventLogService);
  private readonly currentUser = inject(UsersService).currentUser;

  readonly item = input.required<FeedItem | FeedComment>();
  readonly groupId = input<number>();
  /** The first group of a post that the portal shows: its likes are kept there. */
  readonly postFeedItemGroupId = input<number>();

  protected readonly isLike = computed(() => this.item().likedByUsers.some(({ id }) => id === this.currentUser()?.id));
  protected readonly shouldActivateLikeAnimation = signal(false);
  private isWaiting = false;

  protected toggleLike(): void {
    if (this.isWaiting) {
      return;
    }
    const wasLiked = this.isLike();
    this.isWaiting = true;
    this.feedItems
      .toggleLike(this.item(), this.groupId() || this.postFeedItemGroupId())
      .pipe(finalize(() => (this.isWaiting = false)))
      .subscribe({
        next: () => {
          this.log(wasLiked);
          this.shouldActivateLikeAnimation.update((isOn) => isOn || !wasLiked);
        },
        error: failureIsTold,
      });
  }

  /** A like of a comment counts for what the comment hangs under. */
  private log(wasLiked: boolean): void {
    const item = this.item();
    const [type, id] = item.type === FeedEntityType.Comment ? [item.parentType, item.parentId] : [item.type, item.id];
    const eventNames =
      item.type === FeedEntityType.Photo ? ['photo_liked', 'photo_like_removed'] : ['post_like', 'post_like_removed'];
    this.eventLogService.log('userend', eventNames[Number(wasLiked)]!, {
      group_id: this.groupId(),
      target: JSON.stringify({ [`${FeedEntityType[type].toLowerCase()}Id`]: id }),
    });
  }
}
