import { Component, computed, inject, linkedSignal } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { MatIcon } from '@angular/material/icon';
import { ActivatedRoute, Router, RouterLink } from '@angular/router';
import { finalize, map } from 'rxjs';
import { MobileService } from '../../core/device/mobile.service';
import { failureIsTold } from '../../core/feedback/failure-is-told';
import { injectGroupOfPage } from '../../core/groups/group-data';
import { GroupHeaderService } from '../../core/groups/group-header.service';
import { UsersService } from '../../core/member/users.service';
import { keepChoice } from '../../core/navigation/keep-choice';
import { RightsService } from '../../core/permissions/rights.service';
import { EventLogService } from '../../core/usage-events/event-log.service';
import { ArchiveType } from '../../jobs/archive-type';
import { PagedList } from '../../shared/lists/paged-list';
import { MobileButtonComponent } from '../../shared/page-layout/mobile-button.component';
import { TwoColLayoutComponent } from '../../shared/page-layout/two-col-layout.component';
import { TranslatePipe } from '../../shared/pipes/translate.pipe';
import { ScrollTriggerComponent } from '../../shared/lists/scroll-trigger.component';
import { EventDeletionComponent } from '../deletion/event-deletion.component';
import { type EventDetails, isIncludedInYourEvents } from '../model/event-details';
import { getEventLogExtraFields } from '../model/event-log';
import { mayPostEvents } from '../model/may-post-events';
import type { RsvpSelectionType } from '../model/rsvp-selection-type';
import { EventRegistrationService } from '../services/event-registration.service';
import { EventRegistrations } from '../services/event-registrations';
import { EventsService } from '../services/events.service';
import { EventBoardBonesComponent } from './event-board-bones.component';
import { EventBoardCardComponent } from './event-board-card.component';
import { EventsCalendarComponent } from './events-calendar.component';
import { EventsMapComponent } from './events-map.component';
import { SortListComponent } from './sort-list.component';

/** The events of the portal or of a group: the member's own, then the others, with a calendar and a map beside them. */
@Component({
  selector: 'events',
  imports: [
    EventBoardBonesComponent,
    EventBoardCardComponent,
    EventDeletionComponent,
    EventsCalendarComponent,
    EventsMapComponent,
    MatIcon,
    MobileButtonComponent,
    RouterLink,
    ScrollTriggerComponent,
    SortListComponent,
    TranslatePipe,
    TwoColLayoutComponent,
  ],
  templateUrl: './events.component.html',
  styleUrl: './events.component.scss',
})
export class EventsComponent {
  private readonly eventsService = inject(EventsService);
  private readonly registrationService = inject(EventRegistrationService);
  private readonly eventLogService = inject(EventLogService);
  private readonly groupHeaderService = inject(GroupHeaderService);
  private readonly rights = inject(RightsService);
  private readonly currentUser = inject(UsersService).currentUser;
  private readonly router = inject(Router);
  private readonly route = inject(ActivatedRoute);
  private readonly group = injectGroupOfPage();
  /** Events whose registration is being changed. */
  private readonly changingIds = new Set<number>();

  protected readonly isMobileModeOn = inject(MobileService).isMobileModeOn;
  protected readonly groupId = computed(() => this.group()?.groupId);
  protected readonly archiveType = keepChoice(
    'archiveType',
    linkedSignal({ source: this.groupId, computation: () => ArchiveType.Active }),
  );
  protected readonly emptyTextKey = computed(() =>
    this.archiveType() === ArchiveType.Expired ? 'archiveTypeExpired' : 'archiveTypeActive',
  );

  protected readonly events = new PagedList({
    query: () => ({ archiveType: this.archiveType(), groupId: this.groupId() }),
    perPage: this.eventsService.eventsPerPage,
    idOf: ({ id }: EventDetails) => id,
    getPage: (page, { archiveType, groupId }) =>
      this.eventsService.getAllEvents(page, archiveType, groupId).pipe(
        map((items) => {
          const { eventsPerPage } = this.eventsService;
          const isLast = items.length < eventsPerPage;
          return { items, totalCount: isLast ? (page - 1) * eventsPerPage + items.length : null };
        }),
      ),
  });
  protected readonly sections = computed(() => {
    const isYours = (event: EventDetails) => isIncludedInYourEvents(event, this.currentUser());
    return [
      { titleKey: 'yourEvents', events: this.events.items().filter(isYours) },
      { titleKey: 'otherEvents', events: this.events.items().filter((event) => !isYours(event)) },
    ].filter(({ events }) => events.length);
  });

  protected readonly isAdmin = computed(
    () => this.currentUser()?.isSchoolAdmin || (!!this.groupId() && this.groupHeaderService.groupHeader().isGroupAdmin),
  );
  protected readonly canPostEvent = computed(() => mayPostEvents(this.rights, this.group()));

  constructor() {
    inject(EventRegistrations)
      .pipe(takeUntilDestroyed())
      .subscribe(({ eventId, ...change }) => {
        // It moves between the lists by itself, as the new registration has it.
        const event = this.events.items().find(({ id }) => id === eventId);
        if (event) {
          this.events.replace({ ...event, ...change });
        }
      });
  }

  protected changeRegistration(event: EventDetails, selection: RsvpSelectionType): void {
    if (this.changingIds.has(event.id)) {
      return;
    }
    this.changingIds.add(event.id);
    this.registrationService
      .change(event, selection, 'event_register', this.groupId())
      .pipe(finalize(() => this.changingIds.delete(event.id)))
      .subscribe({ error: failureIsTold });
  }

  protected create(): void {
    void this.router.navigate(['post'], { relativeTo: this.route });
  }

  protected edit({ id }: EventDetails): void {
    this.eventsService.editableEventId.set(id);
    this.eventLogService.log('userend', 'event_edit', getEventLogExtraFields(id, this.groupId()));
    void this.router.navigate([id, 'edit'], { relativeTo: this.route });
  }
}
