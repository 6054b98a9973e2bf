import { Component, input } from '@angular/core';
import { BadgeComponent } from './badge.component';
import type { UserBadge } from './user-badge';

/** Says how a badge is earned, beside its picture. */
@Component({
  selector: 'zn-badge-tooltip',
  imports: [BadgeComponent],
  template: `
    <zn-badge aria-hidden="true" [color]="badge().color" [iconName]="badge().iconName" [size]="32" />
    <p dir="auto">{{ text() }}</p>
  `,
  styles: `
    :host {
      display: flex;
      align-items: center;
      gap: var(--s-3);
    }

    p {
      white-space: pre-line;
    }
  `,
})
export class BadgeTooltipComponent {
  readonly badge = input.required<UserBadge>();
  readonly text = input('');
}
