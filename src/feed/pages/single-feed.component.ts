import { Component, inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { ActivatedRoute } from '@angular/router';
import { map } from 'rxjs';
import { injectGroupOfPage } from '../../core/groups/group-data';
import { FeedForIdComponent } from '../list/feed-for-id.component';
import type { FeedItem } from '../model/feed-item';

/** One post of the portal or of a group on a page of its own. */
@Component({
  selector: 'single-feed',
  imports: [FeedForIdComponent],
  template: `
    @if (feedItem(); as post) {
      <feed-for-id [feedItemForView]="post" [groupId]="group()?.groupId" />
    }
  `,
})
export class SingleFeedComponent {
  protected readonly group = injectGroupOfPage();
  protected readonly feedItem = toSignal(
    inject(ActivatedRoute).data.pipe(map(({ feedItemForView }) => feedItemForView as FeedItem)),
  );
}
