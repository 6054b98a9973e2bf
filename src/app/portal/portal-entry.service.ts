import { inject, Service } from '@angular/core';
import { MatDialog, type MatDialogConfig } from '@angular/material/dialog';
import { Router } from '@angular/router';
import { catchError, EMPTY, filter, from, merge, switchMap, tap, type Observable } from 'rxjs';
import { MobileService } from '../../core/device/mobile.service';
import { ZnEnvironment } from '../../core/environment/zn-environment';
import { failureIsTold } from '../../core/feedback/failure-is-told';
import { quietly } from '../../core/gateway/request-options';
import { ZnApiService } from '../../core/gateway/zn-api.service';
import { UsersService } from '../../core/member/users.service';
import { EventLogService } from '../../core/usage-events/event-log.service';
import { PwaService } from '../../core/web-push/pwa.service';

/** What happens whenever a member enters the portal: the visit is counted, and open questions are asked. */
@Service()
export class PortalEntryService {
  private readonly router = inject(Router);
  private readonly dialog = inject(MatDialog);
  private readonly environment = inject(ZnEnvironment);
  private readonly znApiService = inject(ZnApiService);
  private readonly usersService = inject(UsersService);
  private readonly mobileService = inject(MobileService);
  private readonly pwaService = inject(PwaService);
  private readonly eventLogService = inject(EventLogService);

  /** Goes on while the portal is open. */
  welcome(): Observable<unknown> {
    this.eventLogService.logUserEntry('userend', {
      type: this.mobileService.isMobileModeOn() ? 'mobile' : 'desktop',
      target: this.pwaService.getAppMode(),
    });
    void this.pwaService.resumeNotifications();
    return merge(this.remindOfProfile(), this.askForSubscriptions());
  }

  /** The member can still be asked for permission, has not put it off, and the browser can receive a push. */
  async canOfferPush(): Promise<boolean> {
    return (
      this.pwaService.hasDefaultPermission() &&
      !this.pwaService.isNotificationPostpone() &&
      this.pwaService.isServiceWorkerEnabled() &&
      (await this.pwaService.isServiceWorkerRegistered().catch(() => false))
    );
  }

  /** Asks for a look at the own profile once that is due. */
  private remindOfProfile(): Observable<unknown> {
    return this.znApiService.get<{ isAlertDueDate: boolean } | null>('/UserProfile/reminder', quietly).pipe(
      filter((reminder) => Boolean(reminder?.isAlertDueDate)),
      // The back end moves the due date on.
      tap(() => this.znApiService.post('/UserProfile/reminder', {}, quietly).subscribe({ error: failureIsTold })),
      switchMap(() => from(import('../../shared/dialogs/ready-made/dialog-medium.component'))),
      switchMap(({ DialogMediumComponent }) =>
        this.dialog
          .open(DialogMediumComponent, {
            data: {
              isCloseButton: true,
              dialogTitle: 'UpdateProfile_Title',
              dialogContent: 'UpdateProfile_Content',
              imgPath: `${this.environment.cdnUrl}/global/profile-update.svg`,
              firstButtonText: 'UpdateProfileCapitals',
            },
          })
          .afterClosed(),
      ),
      tap((choice) => choice === 1 && this.openProfile()),
      catchError(() => EMPTY),
    );
  }

  private openProfile(): void {
    const id = this.usersService.currentUser()?.id;
    if (id) {
      this.eventLogService.log('userend', 'linkedin_sync_popup_click');
      void this.router.navigate(['/user', id, 'edit']);
    }
  }

  private askForSubscriptions(): Observable<unknown> {
    return this.usersService.checkIfAllOptionsWereSeen().pipe(
      filter((areSeen) => !areSeen),
      switchMap(() => from(import('../subscriptions/subscription-dialog.component'))),
      tap(({ SubscriptionDialogComponent }) =>
        this.dialog.open(SubscriptionDialogComponent, this.subscriptionDialogConfig()),
      ),
      catchError(() => EMPTY),
    );
  }

  /** On a phone the dialog fills the screen and may be put off; elsewhere only saving closes it. */
  private subscriptionDialogConfig(): MatDialogConfig {
    return this.mobileService.isMobileModeOn()
      ? { panelClass: ['subscription-mobile-panel', 'whole-screen'] }
      : { panelClass: 'subscription-panel', disableClose: true };
  }
}
