import { inject, Service } from '@angular/core';
import { map, Subject, type Observable } from 'rxjs';
import { rateLimit } from '../browser/rate-limiter';
import { failureIsTold } from '../feedback/failure-is-told';
import { quietly } from '../gateway/request-options';
import { ZnApiService } from '../gateway/zn-api.service';
import { withLists } from '../helpers/with-lists';
import { MemberScope } from '../member/member-scope';
import type { PlatformNotification, PlatformNotificationsCount } from './platform-notification';

/** What the header counts and lists: unread private messages and the member's notifications. */
@Service()
export class ZnHeaderService {
  private readonly znApiService = inject(ZnApiService);
  private readonly messagesAmount = new Subject<number>();
  private readonly notificationsCount = new Subject<PlatformNotificationsCount>();

  readonly messageNotificationsObservable = this.messagesAmount.asObservable();
  readonly platformNotificationsCountObservable = this.notificationsCount.asObservable();
  /** Shared with the bell's menu, which turns the pages. */
  readonly platformNotificationsPaginationFilter = { pageNumber: 1, perPage: 20 };

  /** Every event of the back end asks for the count, so the requests are paced. */
  readonly getPlatformNotificationsCount = rateLimit(() => this.requestNotificationsCount(), 2000, {
    leading: true,
    maxWait: 5000,
  });

  constructor() {
    inject(MemberScope).ended$.subscribe(() => {
      this.getPlatformNotificationsCount.cancel();
      this.platformNotificationsPaginationFilter.pageNumber = 1;
    });
  }

  getMessagesAmount(): void {
    this.znApiService.get<number>('/private-messages/get-messages-amount', quietly).subscribe({
      next: (amount) => this.messagesAmount.next(amount),
      error: failureIsTold,
    });
  }

  /** The member has seen the count. */
  resetPlatformNotificationsCount(): Observable<boolean> {
    return this.znApiService.put('/platform-notifications/update-status', null, quietly);
  }

  updatePlatformNotificationsClicked(notificationId: number): Observable<boolean> {
    return this.znApiService.put(`/platform-notifications/update-status/${notificationId}`, null, quietly);
  }

  getPlatformNotifications(): Observable<PlatformNotification[]> {
    return this.znApiService
      .get<{ data?: PlatformNotification[] | null } | null>('/platform-notifications', {
        params: { ...this.platformNotificationsPaginationFilter },
      })
      .pipe(map((answer) => (answer?.data ?? []).map((notification) => withLists(notification, 'photoUrls'))));
  }

  private requestNotificationsCount(): void {
    this.znApiService.get<PlatformNotificationsCount>('/platform-notifications/count', quietly).subscribe({
      next: (count) => this.notificationsCount.next(count),
      error: failureIsTold,
    });
  }
}
