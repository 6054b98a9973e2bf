/*
 * Offers two sort orders and passes the chosen one to the parent through the two-way `sortType`. A
 * select yields text, so the plus sign turns it back into the enum's number.
 */
import { Component, model } from '@angular/core';
import { TranslatePipe } from '../../shared/pipes/translate.pipe';
import { ResourcesSortType } from '../model/resource';

/** In which order folders and resources stand. */
@Component({
  selector: 'sort-choice',
  imports: [TranslatePipe],
  template: `
    <label class="line small soft">
      {{ 'sortBy' | translate }}:
      <select #select class="plain" (change)="sortType.set(+select.value)">
        @for (option of options; track option.value) {
          <option [selected]="option.value === sortType()" [value]="option.value">{{ option.key | translate }}</option>
        }
      </select>
    </label>
  `,
})
export class SortChoiceComponent {
  /**
   * Compared strictly with the options, so a text such as '1' from a parent would mark none of
   * them.
   */
  readonly sortType = model.required<ResourcesSortType>();

  protected readonly options = [
    { value: ResourcesSortType.MostRecent, key: 'LastUpdated' },
    { value: ResourcesSortType.Alphabetically, key: 'Alphabetically' },
  ];
}
