import { Component } from '@angular/core';
import { FeedForListComponent } from '../list/feed-for-list.component';

/** All posts of the portal. */
@Component({
  selector: 'feed-list',
  imports: [FeedForListComponent],
  template: `<feed-for-list />`,
})
export class FeedListComponent {}
