import { Pipe, type PipeTransform, inject } from '@angular/core';
import type { DateValue } from '../../core/dates/date-value';
import { ZnDateTimeService } from '../../core/dates/zn-date-time.service';

/** A date, or a date and time, as the platform writes them. Not pure: settings and language may arrive later. */
@Pipe({ name: 'formattedDate', pure: false })
export class FormattedDatePipe implements PipeTransform {
  private readonly znDateTimeService = inject(ZnDateTimeService);

  transform(date: DateValue, isTimeShown = false): string {
    return isTimeShown
      ? this.znDateTimeService.getFormattedDateTime(date)
      : this.znDateTimeService.getFormattedDate(date);
  }
}
