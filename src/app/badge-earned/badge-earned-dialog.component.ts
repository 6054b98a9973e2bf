/*
 * Shows the dialog while there are badges and this member has not closed it. The two inputs come
 * from the parent, isClosed remembers the closing, and shouldShow joins them. Both ways out go
 * through close(), which hides the dialog first and then tells the service.
 */
import { Component, computed, inject, input, linkedSignal } from '@angular/core';
import { MatDialogClose, MatDialogContent, MatDialogTitle } from '@angular/material/dialog';
import { Router } from '@angular/router';
import { BuiltInEnvironment } from '../../core/environment/built-in-environment';
import type { UserBadge } from '../../shared/badges/user-badge';
import { UserBadgesComponent } from '../../shared/badges/user-badges.component';
import { UserBadgesService } from '../../shared/badges/user-badges.service';
import { TranslatePipe } from '../../shared/pipes/translate.pipe';
import { AnimationComponent } from '../../shared/widgets/animation.component';
import { RootDialogDirective } from '../root-dialog/root-dialog.directive';

/** Celebrates the badges that a member has earned since the last time; once closed it does not come back. */
@Component({
  selector: 'zn-badge-earned-dialog',
  imports: [
    AnimationComponent,
    MatDialogClose,
    MatDialogContent,
    MatDialogTitle,
    RootDialogDirective,
    TranslatePipe,
    UserBadgesComponent,
  ],
  templateUrl: './badge-earned-dialog.component.html',
  styleUrl: './badge-earned-dialog.component.scss',
})
export class BadgeEarnedDialogComponent {
  private readonly router = inject(Router);
  private readonly userBadgesService = inject(UserBadgesService);

  readonly badges = input.required<readonly UserBadge[]>();
  readonly userId = input.required<number>();

  /** Another member may sign in on the same page. */
  private readonly isClosed = linkedSignal({ source: this.userId, computation: () => false });

  protected readonly animationUrl = `${BuiltInEnvironment.cdnUrl}/global/badges/animations/confetti.json`;
  /**
   * Once closed, later badges of the same member do not open it again: isClosed stays true until
   * userId changes.
   */
  protected readonly shouldShow = computed(() => !this.isClosed() && this.badges().length > 0);

  protected close(): void {
    this.isClosed.set(true);
    // Nothing waits for the answer, so the dialog is already hidden while the request is under
    // way.
    this.userBadgesService.disableDisplayNotification().subscribe();
  }

  /**
   * Going to the profile counts as closing too, so the notification is switched off before the
   * navigation starts.
   */
  protected showProfile(): void {
    this.close();
    void this.router.navigate(['/user', this.userId()]);
  }
}
