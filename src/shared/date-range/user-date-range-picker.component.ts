import { Component, input } from '@angular/core';
import { TranslatePipe } from '../pipes/translate.pipe';
import type { DateRange } from './date-range';
import { DateRangePickerComponent } from './date-range-picker.component';

const allTime = (): DateRange => ({ startDate: null, endDate: null });

/** Limits members to those who registered, were updated or logged in within given periods. */
@Component({
  selector: 'zn-user-date-range-picker',
  imports: [DateRangePickerComponent, TranslatePipe],
  template: `
    <h3>{{ 'dateFilters' | translate }}</h3>
    @for (row of rows; track row.label) {
      <div class="row">
        <span class="strong">{{ row.label | translate }}</span>
        <zn-date-range-picker [dateRange]="row.range()" [idLabel]="row.idLabel">
          <span zn-date-range-picker-insert-between-datepickers>{{ 'andSmall' | translate }}</span>
        </zn-date-range-picker>
      </div>
    }
  `,
  styles: `
    :host {
      display: grid;
      gap: var(--s-4);
    }

    .row {
      display: grid;
      grid-template-columns: 180px minmax(0, 1fr);
      align-items: center;
      gap: var(--s-3);
    }

    @media (max-width: 1024px) {
      .row {
        grid-template-columns: minmax(0, 1fr);
      }
    }
  `,
})
export class UserDateRangePickerComponent {
  readonly registrationDateRange = input(allTime());
  readonly updateDateRange = input(allTime());
  readonly loginDateRange = input(allTime());

  protected readonly rows = [
    { label: 'registrationTimespan', range: this.registrationDateRange, idLabel: 'UserDataManagementRegistration' },
    { label: 'updateTimespan', range: this.updateDateRange, idLabel: 'UserDataManagementUpdate' },
    { label: 'loginTimespan', range: this.loginDateRange, idLabel: 'UserDataManagementLogin' },
  ];
}
