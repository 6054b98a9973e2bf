/*
 * Offers the orders of the directory in a plain select and emits the number of the chosen one. It
 * keeps no choice of its own: the host has to pass the new order back through orderBy.
 */
import { Component, computed, input, output } from '@angular/core';
import { TranslatePipe } from '../../shared/pipes/translate.pipe';
import { DirectorySortType } from '../model/directory-sort-type';

/** Chooses the order of the list. */
@Component({
  selector: 'directory-order-select',
  imports: [TranslatePipe],
  template: `
    <label class="line small soft">
      {{ 'sortBy' | translate }}:
      <select #select class="plain" (change)="changeDirectoryOrder.emit(+select.value)">
        @for (option of options(); track option.value) {
          <option [selected]="option.value === orderBy()" [value]="option.value">{{ option.name | translate }}</option>
        }
      </select>
    </label>
  `,
})
export class DirectoryOrderSelectComponent {
  readonly orderBy = input(DirectorySortType.Alphabetically);
  readonly recentlyOnlineEnabled = input(false);
  /**
   * A select gives its value as text, so the template turns it into a number first, '2' into 2 for
   * Recently.
   */
  readonly changeDirectoryOrder = output<DirectorySortType>();

  /**
   * The order by last visit is offered only where the host enables it, which it is not by default.
   */
  protected readonly options = computed(() => [
    { value: DirectorySortType.Alphabetically, name: 'alphabetically' },
    { value: DirectorySortType.Recently, name: 'recentlyJoined' },
    ...(this.recentlyOnlineEnabled() ? [{ value: DirectorySortType.RecentlyOnline, name: 'recentlyOnline' }] : []),
  ]);
}
