/*
 * Shows a labelled button with a menu of entries and passes the key of the clicked one to the
 * page. It keeps no state of its own and carries out no action; what a key means is up to the
 * page. Only the key `delete` has an effect here, as it gives its entry the look of a dangerous
 * action.
 */
import { Component, input, output } from '@angular/core';
import { MatDivider } from '@angular/material/divider';
import { MatIcon } from '@angular/material/icon';
import { MatMenuModule } from '@angular/material/menu';
import { MenuIconComponent } from './menu-icon.component';
import type { MenuItem } from './menu-item';

/** A button that opens a menu of actions. */
@Component({
  selector: 'zn-button-option-list',
  imports: [MatDivider, MatIcon, MatMenuModule, MenuIconComponent],
  template: `
    <button
      type="button"
      class="btn"
      [class.primary]="isPrimary()"
      [id]="'btn-option-list-' + buttonIndex()"
      [matMenuTriggerFor]="menu"
    >
      @if (buttonMaterialIconName(); as icon) {
        <mat-icon class="i">{{ icon }}</mat-icon>
      }
      @if (buttonMdiIconName(); as icon) {
        <mat-icon class="i" fontSet="mdi" [fontIcon]="'mdi-' + icon" />
      }
      {{ buttonTitle() }}
      <mat-icon class="i small">expand_more</mat-icon>
    </button>
    <mat-menu #menu>
      @for (item of menuItems(); track item.key; let isLast = $last) {
        <button
          mat-menu-item
          type="button"
          [class.danger]="item.key === 'delete'"
          [disabled]="item.isDisabled"
          (click)="menuItemClick.emit(item.key)"
        >
          @if (item.materialIconName) {
            <zn-menu-icon matMenuItemIcon [name]="item.materialIconName" [isMdiIcon]="item.isMdiIcon" />
          }
          {{ item.title }}
        </button>
        @if (haveSeparators() && !isLast) {
          <mat-divider />
        }
      }
    </mat-menu>
  `,
})
export class ButtonOptionListComponent {
  readonly buttonTitle = input<string>();
  /**
   * Independent of the community icon below: if both names are set, both icons are drawn.
   */
  readonly buttonMaterialIconName = input<string | null>();
  /** An icon of the community font, without its "mdi-". */
  readonly buttonMdiIconName = input<string | null>();
  /**
   * Ends the id of the button, as in `btn-option-list-1`, so buttons on the same page need
   * different numbers.
   */
  readonly buttonIndex = input(1);
  /** False where several stand in one view. */
  readonly isPrimary = input(true);
  /**
   * Draws lines between entries but none after the last: three entries get two.
   */
  readonly haveSeparators = input(false);
  /**
   * Each entry needs a key of its own, since the loop tracks entries by it.
   */
  readonly menuItems = input<readonly MenuItem[]>([]);
  readonly menuItemClick = output<string>();
}
