import { inject, Service } from '@angular/core';
import type { Observable } from 'rxjs';
import { ZnApiService } from '../gateway/zn-api.service';
import type { CalendarType } from './calendar-type';

/** Tells how the platform's members add things to their calendars. */
@Service()
export class CalendarSettingsService {
  private readonly znApiService = inject(ZnApiService);

  getCalendarSetting(): Observable<CalendarType> {
    return this.znApiService.get('/settings/calendar-type');
  }
}
