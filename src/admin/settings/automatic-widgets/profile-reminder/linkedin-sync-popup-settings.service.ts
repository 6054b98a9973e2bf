import { inject, Service } from '@angular/core';
import type { Observable } from 'rxjs';
import { falseIsAnAnswer } from '../../../../core/gateway/request-options';
import { ZnApiService } from '../../../../core/gateway/zn-api.service';
import type { LinkedInSyncSchedule } from './linkedin-sync-schedule';

const ENDPOINT = '/user-profile-reminder-settings';

/** The schedule by which members are asked to update their profile. Durations are written as "P6M". */
@Service()
export class LinkedInSyncPopupSettingsService {
  private readonly znApiService = inject(ZnApiService);

  getLinkedInSyncScheduleSettings(): Observable<LinkedInSyncSchedule | null> {
    return this.znApiService.get(ENDPOINT);
  }

  /** Answers the id of the new schedule. */
  createSettings(duration: string): Observable<number | null> {
    return this.znApiService.post(`${ENDPOINT}?scheduleTimespan=${duration}`, null);
  }

  updateSettings(duration: string): Observable<boolean> {
    return this.znApiService.put(`${ENDPOINT}?scheduleTimespan=${duration}`, null);
  }

  /** False when nothing was stored. */
  deleteSettings(): Observable<unknown> {
    return this.znApiService.delete(ENDPOINT, falseIsAnAnswer);
  }
}
