import { Component, inject, signal } from '@angular/core';
import { takeUntilDestroyed, toSignal } from '@angular/core/rxjs-interop';
import { MatDialog } from '@angular/material/dialog';
import { MatIcon } from '@angular/material/icon';
import { map, merge, timer } from 'rxjs';
import { LocalStorageKey } from '../../core/storage/local-storage-key';
import { ZnLocalStorageService } from '../../core/storage/zn-local-storage.service';
import { PwaService } from '../../core/web-push/pwa.service';
import { TranslatePipe } from '../../shared/pipes/translate.pipe';

/** How long a member is left to arrive before the offer comes. */
const DELAY = 5000;

/** Offers the platform's notifications to a member whose browser has not been asked yet. */
@Component({
  selector: 'notification-form',
  imports: [MatIcon, TranslatePipe],
  template: `
    <span class="picture" aria-hidden="true">
      <mat-icon>sync</mat-icon>
      <mat-icon class="i small">check</mat-icon>
    </span>
    <p>
      <strong id="notifications-offer">{{ 'notificationsUpdatesTitle' | translate }}</strong>
      <span class="dash"> – </span>
      <span class="soft">{{ 'youCanUnsubscribe' | translate }}</span>
    </p>
    <div class="line">
      <button type="button" class="btn quiet" (click)="postponeNotificationRequest()">
        {{ 'laterAllCapitals' | translate }}
      </button>
      <button type="button" class="btn primary" (click)="subscribeToNotifications()">
        {{ 'allowAllCapitals' | translate }}
      </button>
    </div>
  `,
  styleUrl: './notification-form.component.scss',
  host: {
    role: 'region',
    'aria-labelledby': 'notifications-offer',
    '[class.visible]': "state() === 'visible' && !isDialogOpen()",
  },
})
export class NotificationFormComponent {
  private readonly pwaService = inject(PwaService);
  private readonly dialog = inject(MatDialog);
  private readonly znLocalStorageService = inject(ZnLocalStorageService);

  /** Whoever writes in a dialog is not to find the focus on an offer behind it. */
  protected readonly isDialogOpen = toSignal(
    merge(this.dialog.afterOpened.pipe(map(() => true)), this.dialog.afterAllClosed.pipe(map(() => false))),
    { initialValue: false },
  );
  protected readonly state = signal<'hidden' | 'visible'>('hidden');

  constructor() {
    // What an earlier member of this browser subscribed to ends here.
    this.pwaService.unsubscribe();
    timer(DELAY)
      .pipe(takeUntilDestroyed())
      .subscribe(() => this.state.set('visible'));
  }

  protected subscribeToNotifications(): void {
    void this.pwaService.subscribeToNotifications();
    this.state.set('hidden');
  }

  protected postponeNotificationRequest(): void {
    this.znLocalStorageService.set(LocalStorageKey.notificationPostponeTime, String(Date.now()));
    this.state.set('hidden');
  }
}
