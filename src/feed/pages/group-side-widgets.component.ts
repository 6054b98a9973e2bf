import { Component, computed, inject, input } from '@angular/core';
import { rxResource } from '@angular/core/rxjs-interop';
import { forkJoin, map, of, switchMap } from 'rxjs';
import { MobileService } from '../../core/device/mobile.service';
import { GroupsService } from '../../core/groups/groups.service';
import { orElse } from '../../core/helpers/or-else';
import { FeedWidgetsService } from '../services/feed-widgets.service';
import { FeedNewsComponent } from '../widgets/feed-news.component';
import { RecentMembersComponent } from '../widgets/recent-members.component';
import { SocialMediaComponent } from '../widgets/social-media/social-media.component';

/** What stands beside the posts of a premium group. */
@Component({
  selector: 'group-side-widgets',
  imports: [FeedNewsComponent, RecentMembersComponent, SocialMediaComponent],
  template: `
    @if (widgets(); as widgets) {
      <recent-members [groupId]="groupId()" />
      @if (!isMobileModeOn()) {
        @for (widget of widgets.news; track $index) {
          <news [newsWidget]="widget" />
        }
      }
      @for (widget of widgets.socialMedia; track widget.link) {
        <social-media [socialMediaWidget]="widget" />
      }
    }
  `,
  host: { class: 'stack' },
})
export class GroupSideWidgetsComponent {
  private readonly groupsService = inject(GroupsService);
  private readonly widgetsService = inject(FeedWidgetsService);

  readonly groupId = input.required<number>();

  protected readonly isMobileModeOn = inject(MobileService).isMobileModeOn;
  private readonly answer = rxResource({
    params: () => this.groupId(),
    stream: ({ params: groupId }) =>
      this.groupsService
        .getIsPremiumGroup(groupId)
        .pipe(switchMap((isPremium) => (isPremium ? this.getWidgets(groupId) : of(null)))),
  });
  protected readonly widgets = computed(() => (this.answer.hasValue() ? this.answer.value() : null));

  private getWidgets(groupId: number) {
    return forkJoin({
      news: this.widgetsService.getNewsWidgets(groupId).pipe(
        map((widgets) => widgets.filter(({ isVideoChat }) => !isVideoChat)),
        orElse([]),
      ),
      socialMedia: this.widgetsService.getSocialMediaWidgets(groupId).pipe(
        map((links) => links.filter(({ canDisplayWidget }) => canDisplayWidget)),
        orElse([]),
      ),
    });
  }
}
