import { inject, Service, signal } from '@angular/core';
import { map, type MonoTypeOperatorFunction, type Observable, of, switchMap, tap } from 'rxjs';
import { ZnDateTimeService } from '../../core/dates/zn-date-time.service';
import { failureIsTold } from '../../core/feedback/failure-is-told';
import { saveFile } from '../../core/files/file-saver';
import { askedFor, emptyRefuses } from '../../core/gateway/request-options';
import { ZnApiService } from '../../core/gateway/zn-api.service';
import { injectGroupRoot } from '../../core/groups/group-root';
import { orElse } from '../../core/helpers/or-else';
import { MemberScope } from '../../core/member/member-scope';
import { UsersService } from '../../core/member/users.service';
import { HorizontalSettingsService } from '../../core/settings/horizontal-settings.service';
import { ArchiveType } from '../../jobs/archive-type';
import { type EventDetails, initEventDetails } from '../model/event-details';
import type { EventItem } from '../model/event-item';
import type { RsvpRegistrationType } from '../model/rsvp-registration-type';

/** Events of the portal or, with a group's id as the last argument, of that group. */
@Service()
export class EventsService {
  private readonly znApiService = inject(ZnApiService);
  private readonly settingsService = inject(HorizontalSettingsService);
  private readonly dateTimeService = inject(ZnDateTimeService);
  private readonly usersService = inject(UsersService);
  private readonly groupRoot = injectGroupRoot();
  private lastActive?: { groupId?: number; events: EventDetails[] };

  readonly eventsPerPage = 50;

  /** The event that its page or the board has just found editable: its form opens without asking the back end. */
  readonly editableEventId = signal<number | null>(null);

  constructor() {
    inject(MemberScope).ended$.subscribe(() => {
      this.lastActive = undefined;
      this.editableEventId.set(null);
    });
  }

  /** Pages count from 1. One with fewer than `eventsPerPage` is the last. */
  getAllEvents(page: number, archiveType = ArchiveType.Active, groupId?: number): Observable<EventDetails[]> {
    const query = `pageNumber=${page}&perPage=${this.eventsPerPage}&archiveType=${archiveType}`;
    return this.withDetails(
      this.znApiService.get<Partial<EventItem>[] | null>(`${this.root(groupId, '/Events')}?${query}`),
    ).pipe(
      tap((events) => {
        if (archiveType === ArchiveType.Active && page === 1) {
          this.lastActive = { groupId, events };
        }
      }),
    );
  }

  /** Active events for a side column: those that the board of the same scope has loaded, if it did. */
  getUpcomingEvents(groupId?: number): Observable<EventDetails[]> {
    const held = this.lastActive;
    return held && held.groupId === groupId ? of(held.events) : this.getAllEvents(1, ArchiveType.Active, groupId);
  }

  /** An event that does not exist has the id 0. */
  getEvent(id: number, groupId?: number): Observable<EventDetails> {
    return this.withDetails(
      this.znApiService
        .get<Partial<EventItem> | null>(`${this.root(groupId, '/Events')}/${id}`)
        .pipe(map((event) => [event ?? {}])),
    ).pipe(map(([event]) => event!));
  }

  /** Answers where the member stands now: a place may have been taken meanwhile. */
  updateEventRsvp(eventId: number, isGoing: boolean, groupId?: number): Observable<RsvpRegistrationType> {
    return this.znApiService
      .post<RsvpRegistrationType>(`${this.root(groupId)}/${eventId}/rsvp`, { eventId, isGoing })
      .pipe(this.forgetHeld());
  }

  /** Creates or changes an event. A new one has to get its id. */
  postEvent(form: FormData, isNew: boolean, groupId?: number): Observable<number> {
    return this.znApiService
      .post<number>(this.root(groupId, '/Events'), form, isNew ? emptyRefuses : undefined)
      .pipe(this.forgetHeld());
  }

  deleteEvent(eventId: number, isDeleteAllGroups = false, groupId?: number): Observable<unknown> {
    const query = `isDeleteAllGroups=${isDeleteAllGroups}&eventId=${eventId}`;
    return this.znApiService.delete(`${this.root(groupId, '/Events')}?${query}`).pipe(this.forgetHeld());
  }

  isAllowedToEdit(eventId: number): Observable<boolean> {
    return this.znApiService.get(`/Events/edit-permissions/${eventId}`);
  }

  /** In a group its header tells. */
  isAllowedToSendEmailInvitation(): Observable<boolean> {
    return this.znApiService.get('/Events/is-allowed-to-send-email-invitation');
  }

  downloadEventsRsvpXlsx(eventId: number, groupId?: number): void {
    this.znApiService.downloadFile(`${this.root(groupId)}/${eventId}/rsvp/download`).subscribe({
      next: (file) => saveFile(file, 'event-rsvps.csv'),
      error: failureIsTold,
    });
  }

  getHasActualWaitingList(eventId: number, groupId?: number): Observable<boolean> {
    return this.znApiService.get(
      `${this.root(groupId)}/${eventId}/rsvp/is-waiting-list-exist-for-registered-user`,
      askedFor,
    );
  }

  getIsEventReachAttendeesLimit(eventId: number, groupId?: number): Observable<boolean> {
    return this.znApiService.get(`${this.root(groupId)}/${eventId}/rsvp/is-reach-attendees-limit`);
  }

  private root(groupId?: number, portal = '/events'): string {
    return groupId ? `${this.groupRoot(groupId)}/events` : portal;
  }

  private forgetHeld<T>(): MonoTypeOperatorFunction<T> {
    return tap(() => (this.lastActive = undefined));
  }

  /** Times are written by the platform's clock, so its settings must have arrived. */
  private withDetails(request$: Observable<Partial<EventItem>[] | null>): Observable<EventDetails[]> {
    return this.settingsService.getGeneralSettings().pipe(
      orElse(null),
      switchMap(() => request$),
      map((events) =>
        (events ?? []).map((event) =>
          initEventDetails(event, this.dateTimeService.horizontalTimeFormat, this.usersService.currentUser()),
        ),
      ),
    );
  }
}
