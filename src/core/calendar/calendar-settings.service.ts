import { inject, Service } from '@angular/core';
import { defer, type Observable } from 'rxjs';
import { keepAnswer } from '../gateway/keep-answer';
import { ZnApiService } from '../gateway/zn-api.service';
import type { CalendarType } from './calendar-type';

/** Tells how the platform's members add things to their calendars. */
@Service()
export class CalendarSettingsService {
  private readonly znApiService = inject(ZnApiService);

  private readonly request$ = defer(() => this.znApiService.get<CalendarType>('/settings/calendar-type')).pipe(
    keepAnswer(),
  );

  getCalendarSetting(): Observable<CalendarType> {
    return this.request$;
  }
}
