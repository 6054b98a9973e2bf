import { Component, computed, input } from '@angular/core';
import { MatIcon } from '@angular/material/icon';

const ICON_SIZES: Record<number, number> = { 20: 10, 26: 13, 32: 16, 40: 20, 56: 24, 76: 30, 100: 40 };

/** Colour stops from the top of the badge down. The narrow band in the middle gives the metal its bright edge. */
const METALS: Record<string, [offset: number, color: string][]> = {
  'url(#g)': [
    [0, '#bf861c'],
    [0.21, '#f7bc1c'],
    [0.37, '#fde83f'],
    [0.39, '#ffc907'],
    [1, '#9b6700'],
  ],
  'url(#s)': [
    [0, '#717171'],
    [0.21, '#b9b9b9'],
    [0.38, '#efefef'],
    [0.39, '#d8d8d8'],
    [1, '#525252'],
  ],
  'url(#b)': [
    [0, '#ab591d'],
    [0.21, '#f79a1c'],
    [0.37, '#ffca81'],
    [0.39, '#ffa945'],
    [1, '#9b3600'],
  ],
};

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
