/*
 * Draws a named icon as a ligature or, for the community font, through a class: there `name` comes
 * without its prefix, so "pin" becomes "mdi-pin".
 */
import { Component, input } from '@angular/core';
import { MatIcon } from '@angular/material/icon';

/** The icon of a menu entry, from either icon font. */
@Component({
  selector: 'zn-menu-icon',
  imports: [MatIcon],
  template: `
    @if (isMdiIcon()) {
      <mat-icon class="i" fontSet="mdi" [fontIcon]="'mdi-' + name()" />
    } @else {
      <mat-icon class="i">{{ name() }}</mat-icon>
    }
  `,
  styles: ':host { display: contents; }',
})
export class MenuIconComponent {
  readonly name = input.required<string>();
  readonly isMdiIcon = input<boolean>();
}
