import { Component } from '@angular/core';
import { injectGroupOfPage } from '../../core/groups/group-data';
import { FeedForListComponent } from '../list/feed-for-list.component';
import { FeedOrigin } from '../model/feed-enums';

/** All posts of the portal or of a group. */
@Component({
  selector: 'feed-list',
  imports: [FeedForListComponent],
  template: `
    <feed-for-list
      [feedOrigin]="group() ? Origin.Groups : Origin.Feeds"
      [groupId]="group()?.groupId"
      [isVolunteer]="group()?.isVolunteer ?? false"
    />
  `,
})
export class FeedListComponent {
  protected readonly Origin = FeedOrigin;
  protected readonly group = injectGroupOfPage();
}
