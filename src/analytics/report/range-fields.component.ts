import { Component, input, linkedSignal, model } from '@angular/core';
import type { DateRange } from '../../shared/date-range/date-range';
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

  protected readonly picked = linkedSignal(() => toPicked(this.range()));

  protected pick(days: DateRange): void {
    const range = fromPicked(days);
    if (range) {
      this.range.set(range);
    } else {
      this.picked.set(toPicked(this.range()));
    }
  }
}
