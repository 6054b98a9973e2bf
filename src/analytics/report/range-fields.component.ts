import { Component, input, linkedSignal, model } from '@angular/core';
import { type DateRange, dayText } from '../../shared/date-range/date-range';
import { DateRangePickerComponent } from '../../shared/date-range/date-range-picker.component';
import { fromPicked, type ReportRange, toPicked } from './report-range';

/** The first and last day of a report. An emptied field takes its last day back. */
@Component({
  selector: 'analytics-range',
  imports: [DateRangePickerComponent],
  template: `
    <zn-date-range-picker
      [dateRange]="picked()"
      [idLabel]="idLabel()"
      [isTyped]="true"
      [showAllTime]="false"
      (dateRangeChanged)="pick($event)"
    />
  `,
  styles: `
    :host {
      display: contents;
    }

    /* Taller than the title and the buttons beside it, which stay where they are on every page. */
    :host-context(.page-head) zn-date-range-picker {
      margin-block: calc((var(--control) - var(--field)) / 2);
    }
  `,
})
export class RangeFieldsComponent {
  readonly range = model.required<ReportRange>();
  /** Tells several of them on a page apart. */
  readonly idLabel = input('');

  /** Stays the same while it holds the days of the report: a field that somebody writes in is left alone. */
  protected readonly picked = linkedSignal(() => toPicked(this.range()), { equal: haveSameDays });

  protected pick({ startDate, endDate }: DateRange): void {
    const last = toPicked(this.range());
    const days = { startDate: startDate ?? last.startDate, endDate: endDate ?? last.endDate };
    this.picked.set(days);
    const range = fromPicked(days);
    if (range && range.from <= range.to && !haveSameDays(days, last)) {
      this.range.set(range);
    }
  }
}

const haveSameDays = (one: DateRange, other: DateRange): boolean =>
  dayText(one.startDate) === dayText(other.startDate) && dayText(one.endDate) === dayText(other.endDate);
