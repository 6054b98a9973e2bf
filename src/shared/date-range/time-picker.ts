import { Directive, inject, Injectable } from '@angular/core';
import { DateAdapter, MAT_DATE_FORMATS, MAT_NATIVE_DATE_FORMATS, NativeDateAdapter } from '@angular/material/core';
import { MatTimepickerModule } from '@angular/material/timepicker';
import { dayjs } from '../../core/dates/dayjs';
import { ZnDateTimeService } from '../../core/dates/zn-date-time.service';

/** A day without a change of the clocks: every time exists on it. */
const ANY_DAY = '2000-01-01';

/** Times by the platform's clock, of 12 or 24 hours. */
@Injectable()
class ClockAdapter extends NativeDateAdapter {
  private readonly dateTimeService = inject(ZnDateTimeService);

  override today(): Date {
    return timeOfDay('00:00');
  }

  override format(time: Date): string {
    return dayjs(time).format(this.dateTimeService.horizontalTimeFormat);
  }
}

@Directive({
  selector: 'mat-timepicker, input[matTimepicker]',
  providers: [
    { provide: DateAdapter, useClass: ClockAdapter },
    { provide: MAT_DATE_FORMATS, useValue: MAT_NATIVE_DATE_FORMATS },
  ],
})
export class PlatformClockDirective {}

/** What a template with an `<input matTimepicker>` imports. Its value is a date of which only the time counts. */
export const TIME_PICKER = [MatTimepickerModule, PlatformClockDirective] as const;

/** "14:30" as time pickers hold it. */
export const timeOfDay = (text: string): Date => new Date(`${ANY_DAY}T${text}`);
