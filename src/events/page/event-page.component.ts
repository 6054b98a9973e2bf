import { Component, computed, effect, inject, untracked } from '@angular/core';
import { rxResource, takeUntilDestroyed, toSignal } from '@angular/core/rxjs-interop';
import { MatIcon } from '@angular/material/icon';
import { DomSanitizer } from '@angular/platform-browser';
import { ActivatedRoute, Router, RouterLink } from '@angular/router';
import { finalize, map, tap } from 'rxjs';
import { sanitiseHtml } from '../../core/browser/sanitise-html';
import { ZnDateTimeService } from '../../core/dates/zn-date-time.service';
import { failureIsTold } from '../../core/feedback/failure-is-told';
import { ZnErrorsService } from '../../core/feedback/zn-errors.service';
import { injectGroupOfPage } from '../../core/groups/group-data';
import { UrlHelper } from '../../core/helpers/url-helper';
import { injectPageCheck } from '../../core/navigation/area-pages';
import { namePage } from '../../core/navigation/page-name';
import { LanguageService } from '../../core/translations/language.service';
import { EventLogService } from '../../core/usage-events/event-log.service';
import { EditDeleteMenuBuilder } from '../../shared/menus/edit-delete-menu-builder';
import { MenuComponent } from '../../shared/menus/menu.component';
import { PageHeadComponent } from '../../shared/page-layout/page-head.component';
import { TwoColLayoutComponent } from '../../shared/page-layout/two-col-layout.component';
import { FileNamePipe } from '../../shared/pipes/file-name.pipe';
import { TranslatePipe } from '../../shared/pipes/translate.pipe';
import { AwaitedComponent } from '../../shared/widgets/awaited.component';
import { EventDeletionComponent } from '../deletion/event-deletion.component';
import type { EventDetails } from '../model/event-details';
import { getEventLogExtraFields } from '../model/event-log';
import { eventsAddress } from '../model/event-places';
import { EventRsvpType } from '../model/event-rsvp-type';
import type { RsvpSelectionType } from '../model/rsvp-selection-type';
import { AddToCalendarComponent } from '../rsvp/add-to-calendar.component';
import { RsvpRegistrationSelectComponent } from '../rsvp/rsvp-registration-select.component';
import { EventRegistrationService } from '../services/event-registration.service';
import { EventRegistrations } from '../services/event-registrations';
import { EventsService } from '../services/events.service';
import { EventSideColumnComponent } from './event-side-column.component';
import { VirtualMeetingManagementComponent } from './virtual-meeting-management.component';

/** One event of the portal or of a group: what it is, and all that it takes to come. */
@Component({
  selector: 'event-page',
  imports: [
    AddToCalendarComponent,
    AwaitedComponent,
    EventDeletionComponent,
    EventSideColumnComponent,
    FileNamePipe,
    MatIcon,
    MenuComponent,
    PageHeadComponent,
    RouterLink,
    RsvpRegistrationSelectComponent,
    TranslatePipe,
    TwoColLayoutComponent,
    VirtualMeetingManagementComponent,
  ],
  templateUrl: './event-page.component.html',
  styleUrl: './event-page.component.scss',
})
export class EventPageComponent {
  private readonly eventsService = inject(EventsService);
  private readonly registrationService = inject(EventRegistrationService);
  private readonly eventLogService = inject(EventLogService);
  private readonly languageService = inject(LanguageService);
  private readonly errors = inject(ZnErrorsService);
  private readonly dateTimeService = inject(ZnDateTimeService);
  private readonly sanitizer = inject(DomSanitizer);
  private readonly router = inject(Router);
  private readonly hasPage = injectPageCheck();
  private readonly group = injectGroupOfPage();
  private readonly eventId = toSignal(
    inject(ActivatedRoute).paramMap.pipe(map((params) => Number(params.get('eventId')) || 0)),
    { requireSync: true },
  );
  private isSaving = false;

  protected readonly Rsvp = EventRsvpType;
  protected readonly groupId = computed(() => this.group()?.groupId);
  protected readonly board = computed(() => eventsAddress(this.group()));
  protected readonly event = rxResource({
    params: () => ({ id: this.eventId(), groupId: this.groupId() }),
    stream: ({ params: { id, groupId } }) =>
      this.eventsService
        .getEvent(id, groupId)
        .pipe(tap((event) => this.eventsService.editableEventId.set(event.isAdminOrCreator ? event.id : null))),
  });
  protected readonly shown = computed(() => {
    const event = this.event.hasValue() ? this.event.value() : null;
    return event?.id ? event : null;
  });
  protected readonly dates = computed(() =>
    this.dateTimeService.getEventDatesWithCustomFormat(this.shown()?.startDate, this.shown()?.endDate),
  );
  /** A registration form of another site may stand in it, in a frame. */
  protected readonly description = computed(() =>
    this.sanitizer.bypassSecurityTrustHtml(sanitiseHtml(this.shown()?.description, { keepFrames: true })),
  );
  protected readonly externalAddress = computed(() => UrlHelper.getFormattedUrl(this.shown()?.externalUrl, true));
  protected readonly menu = computed(() => {
    const [edit, remove] = ['edit', 'delete'].map((key) => this.languageService.translate(key));
    return EditDeleteMenuBuilder.buildEditDeleteMenu(edit!, remove!).map((items) =>
      items.filter(({ key }) => key !== 'edit' || this.hasPage(this.editAddress())),
    );
  });
  private readonly editAddress = computed(() => `${this.board()}/${this.eventId()}/edit`);

  constructor() {
    namePage(() => this.shown()?.name);
    inject(EventRegistrations)
      .pipe(takeUntilDestroyed())
      .subscribe(({ eventId, ...change }) => this.change(eventId, change));
    effect(() => {
      if (this.event.hasValue() && !this.event.value().id) {
        untracked(() => this.errors.notifyGenericError(this.languageService.translate('brokenLinkOrPageRemoved')));
        void this.router.navigateByUrl('/feed', { replaceUrl: true });
      }
    });
  }

  protected changeRegistration(event: EventDetails, selection: RsvpSelectionType): void {
    if (this.isSaving) {
      return;
    }
    this.isSaving = true;
    this.registrationService
      .change(event, selection, 'event_register', this.groupId())
      .pipe(finalize(() => (this.isSaving = false)))
      .subscribe({ error: failureIsTold });
  }

  /** Another event may have taken the place of this one meanwhile, or be on its way. */
  protected change(eventId: number, change: Partial<EventDetails>): void {
    const event = this.shown();
    if (event?.id === eventId) {
      this.event.set({ ...event, ...change });
    }
  }

  protected onEdit(eventId: number): void {
    this.eventLogService.log('userend', 'event_edit', getEventLogExtraFields(eventId, this.groupId()));
    void this.router.navigateByUrl(this.editAddress());
  }

  protected navigateToEvents(): void {
    void this.router.navigateByUrl(this.board());
  }
}
