import { Component, input } from '@angular/core';
import { FeedOrigin } from '../model/feed-enums';

/** The scrolling feed of the portal or, with a group's id, of that group: the composer, then posts and widgets. */
@Component({
  selector: 'feed-for-list',
  template: '',
  host: { class: 'stack' },
})
export class FeedForListComponent {
  readonly externalId = input<number>();
  /** The volunteer portal has fewer widgets. */
  readonly isVolunteer = input(false);
  readonly feedOrigin = input(FeedOrigin.Feeds);
}
