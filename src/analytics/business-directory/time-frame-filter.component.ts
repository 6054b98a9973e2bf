/*
 * Lets the reader set a period and the length of a step, and hands both back through two-way
 * bindings. It filters nothing itself: the range passes straight through to the range fields, and
 * the time frame is written when the select changes. Whoever uses it must bind both, as neither
 * has a default.
 */
import { Component, input, model } from '@angular/core';
import { RangeFieldsComponent } from '../report/range-fields.component';
import type { ReportRange } from '../report/report-range';
import type { TimeFrame } from './group-by-time-frame';

/** The period of some charts, and how long a step of them is. */
@Component({
  selector: 'chart-time-frame-filter',
  imports: [RangeFieldsComponent],
  template: `
    <div class="field">
      <label [for]="idLabel() + 'TimeFrame'">Time frame</label>
      <select #frame class="input" [id]="idLabel() + 'TimeFrame'" (change)="choose(frame.value)">
        @for (option of options; track option.value) {
          <option [selected]="option.value === timeFrame()" [value]="option.value">{{ option.title }}</option>
        }
      </select>
    </div>
    <analytics-range [idLabel]="idLabel()" [(range)]="range" />
  `,
  styles: `
    .field {
      max-inline-size: 260px;
    }
    @media (max-width: 600px) {
      .field {
        max-inline-size: none;
      }
    }
  `,
  host: { class: 'card field-line' },
})
export class ChartTimeFrameFilterComponent {
  readonly range = model.required<ReportRange>();
  readonly timeFrame = model.required<TimeFrame>();
  /** Tells several of them on a page apart. */
  readonly idLabel = input.required<string>();

  /**
   * The values are the cases that groupByTimeFrame tells apart, so a new one needs a branch there
   * too.
   */
  protected readonly options: { value: TimeFrame; title: string }[] = [
    { value: 'month', title: 'Month' },
    { value: 'quarter', title: 'Quarter' },
    { value: 'year', title: 'Year' },
  ];

  /**
   * A select yields a plain string. The cast holds as long as its options come from the list above
   * alone.
   */
  protected choose(timeFrame: string): void {
    this.timeFrame.set(timeFrame as TimeFrame);
  }
}
