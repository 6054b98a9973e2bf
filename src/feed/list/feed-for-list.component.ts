import {
  afterNextRender,
  Component,
  computed,
  effect,
  ElementRef,
  inject,
  Injector,
  input,
  signal,
  viewChildren,
} from '@angular/core';
import { rxResource, takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { MatDialog } from '@angular/material/dialog';
import { MatIcon } from '@angular/material/icon';
import { NavigationEnd, NavigationStart, Router } from '@angular/router';
import { delayWhen, filter, type Observable, of, take, tap } from 'rxjs';
import { MobileService } from '../../core/device/mobile.service';
import { isNativeApp } from '../../core/device/native-app';
import { injectIsWayBack } from '../../core/navigation/keep-choice';
import { PageFocusService } from '../../core/navigation/page-focus.service';
import { UnsavedChangesService } from '../../core/navigation/unsaved-changes.service';
import { RightsService } from '../../core/permissions/rights.service';
import { HorizontalSettingsService } from '../../core/settings/horizontal-settings.service';
import { TranslatePipe } from '../../shared/pipes/translate.pipe';
import { LoadFailureComponent } from '../../shared/widgets/load-failure.component';
import { FeedItemsService } from '../items/feed-items.service';
import { FeedOrigin } from '../model/feed-enums';
import { NearWindowDirective } from '../near-window/near-window.directive';
import { goTo } from '../near-window/reading-place';
import { RowSectionDirective } from '../near-window/row-section.directive';
import { FeedItemPostComponent } from '../post/feed-item-post.component';
import { FeedForListType, isPost, keyOf } from '../rows/feed-for-list-entry';
import { FeedLoaderService } from '../rows/feed-loader.service';
import type { FeedPages } from '../rows/feed-pages';
import { LastFeedService } from '../rows/last-feed.service';
import { shownRows } from '../rows/shown-rows';
import { RecentlyOnlineComponent } from '../widgets/recently-online.component';
import { WidgetBonesComponent } from '../widgets/widget-bones.component';
import { FarPostComponent } from './far-post.component';
import { FeedWidgetComponent } from './feed-widget.component';
import { PostBonesComponent } from './post-bones.component';
import { PostDialogTriggerComponent } from './post-dialog-trigger.component';
import { PullToRefreshComponent } from './pull-to-refresh.component';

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
    RowSectionDirective,
    TranslatePipe,
    WidgetBonesComponent,
  ],
  templateUrl: './feed-for-list.component.html',
  host: { class: 'stack' },
})
export class FeedForListComponent {
  private readonly injector = inject(Injector);
  private readonly element = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  private readonly router = inject(Router);
  private readonly unsavedChanges = inject(UnsavedChangesService);
  private readonly pageFocus = inject(PageFocusService);
  /** The one that opened this page: it may have ended before the page was there. */
  private readonly navigation = this.router.currentNavigation() ?? this.router.lastSuccessfulNavigation();
  private readonly loader = inject(FeedLoaderService);
  private readonly lastFeed = inject(LastFeedService);
  private readonly rights = inject(RightsService);
  private readonly settings = inject(HorizontalSettingsService).horizontalSettings;
  private readonly isMobileModeOn = inject(MobileService).isMobileModeOn;

  readonly groupId = input<number>();
  /** The volunteer portal has fewer widgets. */
  readonly isVolunteer = input(false);
  readonly feedOrigin = input(FeedOrigin.Feeds);

  private readonly rowElements = viewChildren(NearWindowDirective);

  protected readonly Type = FeedForListType;
  protected readonly keyOf = keyOf;

  private isWayBack = injectIsWayBack();
  /** Counts the loads. */
  protected readonly round = signal(0);
  private readonly feed = rxResource({
    params: () => ({ groupId: this.groupId(), round: this.round() }),
    stream: ({ params: { groupId } }) => this.open(groupId),
  });
  protected readonly hasFailed = computed(() => this.feed.status() === 'error');
  protected readonly pages = computed(() => (this.feed.hasValue() ? this.feed.value() : null));

  protected readonly rows = computed(() => {
    const collection = this.pages()?.collection;
    return shownRows(collection?.feedsForList() ?? [], {
      isNarrow: this.isMobileModeOn(),
      isVolunteer: this.isVolunteer(),
      mayJobs: this.rights.may('jobs'),
      recentJobs: collection?.recentJobs ?? null,
      recentMembers: collection?.recentMembers ?? null,
    });
  });
  protected readonly parts = computed(() => this.pages()?.inSections(this.rows()) ?? []);

  protected readonly canPost = computed(() => this.rights.may('createfeeds', this.groupId()));
  protected readonly isRecentlyOnlineShown = computed(() => this.settings()?.enableRecentlyOnline);
  protected readonly hasPullToRefresh = computed(() => this.isMobileModeOn() || isNativeApp());

  constructor() {
    this.followNavigations();
    this.followNewPosts();
    effect(() => {
      if (this.isMobileModeOn()) {
        this.pages()?.becomeNarrow();
      }
    });
  }

  protected onPulled(): void {
    this.unsavedChanges
      .mayLeave(this.router.url)
      .pipe(filter(Boolean))
      .subscribe(() => this.refresh());
  }

  protected refresh(): void {
    this.isWayBack = false;
    this.round.update((round) => round + 1);
  }

  private open(groupId?: number): Observable<FeedPages> {
    const left = this.isWayBack && this.lastFeed.get(groupId);
    return left ? of(left) : this.loader.load(groupId).pipe(tap((pages) => this.lastFeed.hold(pages, groupId)));
  }

  /** A click on the menu entry of the page on show loads it anew. */
  private followNavigations(): void {
    this.router.events.pipe(takeUntilDestroyed()).subscribe((event) => {
      if (event instanceof NavigationStart) {
        this.rowElements().forEach((row) => row.rememberHeight());
      } else if (event instanceof NavigationEnd && event.id !== this.navigation?.id) {
        this.refresh();
      }
    });
  }

  /** A new post stands below the pinned ones, often out of sight. Behind the composer the page does not scroll yet. */
  private followNewPosts(): void {
    const { afterAllClosed } = inject(MatDialog);
    inject(FeedItemsService)
      .created$.pipe(
        delayWhen(() => afterAllClosed.pipe(take(1))),
        takeUntilDestroyed(),
      )
      .subscribe(({ id }) => {
        this.parts()
          .find(({ rows }) => rows.some((row) => isPost(row) && row.id === id))
          ?.section.open();
        afterNextRender(() => this.show(id), { injector: this.injector });
      });
  }

  private show(postId: number): void {
    const pages = this.pages();
    const entry = pages?.collection.feedsForList().find((entry) => isPost(entry) && entry.id === postId);
    const row = entry && pages?.viewOf(entry);
    if (row) {
      goTo({ row, top: innerHeight / 3 }, this.rowElements(), this.element);
      this.pageFocus.enter(this.rowElements().find(({ view }) => view() === row)?.element);
    }
  }
}
