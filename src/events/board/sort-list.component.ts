import { Component, model } from '@angular/core';
import { ArchiveType } from '../../jobs/archive-type';
import { TranslatePipe } from '../../shared/pipes/translate.pipe';

/** Chooses between the events to come and those that are over. */
@Component({
  selector: 'zn-sort-list',
  imports: [TranslatePipe],
  template: `
    <label class="line small soft">
      {{ 'sortBy' | translate }}:
      <select #select class="plain" (change)="selectedValue.set(+select.value)">
        @for (option of options; track option.value) {
          <option [selected]="option.value === selectedValue()" [value]="option.value">
            {{ option.titleKey | translate }}
          </option>
        }
      </select>
    </label>
  `,
})
export class SortListComponent {
  readonly selectedValue = model.required<ArchiveType>();

  protected readonly options = [
    { value: ArchiveType.Active, titleKey: 'active' },
    { value: ArchiveType.Expired, titleKey: 'expired' },
  ];
}
