/*
 * Fetches what the feed's widgets show and gives it to them in a form that they can draw without
 * checking for missing lists. A method either asks under the prefix that the group root function
 * returns, or answers at once with null or an empty list where a group has no such widget. Plain
 * lists go through one private helper, and some are then mapped to view models. The service keeps
 * no answers itself.
 */
import { inject, Service } from '@angular/core';
import { Router } from '@angular/router';
import { map, type Observable, of } from 'rxjs';
import type { RequestOptions } from '../../core/gateway/request-options';
import { ZnApiService } from '../../core/gateway/zn-api.service';
import { addressOfGroup, groupDataOf } from '../../core/groups/group-data';
import { injectGroupRoot } from '../../core/groups/group-root';
import { withLists } from '../../core/helpers/with-lists';
import type { SocialMediaType } from '../../core/member/social-media-type';
import { type EventItem, toEventItem } from '../../events/model/event-item';
import type { NewsWidget } from '../../news/news-widget';
import type { ClassmatesWidget } from '../widgets/model/classmates-widget';
import type { DonateWidget } from '../widgets/model/donate-widget';
import type { RecentJobsWidget } from '../widgets/model/recent-jobs-widget';
import type { RecentMembersWidget } from '../widgets/model/recent-members-widget';
import type { RecentlyOnlineUser } from '../widgets/model/recently-online-user';
import { type SocialMediaLink, toSocialMediaLink } from '../widgets/model/social-media-link';
import type { SuggestedJob } from '../widgets/model/suggested-job';

/**
 * A social media row as the platform sends it; getSocialMediaWidgets turns it into a
 * SocialMediaLink, so these field names go no further.
 */
interface SocialMediaEntry {
  socialMediaCategoryType: SocialMediaType;
  urlLink: string | null;
}

/**
 * What stands between and beside the posts: of the portal or, with a group's id, of that group. Groups have no
 * donations, classmates, events and jobs of their own there, so nothing is asked for them.
 */
@Service()
export class FeedWidgetsService {
  private readonly znApiService = inject(ZnApiService);
  private readonly router = inject(Router);
  private readonly root = injectGroupRoot();

  /**
   * An id of 0 counts as no group, here and in the other methods, since they test whether the id
   * is truthy.
   */
  getFeedJobsForWidget(groupId?: number): Observable<RecentJobsWidget | null> {
    return groupId
      ? of(null)
      : this.znApiService
          .get<RecentJobsWidget | null>('/jobs/widget')
          .pipe(map((widget) => withLists(widget, 'items')));
  }

  getFeedUsersForWidget(groupId?: number): Observable<RecentMembersWidget | null> {
    const path = `${this.root(groupId)}/widgets/recently-joined-users/12`;
    return this.znApiService.get<RecentMembersWidget | null>(path).pipe(map((widget) => withLists(widget, 'items')));
  }

  /** The volunteer portal is a group here as any other. */
  getRecentlyOnlineUsers(groupId?: number, options?: RequestOptions): Observable<RecentlyOnlineUser[]> {
    // The prefix is written out instead of taken from this.root, which depends on the open page:
    // id 12 gives /groups/12/widgets/online even where the root would be /volunteers/12.
    return this.getList(`${groupId ? `/groups/${groupId}` : ''}/widgets/online`, options);
  }

  getDonateWidget(groupId?: number): Observable<DonateWidget | null> {
    return groupId ? of(null) : this.znApiService.get('/feed/widgets/donate');
  }

  getClassmatesWidget(groupId?: number): Observable<ClassmatesWidget | null> {
    return groupId ? of(null) : this.znApiService.get('/widgets/classmates');
  }

  getNewsWidgets(groupId?: number): Observable<NewsWidget[]> {
    return this.getList(`${this.root(groupId)}/widgets/news`);
  }

  getEventWidgets(groupId?: number): Observable<EventItem[]> {
    // Array.map also hands over the index, so a second parameter added to toEventItem would
    // receive it.
    return groupId
      ? of([])
      : this.getList<Partial<EventItem>>('/widgets/events').pipe(map((events) => events.map(toEventItem)));
  }

  getSuggestedJobWidgets(groupId?: number): Observable<SuggestedJob[]> {
    return groupId ? of([]) : this.getList('/widgets/suggested-jobs');
  }

  getSocialMediaWidgets(groupId?: number): Observable<SocialMediaLink[]> {
    return this.getList<SocialMediaEntry>(`${this.root(groupId)}/widgets/social-media`).pipe(
      map((entries) => entries.map((entry) => toSocialMediaLink(entry.socialMediaCategoryType, entry.urlLink))),
    );
  }

  /** The page that lists everybody. */
  membersAddress(groupId?: number): string {
    // The address is read from the router at the moment of the call. Without an id, or when
    // groupDataOf finds no group, the link leads to the portal's directory.
    const group = groupId && groupDataOf(this.router.url, groupId);
    return group ? `${addressOfGroup(group)}/members` : '/directory';
  }

  /**
   * Turns a null answer into an empty list, so callers can map it directly. Errors pass through
   * unchanged.
   */
  private getList<T>(path: string, options?: RequestOptions): Observable<T[]> {
    return this.znApiService.get<T[] | null>(path, options).pipe(map((list) => list ?? []));
  }
}
