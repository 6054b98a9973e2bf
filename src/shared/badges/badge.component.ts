import { Component, computed, input } from '@angular/core';
import { MatIcon } from '@angular/material/icon';
import { fontOfIcon } from './font-of-icon';
import { METALS } from './metals';

const ICON_SIZES: Record<number, number> = { 20: 10, 26: 13, 32: 16, 40: 20, 56: 24, 76: 30, 100: 40 };

let nextId = 0;

/** One badge: a shield in its colour with an icon or a short label. */
@Component({
  selector: 'zn-badge',
  imports: [MatIcon],
  templateUrl: './badge.component.html',
  styleUrl: './badge.component.scss',
  host: {
    role: 'img',
    '[attr.aria-label]': 'ariaLabel() ?? label() ?? iconName()',
    '[class.flat]': '!earned()',
    '[style.inline-size.px]': 'size()',
    '[style.block-size.px]': 'size()',
  },
})
export class BadgeComponent {
  /** A colour, or "url(#g)", "url(#s)" and "url(#b)" for gold, silver and bronze. */
  readonly color = input<string | null>();
  readonly iconName = input<string | null>();
  readonly label = input<string | null>();
  readonly size = input(56);
  readonly disabled = input(false);
  /** The member does not show this badge on the profile. */
  readonly isHidden = input(false);
  readonly earned = input(true);
  readonly ariaLabel = input<string | null>(null, { alias: 'aria-label' });

  protected readonly fontOfIcon = fontOfIcon;
  protected readonly id = `zn-badge-${nextId++}`;
  protected readonly metal = computed(() => METALS[this.color() ?? '']);
  protected readonly iconSize = computed(() => ICON_SIZES[this.size()] ?? Math.min(24, this.size() / 2));
  protected readonly labelSize = computed(() => (this.size() < 60 ? Math.min(15, this.size() / 2) : 24));
  protected readonly badgeColor = computed(() => {
    if (!this.earned()) {
      return '#f7f7f7';
    }
    if (this.disabled()) {
      return '#ccc';
    }
    return this.metal() ? `url(#${this.id}-metal)` : this.color() || 'var(--zn-primary)';
  });
}
