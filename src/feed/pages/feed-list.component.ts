import { Component, inject, signal } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { forkJoin, map } from 'rxjs';
import type { FeedItem } from '../model/feed-item';
import { deleteChild, insertChild, updateChild } from '../model/feed-tree';
import { FeedItemPostComponent } from '../post/feed-item-post.component';
import { CommentActionService } from '../services/comment-action.service';
import { FeedActionService } from '../services/feed-action.service';
import { FeedService } from '../services/feed.service';

/** All posts of the portal. */
@Component({
  selector: 'feed-list',
  imports: [FeedItemPostComponent],
  template: `
    @for (post of posts(); track post.id) {
      <feed-item-post [feedItem]="post" (feedItemChange)="replace($event)" />
    }
  `,
  host: { class: 'stack' },
})
export class FeedListComponent {
  protected readonly posts = signal<FeedItem[]>([]);
  constructor() {
    const pages = Number(new URLSearchParams(location.search).get('pages') ?? 1);
    const service = inject(FeedService);
    forkJoin(
      Array.from({ length: pages }, (_, index) =>
        service
          .getFeedItemsForView(1 + (index % 14))
          .pipe(map((posts) => posts.map((post) => ({ ...post, id: post.id + index * 10000 })))),
      ),
    ).subscribe((lists) => this.posts.set(lists.flat()));
    const comments = inject(CommentActionService);
    const all = (change: (post: FeedItem) => FeedItem) => this.posts.update((posts) => posts.map(change));
    comments
      .getCreateAction()
      .pipe(takeUntilDestroyed())
      .subscribe(({ commentItem }) => all((post) => insertChild(post, commentItem)));
    comments
      .getEditAction()
      .pipe(takeUntilDestroyed())
      .subscribe(({ commentItem }) => all((post) => updateChild(post, commentItem)));
    comments
      .getDeleteAction()
      .pipe(takeUntilDestroyed())
      .subscribe(({ commentItem }) => all((post) => deleteChild(post, commentItem)));
    inject(FeedActionService)
      .getDeleteAction()
      .pipe(takeUntilDestroyed())
      .subscribe(({ feedItem }) => this.posts.update((posts) => posts.filter(({ id }) => id !== feedItem.id)));
  }
  protected replace(item: FeedItem): void {
    this.posts.update((posts) => posts.map((post) => (post.id === item.id ? item : post)));
  }
}
