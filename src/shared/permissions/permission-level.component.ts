import { Component, input } from '@angular/core';
import { TranslatePipe } from '../pipes/translate.pipe';
import type { PermissionLevel } from './permission-choice';

/** How much is allowed, as a word beside a full, half or empty mark. A button of this kind opens the list. */
@Component({
  selector: '[znPermissionLevel]',
  imports: [TranslatePipe],
  template: `<ng-content />{{ znPermissionLevel() | translate }}`,
  styles: `
    :host {
      position: relative;
      display: inline-flex;
      align-items: center;
      gap: var(--s-2);
      min-block-size: 44px;
      padding-inline: var(--s-2);
      margin-inline-start: calc(-1 * var(--s-2));
      border-radius: var(--r-m);
    }

    :host(button:hover:not(:disabled)) {
      background: var(--hover);
      color: var(--primary-ink);
    }

    :host::before {
      content: '';
      flex: none;
      inline-size: 14px;
      block-size: 14px;
      border: 2px solid var(--line-strong);
      border-radius: 50%;
    }

    :host(:is(.all, .some))::before {
      border-color: var(--ok);
    }

    :host(.all)::before {
      background: var(--ok);
    }

    :host(.some)::before {
      background: linear-gradient(to top, var(--ok) 50%, transparent 50%);
    }
  `,
  host: { '[class]': 'znPermissionLevel()' },
})
export class PermissionLevelComponent {
  readonly znPermissionLevel = input.required<PermissionLevel>();
}
