import { Component, input } from '@angular/core';
import { MatFabButton } from '@angular/material/button';
import { MatIcon } from '@angular/material/icon';

/** The main action of a phone page, afloat over its lower corner. Its click is the button's own. */
@Component({
  selector: 'zn-mobile-button',
  imports: [MatFabButton, MatIcon],
  template: `
    <button matFab [attr.aria-label]="label()" [type]="type()">
      <mat-icon>{{ icon() }}</mat-icon>
    </button>
  `,
  styles: `
    :host {
      --mat-fab-container-shape: var(--r-full);
      position: fixed;
      inset-block-end: var(--s-8);
      inset-inline-end: var(--s-6);
      z-index: var(--z-fab);
    }
  `,
})
export class MobileButtonComponent {
  readonly icon = input('');
  readonly type = input('button');
  /** What the button does, for people who do not see the icon. */
  readonly label = input<string>();
}
