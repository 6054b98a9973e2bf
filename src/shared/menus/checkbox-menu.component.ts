import { Component, afterNextRender, input, linkedSignal, output, viewChild } from '@angular/core';
import { MatDivider } from '@angular/material/divider';
import { MatIcon } from '@angular/material/icon';
import { MatMenu, MatMenuModule } from '@angular/material/menu';
import { TranslatePipe } from '../pipes/translate.pipe';
import type { MenuItem } from './menu-item';

/** A menu of check boxes and an entry that confirms the ticked ones. Stands alone or as the submenu of `zn-menu`. */
@Component({
  selector: 'zn-checkbox-menu',
  imports: [MatDivider, MatIcon, MatMenuModule, TranslatePipe],
  templateUrl: './checkbox-menu.component.html',
  styles: `
    .first {
      position: sticky;
      inset-block-start: 0;
      z-index: 1;
      background: var(--surface);
    }
  `,
})
export class CheckboxMenuComponent {
  readonly menuGroups = input<readonly (readonly MenuItem[])[]>([]);
  readonly menuMaterialIconName = input('more_vert');
  readonly menuName = input<string>();
  /** Without a button of its own: the panel goes out through `notifyMatMenuInit`. */
  readonly isNestedMenu = input(false);
  /** The button looks like an action under a post. */
  readonly isFromFeed = input(false);
  readonly isFirstMenuItemSticky = input(false);
  readonly menuItemClick = output<string>();
  /** The ticked keys, in the order of ticking. */
  readonly menuItemConfirmClick = output<string[]>();
  readonly notifyMatMenuInit = output<MatMenu>();

  /** Also before they are confirmed. */
  readonly ticked = linkedSignal<unknown, string[]>({ source: this.menuGroups, computation: () => [] });
  private readonly menu = viewChild.required(MatMenu);

  constructor() {
    afterNextRender(() => this.notifyMatMenuInit.emit(this.menu()));
  }

  protected toggle(key: string, event: Event): void {
    // A click that reaches the panel closes it.
    event.stopPropagation();
    this.ticked.update((keys) => (keys.includes(key) ? keys.filter((other) => other !== key) : [...keys, key]));
  }
}
