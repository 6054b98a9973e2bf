/*
 * Draws groups of entries behind an icon button and emits the key of the one that is clicked,
 * whether it is an action or a switch. Hidden entries are sorted out first, and the template sees
 * only the groups that remain. A switch stops its click before it reaches the panel, which would
 * close on it, and its look depends on `value` alone.
 */
import { Component, computed, input, output } from '@angular/core';
import { MatDivider } from '@angular/material/divider';
import { MatIcon } from '@angular/material/icon';
import { MatMenuModule } from '@angular/material/menu';
import { CustomMenuItemType, type CustomMoreMenuItem } from './custom-more-menu-item';
import { TranslatePipe } from '../pipes/translate.pipe';

/** A "more" menu whose entries are actions or switches. Switching leaves it open; the page flips the entry's value. */
@Component({
  selector: 'zn-custom-more-menu',
  imports: [MatDivider, MatIcon, MatMenuModule, TranslatePipe],
  template: `
    <button type="button" class="icon-btn" [attr.aria-label]="'more' | translate" [matMenuTriggerFor]="menu">
      <mat-icon class="i">more_vert</mat-icon>
    </button>
    <mat-menu #menu [xPosition]="isLeftDirection() ? 'before' : 'after'">
      @for (group of shownGroups(); track $index; let isLast = $last) {
        @for (item of group; track item.key) {
          @if (item.type === itemType.Toggle) {
            <button
              mat-menu-item
              type="button"
              role="menuitemcheckbox"
              [attr.aria-checked]="!!item.value"
              (click)="$event.stopPropagation(); menuItemClick.emit(item.key)"
            >
              <span class="line far nowrap">
                {{ item.title }}
                <mat-icon class="switch-icon flip" [class.on]="item.value">{{
                  item.value ? 'toggle_on' : 'toggle_off'
                }}</mat-icon>
              </span>
            </button>
          } @else {
            <button
              mat-menu-item
              type="button"
              [class.danger]="item.key === 'delete'"
              (click)="menuItemClick.emit(item.key)"
            >
              <mat-icon class="i">{{ item.materialIconName }}</mat-icon>
              {{ item.title }}
            </button>
          }
        }
        @if (!isLast) {
          <mat-divider />
        }
      }
    </mat-menu>
  `,
  styles: `
    .switch-icon {
      --mat-menu-item-icon-size: 36px;
      --mat-menu-item-spacing: 0;

      font-size: 36px;
      color: var(--line-strong);

      &.on {
        color: var(--primary-ink);
      }
    }
  `,
})
export class CustomMoreMenuComponent {
  /**
   * To hide or show an entry, pass in a new array: a change made inside the old one does not make
   * `shownGroups` run again.
   */
  readonly menuGroups = input<readonly (readonly CustomMoreMenuItem[])[]>([]);
  /** Opens towards the start of the line. */
  readonly isLeftDirection = input(false);
  /**
   * Carries no new state for a switch, so the page has to work it out from the value it holds.
   */
  readonly menuItemClick = output<string>();

  /**
   * The template can reach only members of the class, so the enum is made one.
   */
  protected readonly itemType = CustomMenuItemType;
  /**
   * Entries are filtered before groups, so that a group whose entries are all hidden goes too and
   * leaves no stray divider. One group with a visible entry and one with only hidden entries thus
   * give a single group and no line.
   */
  protected readonly shownGroups = computed(() =>
    this.menuGroups()
      .map((group) => group.filter(({ isHidden }) => !isHidden))
      .filter((group) => group.length),
  );
}
