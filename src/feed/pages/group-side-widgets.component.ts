import { Component, computed, inject, input } from '@angular/core';
import { rxResource } from '@angular/core/rxjs-interop';
import { forkJoin, map, of, switchMap } from 'rxjs';
import { MobileService } from '../../core/device/mobile.service';
import { isNativeApp } from '../../core/device/native-app';
import { injectGroupOfPage } from '../../core/groups/group-data';
import { GroupsService } from '../../core/groups/groups.service';
import { orElse } from '../../core/helpers/or-else';
import { HorizontalSettingsService } from '../../core/settings/horizontal-settings.service';
import { AddMemberWidgetComponent } from '../../groups/widgets/add-member-widget.component';
import { GroupVideoChatRoomComponent } from '../../groups/widgets/group-video-chat-room.component';
import { FeedWidgetsService } from '../services/feed-widgets.service';
import { FeedNewsComponent } from '../widgets/feed-news.component';
import { RecentMembersComponent } from '../widgets/recent-members.component';
import { SocialMediaComponent } from '../widgets/social-media/social-media.component';

/** What stands beside the posts of a group; more in a premium one. */
@Component({
  selector: 'group-side-widgets',
  imports: [
    AddMemberWidgetComponent,
    FeedNewsComponent,
    GroupVideoChatRoomComponent,
    RecentMembersComponent,
    SocialMediaComponent,
  ],
  template: `
    @if (videoChat(); as settings) {
      <group-video-chat-room [groupId]="groupId()" [settings]="settings" />
    }
    @if (widgets()) {
      <recent-members [groupId]="groupId()" />
    }
    <add-member-widget [groupId]="groupId()" />
    @if (widgets(); as widgets) {
      @if (!isMobileModeOn()) {
        @for (widget of widgets.news; track widget.id) {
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
  private readonly group = injectGroupOfPage();
  private readonly horizontalSettings = inject(HorizontalSettingsService).horizontalSettings;

  readonly groupId = input.required<number>();

  protected readonly isMobileModeOn = inject(MobileService).isMobileModeOn;
  private readonly answer = rxResource({
    // The volunteer portal and its initiatives are never premium.
    params: () => (this.group()?.isVolunteer ? undefined : this.groupId()),
    stream: ({ params: groupId }) =>
      this.groupsService
        .getIsPremiumGroup(groupId)
        .pipe(switchMap((isPremium) => (isPremium ? this.getWidgets(groupId) : of(null)))),
  });
  protected readonly widgets = computed(() => (this.answer.hasValue() ? this.answer.value() : null));
  /** The phone app cannot show a call. */
  protected readonly videoChat = computed(() =>
    this.horizontalSettings()?.enableVideoChatInGroups && !isNativeApp()
      ? this.widgets()?.news.find(({ isVideoChat }) => isVideoChat)
      : undefined,
  );

  private getWidgets(groupId: number) {
    return forkJoin({
      news: this.widgetsService.getNewsWidgets(groupId).pipe(orElse([])),
      socialMedia: this.widgetsService.getSocialMediaWidgets(groupId).pipe(
        map((links) => links.filter(({ canDisplayWidget }) => canDisplayWidget)),
        orElse([]),
      ),
    });
  }
}
