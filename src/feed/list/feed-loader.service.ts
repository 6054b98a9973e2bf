import { inject, Service } from '@angular/core';
import { catchError, defaultIfEmpty, forkJoin, map, type Observable, of } from 'rxjs';
import { MobileService } from '../../core/device/mobile.service';
import { FeedRightsService } from '../services/feed-rights.service';
import { FeedWidgetsService } from '../services/feed-widgets.service';
import { FeedService } from '../services/feed.service';
import { FeedForListCollection } from './feed-for-list-collection';
import { FeedPages } from './feed-pages';

/** Opens a feed with its first posts and the widgets that stand among them. */
@Service()
export class FeedLoaderService {
  private readonly feedService = inject(FeedService);
  private readonly widgetsService = inject(FeedWidgetsService);
  private readonly feedRights = inject(FeedRightsService);
  private readonly mobileService = inject(MobileService);

  /** A wide page shows some kinds of widgets beside the posts and asks for them there. A widget that fails is left out. */
  load(groupId?: number): Observable<FeedPages> {
    const isNarrow = this.mobileService.isMobileModeOn();
    const mayJobs = this.feedRights.may('jobs', groupId);
    const mayEvents = this.feedRights.may('events', groupId);
    const service = this.widgetsService;

    return forkJoin({
      posts: this.feedService.getFeedItemsForView(1, groupId),
      classmatesWidget: ask(true, () => service.getClassmatesWidget(groupId), null),
      eventWidgets: ask(mayEvents, () => service.getEventWidgets(groupId), []),
      suggestedJobs: ask(mayJobs, () => service.getSuggestedJobWidgets(groupId), []),
      donateWidget: ask(isNarrow, () => service.getDonateWidget(groupId), null),
      newsWidgets: ask(isNarrow, () => service.getNewsWidgets(groupId), []),
      socialMediaLinks: ask(isNarrow, () => service.getSocialMediaWidgets(groupId), []),
      recentJobs: ask(isNarrow && mayJobs, () => service.getFeedJobsForWidget(groupId), null),
      recentMembers: ask(isNarrow, () => service.getFeedUsersForWidget(groupId), null),
    }).pipe(
      map(({ posts, classmatesWidget, recentJobs, recentMembers, ...widgets }) => {
        const collection = new FeedForListCollection(posts, {
          ...widgets,
          classmatesWidget: classmatesWidget?.users?.length ? classmatesWidget : null,
          hasRecentJobs: !!recentJobs?.totalCount,
          hasRecentMembers: !!recentMembers?.totalCount,
        });
        const getPage = (page: number) => this.feedService.getFeedItemsForView(page, groupId);
        const pages = new FeedPages(collection, getPage, this.feedService.itemsPerPage);
        if (!posts.length) {
          pages.end();
        }
        return pages;
      }),
    );
  }
}

function ask<T>(isWanted: boolean, request: () => Observable<T>, fallback: T): Observable<T> {
  return isWanted
    ? request().pipe(
        catchError(() => of(fallback)),
        defaultIfEmpty(fallback),
      )
    : of(fallback);
}
