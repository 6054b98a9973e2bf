import { NgTemplateOutlet } from '@angular/common';
import { Component, computed, inject, input, output, type Type } from '@angular/core';
import { RichTextTooltipDirective } from '../tooltip/rich-text-tooltip.directive';
import { BadgeTooltipComponent } from './badge-tooltip.component';
import { BadgeComponent } from './badge.component';
import type { UserBadge } from './user-badge';
import { UserBadgesService } from './user-badges.service';

interface Slot {
  badge: UserBadge;
  /** What the pointer brings up: a component and its inputs. */
  tooltip?: { component: Type<unknown>; inputs: Record<string, unknown>; names: string; side: 'start' | 'center' };
}

/** A member's badges in one row; what does not fit is counted in a last, grey one. */
@Component({
  selector: 'zn-user-badges',
  imports: [BadgeComponent, NgTemplateOutlet, RichTextTooltipDirective],
  templateUrl: './user-badges.component.html',
  styleUrl: './user-badges.component.scss',
  host: {
    class: 'medals',
    '[class.list]': 'isDisplayedInTooltip()',
    '[style.column-gap.px]': 'showName() ? null : 2 * margin()',
  },
})
export class UserBadgesComponent {
  private readonly userBadgesService = inject(UserBadgesService);

  readonly badges = input<readonly UserBadge[] | null>();
  readonly size = input(32);
  /** Pixels on either side of a badge. */
  readonly margin = input(4);
  readonly maxBadgesToShow = input(3);
  readonly showName = input(false);
  readonly showTooltips = input(false);
  readonly isDisplayedInTooltip = input(false);
  /** Pixels for each badge with its name in a tooltip. */
  readonly containerWidth = input<number>();
  /** A badge still to be earned was clicked. */
  readonly select = output<UserBadge>();

  protected readonly slots = computed(() => {
    const badges = this.badges() ?? [];
    const shown = this.maxBadgesToShow();
    return badges.length > shown
      ? [...badges.slice(0, shown - 1).map((badge) => this.slotOf(badge)), overflow(badges.slice(shown - 1))]
      : badges.map((badge) => this.slotOf(badge));
  });

  private slotOf(original: UserBadge): Slot {
    const badge = { ...original, isVisible: original.isVisible ?? true, isEarned: original.isEarned ?? true };
    if (!this.showTooltips()) {
      return { badge };
    }
    const howToEarn = this.userBadgesService.buildHowToEarnText(badge);
    const text = `${badge.name}${badge.isEarned ? '' : '\n'}${howToEarn}`;
    return {
      badge,
      tooltip: { component: BadgeTooltipComponent, inputs: { badge, text }, names: badge.name, side: 'center' },
    };
  }
}

/** Stands for the badges without a place of their own; its tooltip is a second row with them. */
function overflow(badges: readonly UserBadge[]): Slot {
  const inputs = {
    badges,
    margin: 0,
    maxBadgesToShow: 100,
    showName: true,
    isDisplayedInTooltip: true,
    containerWidth: 160,
  };
  return {
    badge: {
      id: 0,
      name: '',
      color: '#808080',
      iconName: '',
      label: `+${badges.length}`,
      isEarned: true,
      isVisible: true,
    },
    tooltip: {
      component: UserBadgesComponent,
      inputs,
      names: badges.map(({ name }) => name).join(', '),
      side: 'start',
    },
  };
}
