/*
 * Asks the gateway whether credentials exist, and creates or deletes the meeting that belongs to
 * one event. Both writes start from the same path, so an event is addressed alike in each.
 */
import { inject, Service } from '@angular/core';
import { map, type Observable } from 'rxjs';
import { CalendarEntityType } from '../../core/calendar/calendar-entity-type';
import { emptyRefuses } from '../../core/gateway/request-options';
import { ZnApiService } from '../../core/gateway/zn-api.service';
import type { ZoomMeeting } from '../model/zoom-meeting';

/** The video meetings of events. */
@Service()
export class ZoomMeetingsService {
  private readonly znApiService = inject(ZnApiService);

  /** A single entry of credentials is not enough to hold meetings. */
  hasVideoIntegration(): Observable<boolean> {
    // Null or anything else that is no array gives false, so callers get a plain boolean.
    return this.znApiService
      .get<unknown[] | null>('/zoom-credentials')
      .pipe(map((credentials) => Array.isArray(credentials) && credentials.length > 1));
  }

  createZoomMeeting(eventId: number, zoomUserId: string): Observable<ZoomMeeting> {
    // The user is named in the path; the body stays an empty object.
    return this.znApiService.post(`${this.root(eventId)}/user/${zoomUserId}`, {}, emptyRefuses);
  }

  deleteZoomMeeting(eventId: number): Observable<unknown> {
    return this.znApiService.delete(this.root(eventId), emptyRefuses);
  }

  private root(eventId: number): string {
    // Event 5 ends in `/entity/5`, to which creation adds `/user/` and the user's id.
    return `/zoom/type/${CalendarEntityType.Event}/entity/${eventId}`;
  }
}
