import { Component, computed, inject, input, signal } from '@angular/core';
import { rxResource, takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { MatIcon } from '@angular/material/icon';
import { NavigationEnd, Router } from '@angular/router';
import { filter } from 'rxjs';
import { MobileService } from '../../core/device/mobile.service';
import { isNativeApp } from '../../core/device/native-app';
import { HorizontalSettingsService } from '../../core/settings/horizontal-settings.service';
import { TranslatePipe } from '../../shared/pipes/translate.pipe';
import { FeedOrigin } from '../model/feed-enums';
import { FeedItemPostComponent } from '../post/feed-item-post.component';
import { CommentActionService } from '../services/comment-action.service';
import { FeedActionService } from '../services/feed-action.service';
import { FeedRightsService } from '../services/feed-rights.service';
import { RecentlyOnlineComponent } from '../widgets/recently-online.component';
import { WidgetBonesComponent } from '../widgets/widget-bones.component';
import { commentChanges } from './comment-changes';
import { FarPostComponent } from './far-post.component';
import { FeedForListType, keyOf } from './feed-for-list-entry';
import { FeedLoaderService } from './feed-loader.service';
import { FeedWidgetComponent } from './feed-widget.component';
import { LoadFailureComponent } from './load-failure.component';
import { NearWindowDirective } from './near-window.directive';
import { PostBonesComponent } from './post-bones.component';
import { PostDialogTriggerComponent } from './post-dialog-trigger.component';
import { PullToRefreshComponent } from './pull-to-refresh.component';
import { shownRows } from './shown-rows';

/** The scrolling feed of the portal or, with a group's id, of that group: the composer, then posts and widgets. */
@Component({
  selector: 'feed-for-list',
  imports: [
    FarPostComponent,
    FeedItemPostComponent,
    FeedWidgetComponent,
    LoadFailureComponent,
    MatIcon,
    NearWindowDirective,
    PostBonesComponent,
    PostDialogTriggerComponent,
    PullToRefreshComponent,
    RecentlyOnlineComponent,
    TranslatePipe,
    WidgetBonesComponent,
  ],
  templateUrl: './feed-for-list.component.html',
  host: { class: 'stack' },
})
export class FeedForListComponent {
  private readonly loader = inject(FeedLoaderService);
  private readonly feedRights = inject(FeedRightsService);
  private readonly settings = inject(HorizontalSettingsService).horizontalSettings;
  private readonly isMobileModeOn = inject(MobileService).isMobileModeOn;

  readonly externalId = input<number>();
  /** The volunteer portal has fewer widgets. */
  readonly isVolunteer = input(false);
  readonly feedOrigin = input(FeedOrigin.Feeds);

  protected readonly Type = FeedForListType;
  protected readonly keyOf = keyOf;

  /** Counts the loads. */
  protected readonly round = signal(0);
  private readonly feed = rxResource({
    params: () => ({ groupId: this.externalId(), round: this.round() }),
    stream: ({ params: { groupId } }) => this.loader.load(groupId),
  });
  protected readonly hasFailed = computed(() => this.feed.status() === 'error');
  protected readonly pages = computed(() => (this.feed.hasValue() ? this.feed.value() : null));

  protected readonly rows = computed(() => {
    const collection = this.pages()?.collection;
    return shownRows(collection?.feedsForList() ?? [], {
      isNarrow: this.isMobileModeOn(),
      isVolunteer: this.isVolunteer(),
      mayJobs: this.feedRights.may('jobs'),
      hasRecentJobs: collection?.hasRecentJobs ?? false,
    });
  });

  protected readonly canPost = computed(() => this.feedRights.may('createfeeds', this.externalId()));
  protected readonly isRecentlyOnlineShown = computed(() => this.settings()?.enableRecentlyOnline);
  protected readonly hasPullToRefresh = computed(() => this.isMobileModeOn() || isNativeApp());

  constructor() {
    this.refreshWithNavigations();
    this.followPosts();
  }

  protected refresh(): void {
    this.round.update((round) => round + 1);
  }

  /** A click on the menu entry of the page on show loads it anew. */
  private refreshWithNavigations(): void {
    const router = inject(Router);
    const openingId = router.currentNavigation()?.id;
    router.events
      .pipe(
        filter((event) => event instanceof NavigationEnd && event.id !== openingId),
        takeUntilDestroyed(),
      )
      .subscribe(() => this.refresh());
  }

  private followPosts(): void {
    const posts = inject(FeedActionService);
    posts
      .getCreateAction()
      .pipe(takeUntilDestroyed())
      .subscribe(({ feedItem }) => this.pages()?.collection.insertFeedItem(feedItem));
    posts
      .getEditAction()
      .pipe(takeUntilDestroyed())
      .subscribe(({ feedItem }) => this.pages()?.collection.updateFeedItem(feedItem));
    posts
      .getDeleteAction()
      .pipe(takeUntilDestroyed())
      .subscribe(({ feedItem }) => this.pages()?.removeFeedItem(feedItem));
    posts
      .getPinToggleAction()
      .pipe(takeUntilDestroyed())
      .subscribe(({ feedItem }) => this.pages()?.toggleFeedItemPin(feedItem));
    commentChanges(inject(CommentActionService))
      .pipe(takeUntilDestroyed())
      .subscribe((change) => this.pages()?.collection.changeFeedItems(change));
  }
}
