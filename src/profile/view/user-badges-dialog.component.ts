/*
 * Lets members switch their earned badges on or off for others, and lists the rest with how to
 * earn them. The dialog keeps no copy of the badges: it reads them from the `ProfilePage` it was
 * handed and writes changes back there, so page and dialog agree at once. A toggle changes the
 * page first, then asks the back end, and is undone if the answer is no.
 */
import { Component, computed, inject } from '@angular/core';
import { MAT_DIALOG_DATA, MatDialogModule } from '@angular/material/dialog';
import { MatIcon } from '@angular/material/icon';
import { EventLogService } from '../../core/usage-events/event-log.service';
import { BadgeComponent } from '../../shared/badges/badge.component';
import type { UserBadge } from '../../shared/badges/user-badge';
import { UserBadgesService } from '../../shared/badges/user-badges.service';
import { TranslatePipe } from '../../shared/pipes/translate.pipe';
import { SwitchComponent } from '../../shared/small-controls/switch.component';
import type { ProfilePage } from './profile-page';

/** The member's own badges: which ones others see, and how the others are earned. */
@Component({
  selector: 'user-badges-dialog',
  imports: [BadgeComponent, MatDialogModule, MatIcon, SwitchComponent, TranslatePipe],
  template: `
    <div class="dialog-head">
      <h2 mat-dialog-title>{{ 'badges_EarnedBadgesTitle' | translate }}</h2>
      <button type="button" class="icon-btn" mat-dialog-close [aria-label]="'close' | translate">
        <mat-icon class="i">close</mat-icon>
      </button>
    </div>
    <div class="dialog-body">
      <p class="soft">{{ 'badges_EarnedBadgesDescription' | translate }}</p>
      @for (badge of earned(); track badge.id) {
        <zn-switch [isChecked]="badge.isVisible !== false" (onChanged)="toggleBadge(badge, $event)">
          <span class="line nowrap">
            <zn-badge
              aria-hidden="true"
              [color]="badge.color"
              [iconName]="badge.iconName"
              [isHidden]="badge.isVisible === false"
              [size]="40"
            />
            <span>
              {{ badge.name }}
              <span class="small soft how">{{ howToEarn(badge) }}</span>
              <span class="small soft how">{{ 'badges_EarnedBadgesShowOnPlatform' | translate }}</span>
            </span>
          </span>
        </zn-switch>
      }
      @if (unearned().length) {
        <h3>{{ 'badges_UnEarnedBadges' | translate }}</h3>
        @for (badge of unearned(); track badge.id) {
          <div class="line nowrap">
            <zn-badge aria-hidden="true" [disabled]="true" [iconName]="badge.iconName" [size]="40" />
            <div>
              {{ badge.name }}
              <p class="small soft how">{{ howToEarn(badge) }}</p>
            </div>
          </div>
        }
      }
    </div>
  `,
  styles: `
    .how {
      display: block;
      white-space: pre-line;
    }
  `,
})
export class UserBadgesDialogComponent {
  private readonly userBadgesService = inject(UserBadgesService);
  private readonly eventLogService = inject(EventLogService);

  /**
   * The page itself is the dialog's data, so its signals stay live here, and a change reaches the
   * profile behind the dialog.
   */
  private readonly page = inject<ProfilePage>(MAT_DIALOG_DATA);
  /**
   * Read once, on opening. An answer may come when another member is on show, and `change` ignores
   * an id that is not the one shown.
   */
  private readonly memberId = this.page.profile().id;
  private readonly badges = computed(() => this.page.profile().badges);
  protected readonly earned = computed(() => this.badges().filter(({ isEarned }) => isEarned));
  protected readonly unearned = computed(() => this.badges().filter(({ isEarned }) => !isEarned));

  /** The page shows it at once, and goes back should it be refused, whether the dialog is still open or not. */
  protected toggleBadge({ id }: UserBadge, isVisible: boolean): void {
    // Reads the badges anew on each call instead of keeping an earlier list. If badge 3 is hidden,
    // then badge 5, and only 3 is refused, undoing 3 leaves 5 hidden.
    const show = (isShown: boolean): void =>
      this.page.change(this.memberId, {
        badges: this.badges().map((badge) => (badge.id === id ? { ...badge, isVisible: isShown } : badge)),
      });
    // Must come before the request, so that a refusal is undone after the change and not before
    // it.
    show(isVisible);
    // The subscription is not tied to the life of the dialog; if it were, closing early would lose
    // both the log entry and the way back.
    this.userBadgesService.toggle(id, isVisible).subscribe((isStored) => {
      // Only what was stored is logged.
      if (isStored) {
        const status = isVisible ? 'show' : 'hide';
        this.eventLogService.log('userend', 'toggle_user_badge', { target: String(id), status });
      } else {
        // A switch has two positions, so the opposite of the new value is the one before.
        show(!isVisible);
      }
    });
  }

  /**
   * The styles keep line breaks with `pre-line`, so breaks at the start or end of the text would
   * show as blank lines if they were not trimmed.
   */
  protected howToEarn(badge: UserBadge): string {
    return this.userBadgesService.buildHowToEarnText(badge).trim();
  }
}
