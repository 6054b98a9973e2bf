import { Component, effect, inject, input, output, signal, untracked } from '@angular/core';
import { FormControl, ReactiveFormsModule } from '@angular/forms';
import { MatDatepickerModule } from '@angular/material/datepicker';
import { MatInput } from '@angular/material/input';
import { DateHelper } from '../../core/dates/date-helper';
import { MobileService } from '../../core/device/mobile.service';
import { FORM_FIELD } from '../form-field/form-field';
import { TranslatePipe } from '../pipes/translate.pipe';
import type { DateRange } from './date-range';
import { providePlatformDates } from './platform-dates';

/** Two calendar fields for a period. The picked days are written into the host's own record. */
@Component({
  selector: 'zn-date-range-picker',
  imports: [FORM_FIELD, MatDatepickerModule, MatInput, ReactiveFormsModule, TranslatePipe],
  providers: [providePlatformDates()],
  templateUrl: './date-range-picker.component.html',
  styleUrl: './date-range-picker.component.scss',
})
export class DateRangePickerComponent {
  protected readonly isMobileModeOn = inject(MobileService).isMobileModeOn;

  readonly dateRange = input<DateRange | null>();
  readonly showAllTime = input(true);
  /** Suffix of the element ids. */
  readonly idLabel = input('');

  readonly dateRangeChanged = output<DateRange>();

  protected readonly startDateControl = new FormControl<Date | null>(null);
  protected readonly endDateControl = new FormControl<Date | null>(null);
  protected readonly isStartDateGreaterThanEndDate = signal(false);
  protected readonly isAllTime = signal(true);

  constructor() {
    effect(() => {
      const range = this.dateRange();
      if (range) {
        untracked(() => this.show(range));
      }
    });
  }

  protected pick(end: keyof DateRange, day: Date | null): void {
    const range = this.dateRange();
    if (this.validate() && range) {
      range[end] = DateHelper.toUtcDate(day) ?? null;
      this.dateRangeChanged.emit(range);
    }
  }

  protected chooseAllTime(): void {
    const range = this.dateRange();
    if (range) {
      range.startDate = range.endDate = null;
    }
    this.show({ startDate: null, endDate: null });
  }

  private show({ startDate, endDate }: DateRange): void {
    this.startDateControl.setValue(DateHelper.getLocalDateForDatePicker(startDate) ?? null);
    this.endDateControl.setValue(DateHelper.getLocalDateForDatePicker(endDate) ?? null);
    this.validate();
  }

  private validate(): boolean {
    const { value: start } = this.startDateControl;
    const { value: end } = this.endDateControl;
    const isWrong = start !== null && end !== null && start > end;
    for (const control of [this.startDateControl, this.endDateControl]) {
      control.setErrors(isWrong ? { incorrect: true } : null);
      if (isWrong) {
        control.markAsTouched();
      } else {
        control.reset(control.value);
      }
    }
    this.isStartDateGreaterThanEndDate.set(isWrong);
    this.isAllTime.set(!start && !end);
    return !isWrong;
  }
}
