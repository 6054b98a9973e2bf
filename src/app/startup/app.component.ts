import { afterNextRender, Component, computed, inject, injectAsync, Injector } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { NavigationEnd, Router, RouterOutlet } from '@angular/router';
import { filter, map, merge, take } from 'rxjs';
import { CallWindows } from '../../calls/call-windows';
import { CallWindowsComponent } from '../../calls/call-windows.component';
import { UsersService } from '../../core/member/users.service';
import { ZnConfirmService } from '../../core/feedback/zn-confirm.service';
import { PageFocusService } from '../../core/navigation/page-focus.service';
import { isAdminAddress } from '../../core/navigation/page-address';
import { RoutingStateService } from '../../core/navigation/routing-state.service';
import { ZnRoutesService } from '../../core/navigation/zn-routes.service';
import { EventLogService } from '../../core/usage-events/event-log.service';
import type { UserBadge } from '../../shared/badges/user-badge';
import { BadgeEarnedDialogComponent } from '../badge-earned/badge-earned-dialog.component';
import { ConfirmDialogComponent } from '../confirm/confirm-dialog.component';
import { DialogErrorsService } from '../errors/dialog-errors.service';
import { ErrorDialogComponent } from '../errors/error-dialog.component';
import { PlainQuestionComponent } from '../confirm/plain-question.component';
import { PlainNoticeComponent } from '../errors/plain-notice.component';
import { ZendeskWidgetComponent } from '../help-desk/zendesk-widget.component';
import { MissingCodeService } from './missing-code.service';
import { PageService } from './page/page.service';
import { removeOutline } from './page/remove-outline';

/** The root page of the application: the page in view, and what may lie over every page. */
@Component({
  selector: 'app',
  imports: [
    BadgeEarnedDialogComponent,
    CallWindowsComponent,
    ConfirmDialogComponent,
    ErrorDialogComponent,
    PlainNoticeComponent,
    PlainQuestionComponent,
    RouterOutlet,
    ZendeskWidgetComponent,
  ],
  template: `
    <!-- Before the pages: it has to end a call that one of them replaces in the same moment. -->
    @defer (when hasCallWindows()) {
      <zn-call-windows />
    }
    <router-outlet />
    @defer (when hasError(); prefetch on timer(10s)) {
      <zn-error-dialog />
    } @error {
      @if (hasError()) {
        <plain-notice />
      }
    }
    @defer (when confirmRequest(); prefetch on timer(10s)) {
      <zn-confirm-dialog [request]="confirmRequest()" />
    } @error {
      <plain-question [request]="confirmRequest()" />
    }
    @defer (on idle) {
      <zn-zendesk-widget />
    }
    @defer (when userNewBadges().length) {
      <zn-badge-earned-dialog [userId]="currentUserId()" [badges]="userNewBadges()" />
    }
    <div id="fb-root"></div>
  `,
  host: { '(window:appinstalled)': 'handlePWAInstall()' },
})
export class AppComponent {
  private readonly router = inject(Router);
  private readonly eventLogService = inject(EventLogService);
  private readonly currentUser = inject(UsersService).currentUser;
  private readonly znConfirmService = inject(ZnConfirmService);

  /**
   * Read twice by the template: it brings up the error dialog, and if that dialog's code cannot be
   * fetched, it shows and hides the plain notice in its place.
   */
  protected readonly hasError = inject(DialogErrorsService).shouldShow;
  /** The question that a page asks before changes are lost; nothing once it is answered. */
  protected readonly confirmRequest = toSignal(
    merge(
      this.znConfirmService.getConfirmRequest().pipe(map((request) => request ?? {})),
      this.znConfirmService.getConfirmResponse().pipe(map(() => null)),
    ),
    { initialValue: null },
  );
  protected readonly hasCallWindows = inject(CallWindows).areFetched;
  /**
   * Without a current user this is -1, which the check for a positive id below turns into an empty
   * list of badges.
   */
  protected readonly currentUserId = computed(() => this.currentUser()?.id ?? -1);
  /**
   * Falls back to an empty list when the user has no `newBadges`, so the template can read the
   * length without a check. The dialog is first loaded when that length is above 0.
   */
  protected readonly userNewBadges = computed(() =>
    this.currentUserId() > 0 ? ((this.currentUser()?.newBadges as UserBadge[] | undefined) ?? []) : [],
  );

  /**
   * Nothing in the template refers to the services called first here; these calls are what sets
   * them going.
   */
  constructor() {
    inject(RoutingStateService).loadRouting();
    inject(ZnRoutesService).follow();
    inject(PageFocusService).follow();
    inject(PageService).prepare();
    inject(MissingCodeService).follow();
    // `afterNextRender` is called below from a subscription, outside the injection context, and
    // would throw without an injector handed to it.
    const injector = inject(Injector);
    // Only prepares a function here, where injection is possible. The module is imported when that
    // function is called after the first render.
    const otherTabs = injectAsync(() =>
      import('../../core/sign-in/other-tabs.service').then((m) => m.OtherTabsService),
    );
    // Only a completed navigation counts: one that is cancelled or fails ends in another event,
    // and the wait goes on. After the first match `take(1)` ends the subscription, so the steps
    // below run once.
    this.router.events
      .pipe(
        filter((event) => event instanceof NavigationEnd),
        take(1),
      )
      .subscribe(() =>
        afterNextRender(
          {
            // Before anything on the new page looks for its place in the window.
            earlyRead: removeOutline,
            // The read phase comes after `earlyRead`, so the outline has been dealt with before
            // this import begins.
            read: () => void otherTabs().then((service) => service.follow()),
          },
          { injector },
        ),
      );
  }

  protected handlePWAInstall(): void {
    // The address at the moment of installation decides where the event is logged: on an admin
    // page it goes to `adminend`, on any other to `userend`.
    const channel = isAdminAddress(this.router.url) ? 'adminend' : 'userend';
    this.eventLogService.log(channel, 'pwa_installed', {}, true);
  }
}
