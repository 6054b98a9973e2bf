/*
 * Shows a member's badges in order of rank and opens two dialogs: one to choose what others see,
 * one that explains badges. The list is computed from the shared `ProfilePage`, so a switch
 * flipped in the dialog reorders the badges here at once. How many fit, and whether names are
 * shown, depends on the device signals.
 */
import { Component, computed, inject } from '@angular/core';
import { MatDialog } from '@angular/material/dialog';
import { MatIcon } from '@angular/material/icon';
import { MobileService } from '../../core/device/mobile.service';
import type { UserBadge } from '../../shared/badges/user-badge';
import { UserBadgesComponent } from '../../shared/badges/user-badges.component';
import { TranslatePipe } from '../../shared/pipes/translate.pipe';
import { ProfilePage } from './profile-page';

/** What a member has earned. The member chooses which badges others see. */
@Component({
  selector: 'user-profile-badges',
  imports: [MatIcon, TranslatePipe, UserBadgesComponent],
  template: `
    <div class="line far">
      <h2 class="strong small">{{ 'badges_Achievements' | translate }}</h2>
      @if (canEditBadges()) {
        <button
          type="button"
          class="icon-btn"
          [attr.aria-label]="'badges_EarnedBadgesTitle' | translate"
          (click)="handleEditClick()"
        >
          <mat-icon class="i small">edit</mat-icon>
        </button>
      }
      <button type="button" class="more small" (click)="explain()">{{ 'badges_WhatIsThis' | translate }}</button>
    </div>
    <zn-user-badges
      [badges]="badges()"
      [margin]="isUpright() ? 18 : 8"
      [maxBadgesToShow]="isMobileModeOn() ? 7 : 4"
      [showName]="isUpright()"
      [showTooltips]="true"
      [size]="40"
    />
  `,
  styles: `
    :host {
      display: grid;
      gap: var(--s-2);
    }

    .icon-btn {
      margin: -8px;
    }

    @media (max-width: 600px) {
      :host {
        justify-items: center;
      }
    }
  `,
})
export class UserProfileBadgesComponent {
  private readonly page = inject(ProfilePage);
  private readonly dialog = inject(MatDialog);

  protected readonly isMobileModeOn = inject(MobileService).isMobileModeOn;
  /** In a wider window the names would leave no room for the member's. */
  protected readonly isUpright = inject(MobileService).isUpright;
  /** What is earned and shown comes first. */
  protected readonly badges = computed(() => this.page.profile().badges.toSorted((a, b) => placeOf(a) - placeOf(b)));
  /**
   * Needs at least one earned badge, since only those have a switch in the dialog. For a profile
   * that is not registered `isMine` is false, so there is no edit button either.
   */
  protected readonly canEditBadges = computed(
    () => this.page.isMine() && this.badges().some(({ isEarned }) => isEarned),
  );

  /**
   * The dialog's code is loaded on the first click, so visitors who never edit do not fetch it. A
   * static import of the class would undo that.
   */
  protected async handleEditClick(): Promise<void> {
    const { UserBadgesDialogComponent } = await import('./user-badges-dialog.component');
    // `ProfilePage` is provided by a component and not in the root, so the dialog could not inject
    // it; it travels as data instead.
    this.dialog.open<unknown, ProfilePage>(UserBadgesDialogComponent, { data: this.page, width: '480px' });
  }

  /**
   * Also loaded on demand. The dialog gets only translation keys and needs nothing from the page.
   */
  protected async explain(): Promise<void> {
    const { InfoDialogComponent } = await import('../../shared/dialogs/ready-made/info-dialog.component');
    this.dialog.open(InfoDialogComponent, {
      data: { dialogTitleKey: 'badges_Achievements', dialogContentKey: 'badges_WhatIsThisDescription' },
    });
  }
}

/**
 * Earned and shown gives 0, earned but hidden 1, not earned 2. An `isVisible` that is not set
 * counts as shown, as in the dialog. Sorting keeps the order within a rank: unearned A, hidden B,
 * shown C and shown D become C, D, B, A. `toSorted` returns a new array, so the profile's own list
 * keeps its order.
 */
const placeOf = ({ isEarned, isVisible }: UserBadge): number => (isEarned ? (isVisible === false ? 1 : 0) : 2);
