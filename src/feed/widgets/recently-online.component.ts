import { Component, computed, inject, input, linkedSignal } from '@angular/core';
import { rxResource, takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { MatIcon } from '@angular/material/icon';
import { RouterLink } from '@angular/router';
import { catchError, debounceTime, EMPTY, filter, switchMap } from 'rxjs';
import { injectLiveEvents } from '../../core/app-state/live-events';
import { MobileService } from '../../core/device/mobile.service';
import { quietly } from '../../core/gateway/request-options';
import { UserOnlineStatus } from '../../core/member/user-online-status';
import { RightsService } from '../../core/permissions/rights.service';
import { IfPageDirective } from '../../shared/directives/if-page.directive';
import { LogIdDirective } from '../../shared/directives/log-id.directive';
import { UserAvatarComponent } from '../../shared/people/user-avatar.component';
import { TranslatePipe } from '../../shared/pipes/translate.pipe';
import { FeedWidgetsService } from '../services/feed-widgets.service';
import type { RecentlyOnlineUser } from './model/recently-online-user';

const FEWEST_MEMBERS = 5;
const MOST_MEMBERS = 9;
/** The directory's order by when members were seen. */
const RECENTLY_ONLINE_ORDER = 4;

/** The faces of members who were here a moment ago. */
@Component({
  selector: 'recently-online',
  imports: [IfPageDirective, LogIdDirective, MatIcon, RouterLink, TranslatePipe, UserAvatarComponent],
  templateUrl: './recently-online.component.html',
  styleUrl: './recently-online.component.scss',
})
export class RecentlyOnlineComponent {
  private readonly widgetsService = inject(FeedWidgetsService);
  private readonly rights = inject(RightsService);
  private readonly isMobileModeOn = inject(MobileService).isMobileModeOn;

  readonly groupId = input<number>();
  /** How often the feed around it has been loaded: with each load the widget asks again. */
  readonly round = input(0);

  protected readonly RECENTLY_ONLINE_ORDER = RECENTLY_ONLINE_ORDER;
  protected readonly statusName = (status: UserOnlineStatus) => UserOnlineStatus[status];

  protected readonly answer = rxResource({
    params: () => ({ groupId: this.groupId(), round: this.round() }),
    stream: ({ params: { groupId } }) => this.widgetsService.getRecentlyOnlineUsers(groupId),
  });
  /** The last answer stays until the next one is there, and when that one fails. */
  private readonly recentlyOnlineUsers = linkedSignal<RecentlyOnlineUser[] | null, RecentlyOnlineUser[] | null>({
    source: () => (this.answer.hasValue() ? this.answer.value() : null),
    computation: (users, previous) => users ?? previous?.value ?? null,
  });
  protected readonly isFirstLoad = computed(() => !this.recentlyOnlineUsers() && this.answer.isLoading());
  protected readonly users = computed(() => {
    const users = this.recentlyOnlineUsers() ?? [];
    return users.length < FEWEST_MEMBERS ? [] : users.slice(0, MOST_MEMBERS);
  });
  /** On a wide page the row is always full, and everywhere until the members have arrived. */
  protected readonly placeholders = computed(() => {
    const places = this.isMobileModeOn() ? FEWEST_MEMBERS : MOST_MEMBERS;
    return Array.from({ length: Math.max(0, places - this.users().length) }, (_, index) => index);
  });
  protected readonly isDirectoryEnabled = computed(() => this.rights.may('directory', this.groupId()));
  protected readonly directoryRoute = computed(() => this.widgetsService.membersAddress(this.groupId()));

  constructor() {
    // Every browser hears the same event: they must not all ask at once.
    const delay = 10_000 + Math.floor(Math.random() * 10_000);
    injectLiveEvents()
      .pipe(
        filter(({ name }) => name === 'online'),
        debounceTime(delay),
        switchMap(() =>
          this.widgetsService.getRecentlyOnlineUsers(this.groupId(), quietly).pipe(catchError(() => EMPTY)),
        ),
        takeUntilDestroyed(),
      )
      .subscribe((users) => this.answer.set(users));
  }
}
