import { LiveAnnouncer } from '@angular/cdk/a11y';
import { Component, computed, inject, linkedSignal, signal } from '@angular/core';
import { takeUntilDestroyed, toSignal } from '@angular/core/rxjs-interop';
import { MatIcon } from '@angular/material/icon';
import { MatMenu, MatMenuItem, MatMenuTrigger } from '@angular/material/menu';
import { RouterLink } from '@angular/router';
import { debounceTime, filter, pairwise } from 'rxjs';
import { injectLiveEvents } from '../../../core/app-state/live-events';
import type { ServerSentEvent } from '../../../core/app-state/server-sent-event';
import { failureIsTold } from '../../../core/feedback/failure-is-told';
import { UsersService } from '../../../core/member/users.service';
import { injectNextPageAddress, isAdminAddress } from '../../../core/navigation/page-address';
import { ZnHeaderService } from '../../../core/notifications/zn-header.service';
import { ZnAuthService } from '../../../core/sign-in/zn-auth.service';
import { LanguageService } from '../../../core/translations/language.service';
import { EventLogService } from '../../../core/usage-events/event-log.service';
import { IfPageDirective } from '../../../shared/directives/if-page.directive';
import { UserAvatarComponent } from '../../../shared/people/user-avatar.component';
import { TranslatePipe } from '../../../shared/pipes/translate.pipe';
import { ViewSwitchComponent } from '../view-switch.component';
import { PlatformNotificationsComponent } from './platform-notifications.component';

/** Milliseconds. What is read at once, as in an open chat, no longer counts by then. */
const UNREAD_AFTER = 5000;

/** What a member finds in the header. Its counts follow the events that the back end pushes. */
@Component({
  selector: 'zn-member-controls',
  imports: [
    IfPageDirective,
    MatIcon,
    MatMenu,
    MatMenuItem,
    MatMenuTrigger,
    PlatformNotificationsComponent,
    RouterLink,
    TranslatePipe,
    UserAvatarComponent,
    ViewSwitchComponent,
  ],
  templateUrl: './member-controls.component.html',
  styles: `
    :host {
      display: flex;
      align-items: center;
      gap: inherit;
    }

    /* The mark stands beside the face and at the edge of the page, the area to press reaches beyond. */
    .account {
      block-size: 44px;
      margin-inline: -7px -11px;
    }
  `,
})
export class MemberControlsComponent {
  private readonly address = injectNextPageAddress();
  private readonly headerService = inject(ZnHeaderService);
  private readonly znAuthService = inject(ZnAuthService);
  private readonly eventLogService = inject(EventLogService);
  private readonly languageService = inject(LanguageService);
  private readonly announcer = inject(LiveAnnouncer);

  protected readonly user = inject(UsersService).currentUser;
  protected readonly unreadMessages = toSignal(this.headerService.messageNotificationsObservable, { initialValue: 0 });
  protected readonly notifications = toSignal(this.headerService.platformNotificationsCountObservable);
  protected readonly newNotification = signal(false);
  // Each answer counts anew, also when it says the same as the last one.
  protected readonly notificationsCount = linkedSignal({
    source: this.notifications,
    computation: (count) => count?.unreadCount,
  });
  protected readonly hasNotifications = linkedSignal({
    source: this.notifications,
    computation: (count) => count?.hasNotifications ?? false,
  });
  protected readonly isInAdminView = computed(() => isAdminAddress(this.address()));

  constructor() {
    // Screen readers hear of new messages wherever the member is.
    this.headerService.messageNotificationsObservable
      .pipe(
        debounceTime(UNREAD_AFTER),
        pairwise(),
        filter(([before, count]) => count > before),
        takeUntilDestroyed(),
      )
      .subscribe(([, count]) => void this.announcer.announce(`${this.languageService.translate('messages')} ${count}`));
    this.headerService.getMessagesAmount();
    this.headerService.getPlatformNotificationsCount();
    injectLiveEvents()
      .pipe(takeUntilDestroyed())
      .subscribe((event) => this.follow(event));
  }

  protected logout(): void {
    this.znAuthService.logout().subscribe({ error: failureIsTold });
  }

  protected logEdit(userId: number): void {
    this.eventLogService.log('userend', 'profile_edit_view', { target: String(userId) });
  }

  private follow({ name }: ServerSentEvent): void {
    if (name === 'messages' || name === 'missed') {
      this.headerService.getMessagesAmount();
    }
    if (name === 'notifications') {
      this.hasNotifications.set(true);
      this.newNotification.set(true);
    }
    if (name === 'notifications' || name === 'missed') {
      this.headerService.getPlatformNotificationsCount();
    }
  }
}
