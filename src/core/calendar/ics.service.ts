import { inject, Service } from '@angular/core';
import type { Observable } from 'rxjs';
import type { RequestOptions } from '../gateway/request-options';
import { ZnApiService } from '../gateway/zn-api.service';
import type { CalendarEntityType } from './calendar-entity-type';
import type { MeetingInvitationRequest } from './meeting-invitation-request';

/** Calendar files, made by the back end. */
@Service()
export class IcsService {
  private readonly znApiService = inject(ZnApiService);

  /** Sends the invitation too. */
  sendIcsMeeting(request: MeetingInvitationRequest, options?: RequestOptions): Observable<Blob> {
    return this.znApiService.downloadFileWithPost('/ics/send-invitation', request, undefined, options);
  }

  downloadIcsInvitation(entityId: number, entityType: CalendarEntityType): Observable<Blob> {
    return this.znApiService.downloadFileWithPost('/ics/download-calendar-file', { entityId, entityType });
  }
}
