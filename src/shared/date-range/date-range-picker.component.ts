import { Component, effect, input, output, signal, untracked } from '@angular/core';
import { FormControl } from '@angular/forms';
import { DateHelper } from '../../core/dates/date-helper';
import { TranslatePipe } from '../pipes/translate.pipe';
import { DateFieldComponent } from './date-field.component';
import type { DateRange } from './date-range';

/** Two calendar fields for a period. The picked days are written into the host's own record. */
@Component({
  selector: 'zn-date-range-picker',
  imports: [DateFieldComponent, TranslatePipe],
  templateUrl: './date-range-picker.component.html',
  styleUrl: './date-range-picker.component.scss',
})
export class DateRangePickerComponent {
  readonly dateRange = input<DateRange | null>();
  readonly showAllTime = input(true);
  /** Lets the days be written, too. */
  readonly isTyped = input(false);
  /** Suffix of the element ids. */
  readonly idLabel = input('');

  readonly dateRangeChanged = output<DateRange>();

  protected readonly startDateControl = new FormControl<Date | null>(null);
  protected readonly endDateControl = new FormControl<Date | null>(null);
  protected readonly isStartDateGreaterThanEndDate = signal(false);
  protected readonly isAllTime = signal(true);
  /** Since the record came. A day that is refused waits here until the other one fits. */
  private picked: Partial<DateRange> = {};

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
    this.picked[end] = DateHelper.toUtcDate(day) ?? null;
    const controls = [this.startDateControl, this.endDateControl];
    if (controls.some((control) => control.hasError('matDatepickerParse'))) {
      // What is no day stays as it was written, and the field says so.
      controls.forEach((control) => control.markAsTouched());
    } else if (this.validate() && range) {
      this.dateRangeChanged.emit(Object.assign(range, this.picked));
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
    this.picked = {};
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
