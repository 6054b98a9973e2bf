/*
 * Offers the same entries in two shapes and reports the choice through one output. On phones the
 * button sets `isOpen`, which brings in the sheet, and `choose` takes it away again. Otherwise
 * `zn-menu` opens and closes by itself, and `isOpen` plays no part.
 */
import { Component, inject, input, output, signal } from '@angular/core';
import { MatIcon } from '@angular/material/icon';
import { MobileService } from '../../core/device/mobile.service';
import { TranslatePipe } from '../pipes/translate.pipe';
import type { MenuItem } from './menu-item';
import { MenuComponent } from './menu.component';
import { MobileMenuFooterComponent } from './mobile-menu-footer.component';

/** What can be done with one entry: a menu, and on phones a sheet at the lower edge. */
@Component({
  selector: 'zn-item-menu',
  imports: [MatIcon, MenuComponent, MobileMenuFooterComponent, TranslatePipe],
  template: `
    @if (isMobileModeOn()) {
      <button
        type="button"
        aria-haspopup="menu"
        class="icon-btn"
        [attr.aria-expanded]="isOpen()"
        [attr.aria-label]="'more' | translate"
        (click)="isOpen.set(true)"
      >
        <mat-icon class="i">more_vert</mat-icon>
      </button>
      @if (isOpen()) {
        <zn-mobile-menu-footer [menuOptions]="menuGroups()" (notifyOptionSelected)="choose($event)" />
      }
    } @else {
      <zn-menu [menuGroups]="menuGroups()" (menuItemClick)="menuItemClick.emit($event)" />
    }
  `,
})
export class ItemMenuComponent {
  protected readonly isMobileModeOn = inject(MobileService).isMobileModeOn;

  readonly menuGroups = input<readonly (readonly MenuItem[])[]>([]);
  readonly menuItemClick = output<string>();

  protected readonly isOpen = signal(false);

  /**
   * Closes the sheet for every key, because the sheet only reports a choice and stays until
   * `isOpen` is false.
   */
  protected choose(key: string): void {
    this.isOpen.set(false);
    // The sheet sends this key when it is dismissed, so no real entry may use it.
    if (key !== 'close') {
      this.menuItemClick.emit(key);
    }
  }
}
