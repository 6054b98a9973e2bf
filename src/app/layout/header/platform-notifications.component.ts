import { Component, computed, inject, input, model, signal, viewChild, ViewEncapsulation } from '@angular/core';
import { outputFromObservable, takeUntilDestroyed, toObservable } from '@angular/core/rxjs-interop';
import { MatIcon } from '@angular/material/icon';
import { MatMenu, MatMenuContent, MatMenuItem, MatMenuTrigger } from '@angular/material/menu';
import { Router, RouterLink, type UrlTree } from '@angular/router';
import { catchError, delay, EMPTY, filter, map, type Observable, Subject, switchMap } from 'rxjs';
import { MobileService } from '../../../core/device/mobile.service';
import { failureIsTold } from '../../../core/feedback/failure-is-told';
import type { PlatformNotification } from '../../../core/notifications/platform-notification';
import { ZnHeaderService } from '../../../core/notifications/zn-header.service';
import { EventLogService } from '../../../core/usage-events/event-log.service';
import { IfPageDirective } from '../../../shared/directives/if-page.directive';
import { TranslatePipe } from '../../../shared/pipes/translate.pipe';
import { ScrollTriggerComponent } from '../../../shared/lists/scroll-trigger.component';
import { PlatformNotificationComponent } from './platform-notification.component';

/** The ways to the member's messages and notifications, each with its count. */
@Component({
  selector: 'zn-platform-notifications',
  imports: [
    IfPageDirective,
    MatIcon,
    MatMenu,
    MatMenuContent,
    MatMenuItem,
    MatMenuTrigger,
    PlatformNotificationComponent,
    RouterLink,
    ScrollTriggerComponent,
    TranslatePipe,
  ],
  templateUrl: './platform-notifications.component.html',
  styleUrl: './platform-notifications.component.scss',
  // The menu hangs outside this component.
  encapsulation: ViewEncapsulation.None,
})
export class PlatformNotificationsComponent {
  private readonly router = inject(Router);
  private readonly headerService = inject(ZnHeaderService);
  private readonly eventLogService = inject(EventLogService);
  private readonly bell = viewChild.required(MatMenuTrigger);
  private readonly pageRequests = new Subject<void>();

  readonly messagesCount = input(0);
  /** Unset until the first count has arrived. */
  readonly notificationsCount = model<number>();
  readonly hasNotifications = input(false);
  readonly notificationsLoaded = input(false);
  /** One has just been announced: its count draws attention for a moment. */
  readonly newNotification = input(false);
  readonly notifyNewNotificationAnimationEnded = outputFromObservable(
    toObservable(this.newNotification).pipe(
      filter(Boolean),
      delay(300),
      map(() => undefined),
    ),
  );

  protected readonly isMobileModeOn = inject(MobileService).isMobileModeOn;
  protected readonly notifications = signal<readonly PlatformNotification[] | undefined>(undefined);
  protected readonly hasFailed = signal(false);
  protected readonly notificationsCountForView = computed(() => {
    const count = this.notificationsCount() ?? 0;
    return count > 99 ? '99+' : String(count);
  });

  constructor() {
    this.pageRequests
      .pipe(
        switchMap(() => {
          const isFirst = this.headerService.platformNotificationsPaginationFilter.pageNumber === 1;
          return this.headerService.getPlatformNotifications().pipe(
            map((rows) => ({ rows, isFirst })),
            catchError(() => this.giveUp()),
          );
        }),
        takeUntilDestroyed(),
      )
      .subscribe(({ rows, isFirst }) => {
        this.notifications.update((list) => (isFirst ? rows : append(list, rows)));
        // The menu takes the focus when it opens, but had nothing to give it to.
        const isByKey = document.activeElement?.matches(':focus-visible');
        this.bell().menu?.focusFirstItem(isByKey ? 'keyboard' : 'mouse');
      });
  }

  protected menuOpened(): void {
    const count = this.notificationsCount();
    this.eventLogService.log('userend', 'notification_bell_click', {
      status: count ? 'flagged' : 'not flagged',
      ...(count !== undefined && { target: String(count) }),
    });
    if (this.hasNotifications()) {
      this.hasFailed.set(false);
      this.pageRequests.next();
      this.headerService.resetPlatformNotificationsCount().subscribe({
        next: (isDone) => isDone && this.notificationsCount.set(0),
        error: failureIsTold,
      });
    }
  }

  protected menuClosed(): void {
    this.headerService.platformNotificationsPaginationFilter.pageNumber = 1;
  }

  protected getMoreNotifications(): void {
    this.headerService.platformNotificationsPaginationFilter.pageNumber++;
    this.pageRequests.next();
  }

  protected itemClicked({ id, isRead }: PlatformNotification): void {
    this.eventLogService.log('userend', 'notification_bell_click_on_notification', {
      status: isRead ? 'read' : 'unread',
      target: { notificationId: id },
    });
    if (!isRead) {
      this.headerService.updatePlatformNotificationsClicked(id).subscribe({
        next: (isDone) => isDone && this.markRead(id),
        error: failureIsTold,
      });
    }
  }

  protected addressOf({ link }: PlatformNotification): UrlTree {
    return this.router.parseUrl(link ?? '');
  }

  /** What is on show stays. The next opening, or scrolling on, asks again. */
  private giveUp(): Observable<never> {
    this.hasFailed.set(true);
    const paging = this.headerService.platformNotificationsPaginationFilter;
    paging.pageNumber = Math.max(1, paging.pageNumber - 1);
    return EMPTY;
  }

  private markRead(readId: number): void {
    this.notifications.update((list) => list?.map((row) => (row.id === readId ? { ...row, isRead: true } : row)));
  }
}

/** A notification that has come meanwhile moves the last one of a page on to the next. */
function append(list: readonly PlatformNotification[] = [], rows: readonly PlatformNotification[]) {
  const known = new Set(list.map(({ id }) => id));
  return [...list, ...rows.filter(({ id }) => !known.has(id))];
}
