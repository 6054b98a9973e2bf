/*
 * Gathers the first page of posts and the widgets in parallel, then builds the collection and the
 * FeedPages that reads on from it. Posts are essential: if their request fails, so does the load.
 * A widget that fails or is late is replaced by an empty value. On a narrow page the widgets
 * otherwise shown beside the posts join this first load; on a wide one their observable is handed
 * to FeedPages.
 */
import { inject, Service } from '@angular/core';
import { EMPTY, forkJoin, map, type Observable, of, type OperatorFunction, pipe, timeout } from 'rxjs';
import { MobileService } from '../../core/device/mobile.service';
import { orElse } from '../../core/helpers/or-else';
import { RightsService } from '../../core/permissions/rights.service';
import { FeedItemsService } from '../items/feed-items.service';
import { FeedWidgetsService } from '../services/feed-widgets.service';
import { FeedService } from '../services/feed.service';
import { FeedForListCollection } from './feed-for-list-collection';
import { FeedPages } from './feed-pages';
import type { FeedWidgets } from './widget-placement';

/** How long the posts wait for a widget, in milliseconds. */
const WIDGET_PATIENCE = 5000;

/** Opens a feed with its first posts and the widgets that stand among them. */
@Service()
export class FeedLoaderService {
  private readonly feedService = inject(FeedService);
  private readonly widgetsService = inject(FeedWidgetsService);
  private readonly feedItems = inject(FeedItemsService);
  private readonly rights = inject(RightsService);
  private readonly mobileService = inject(MobileService);

  /** A wide page shows some kinds of widgets beside the posts and asks for them there. */
  load(groupId?: number): Observable<FeedPages> {
    const isNarrow = this.mobileService.isMobileModeOn();
    const widgetsBeside$ = this.getWidgetsBeside(groupId);
    const service = this.widgetsService;

    // `forkJoin` emits once its sources have completed. They run side by side, so several late
    // widgets hold the posts back for one span of 5000 milliseconds, not for one each.
    return forkJoin({
      posts: this.feedService.getFeedItemsForView(1, groupId),
      classmatesWidget: service.getClassmatesWidget(groupId).pipe(orLeftOut(null)),
      eventWidgets: ask(this.rights.may('events', groupId), () => service.getEventWidgets(groupId), []),
      suggestedJobs: ask(this.rights.may('jobs', groupId), () => service.getSuggestedJobWidgets(groupId), []),
      widgetsBeside: isNarrow ? widgetsBeside$ : of({}),
    }).pipe(
      map(({ posts, classmatesWidget, widgetsBeside, ...widgets }) => {
        // A classmates widget without users becomes null, so no empty row appears. The last
        // argument replaces the collection's default `signal`: rows then read the records held by
        // FeedItemsService, through which photo changes also go.
        const collection = new FeedForListCollection(
          posts,
          {
            ...widgets,
            ...widgetsBeside,
            classmatesWidget: classmatesWidget?.users?.length ? classmatesWidget : null,
          },
          (post) => this.feedItems.hold(post, groupId),
        );
        const getPage = (page: number) => this.feedService.getFeedItemsForView(page, groupId);
        const perPage = this.feedService.itemsPerPage;
        // On a narrow page these widgets are in the collection already, so FeedPages gets nothing
        // more to fetch.
        const pages = new FeedPages(collection, getPage, perPage, isNarrow ? EMPTY : widgetsBeside$);
        // An empty first page is also the last one, so the feed ends here without asking for a
        // second.
        if (!posts.length) {
          pages.end();
        }
        return pages;
      }),
    );
  }

  private getWidgetsBeside(groupId?: number): Observable<Partial<FeedWidgets>> {
    const service = this.widgetsService;
    // Each kind has a fallback of its own, so one failing request does not cost the other kinds
    // their place.
    return forkJoin({
      donateWidget: service.getDonateWidget(groupId).pipe(orLeftOut(null)),
      newsWidgets: service.getNewsWidgets(groupId).pipe(orLeftOut([])),
      socialMediaLinks: service.getSocialMediaWidgets(groupId).pipe(orLeftOut([])),
      recentJobs: ask(this.rights.may('jobs', groupId), () => service.getFeedJobsForWidget(groupId), null),
      recentMembers: service.getFeedUsersForWidget(groupId).pipe(orLeftOut(null)),
    });
  }
}

/**
 * `request` is a function so that, without the right, the service is not even called.
 */
function ask<T>(isWanted: boolean, request: () => Observable<T>, fallback: T): Observable<T> {
  return isWanted ? request().pipe(orLeftOut(fallback)) : of(fallback);
}

/** The posts do without a widget that fails or does not answer in time. */
function orLeftOut<T, F>(fallback: F): OperatorFunction<T, T | F> {
  // The timeout has to come first: its error then reaches `orElse` and turns into the fallback. In
  // the other order it would fail the whole load.
  return pipe(timeout(WIDGET_PATIENCE), orElse(fallback));
}
