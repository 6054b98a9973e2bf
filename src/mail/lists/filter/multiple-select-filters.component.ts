/*
 * Shows the lines of a RecipientFilter that its parent owns, and edits them in place. There is no
 * output: the controls inside `filter` and `recipientsType` belong to the parent, which reads the
 * changes from them directly.
 */
import { Component, input } from '@angular/core';
import { type FormControl, ReactiveFormsModule } from '@angular/forms';
import { MatIcon } from '@angular/material/icon';
import { UserDateRangePickerComponent } from '../../../shared/date-range/user-date-range-picker.component';
import { LocationComponent } from '../../../shared/location/location.component';
import { TranslatePipe } from '../../../shared/pipes/translate.pipe';
import { SelectFilterComponent } from '../../../shared/selects/select-filter.component';
import { DistributionListRecipientsType } from '../../model/distribution-list';
import { UserFilterOptionType } from './filter-kind';
import type { FilterLine, RecipientFilter } from './recipient-filter';

/** Says who is on a mailing list: each line reads like a sentence. */
@Component({
  selector: 'zn-multiple-select-filters',
  imports: [
    LocationComponent,
    MatIcon,
    ReactiveFormsModule,
    SelectFilterComponent,
    TranslatePipe,
    UserDateRangePickerComponent,
  ],
  templateUrl: './multiple-select-filters.component.html',
  styleUrl: './multiple-select-filters.component.scss',
})
export class MultipleSelectFiltersComponent {
  readonly filter = input.required<RecipientFilter>();
  /** Flags of `DistributionListRecipientsType`; lists of a group do without the choice. */
  readonly recipientsType = input<FormControl<number[]> | null>(null);

  protected readonly locationType = UserFilterOptionType.Location;
  /**
   * The ids are those of `offeredTypes` in the list dialog. A type added here alone would not be
   * ticked there when a stored list is opened.
   */
  protected readonly recipientsTypes = [
    { id: DistributionListRecipientsType.users, titleKey: 'RegisteredUsers' },
    { id: DistributionListRecipientsType.prepopulated, titleKey: 'Prepopulated' },
  ];

  /** What was chosen before means nothing here. */
  protected startAnew({ controls }: FilterLine): void {
    controls.optionIds.reset();
    controls.location.reset();
  }
}
