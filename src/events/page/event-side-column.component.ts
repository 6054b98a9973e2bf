import { Component, computed, inject, input, signal } from '@angular/core';
import { rxResource } from '@angular/core/rxjs-interop';
import { MatIcon } from '@angular/material/icon';
import { RouterLink } from '@angular/router';
import { ZnDateTimeService } from '../../core/dates/zn-date-time.service';
import { MobileService } from '../../core/device/mobile.service';
import { NativeBridgeService } from '../../core/device/native-bridge.service';
import { injectGroupOfPage } from '../../core/groups/group-data';
import { hasWords } from '../../core/helpers/has-words';
import { fullName } from '../../core/member/full-name';
import { UsersService } from '../../core/member/users.service';
import { MapComponent } from '../../shared/map/map.component';
import { TranslatePipe } from '../../shared/pipes/translate.pipe';
import { UserInfoComponent } from '../../shared/widgets/user-info.component';
import { type EventDetails, isIncludedInYourEvents } from '../model/event-details';
import type { EventPerson } from '../model/event-person';
import { eventsAddress } from '../model/event-places';
import { EventsService } from '../services/events.service';

/** Who posted an event, where it takes place, who is going, and what else the member has planned. */
@Component({
  selector: 'event-side-column',
  imports: [MapComponent, MatIcon, RouterLink, TranslatePipe, UserInfoComponent],
  templateUrl: './event-side-column.component.html',
  styleUrl: './event-side-column.component.scss',
  host: { class: 'stack' },
})
export class EventSideColumnComponent {
  private readonly eventsService = inject(EventsService);
  private readonly dateTimeService = inject(ZnDateTimeService);
  private readonly currentUser = inject(UsersService).currentUser;
  private readonly group = injectGroupOfPage();

  readonly event = input.required<EventDetails>();

  protected readonly isMobile = inject(MobileService).isMobileModeOn;
  /** The phone app cannot take the file. */
  protected readonly canDownload = !inject(NativeBridgeService).isNativeApp;
  protected readonly groupId = computed(() => this.group()?.groupId);
  protected readonly board = computed(() => eventsAddress(this.group()));

  /** A coordinate of exactly 0 means that the place is not known. One that was typed without maps has none. */
  protected readonly location = computed(() => {
    const { location } = this.event();
    const isUnknown = location?.lat === 0 || location?.lng === 0;
    return !isUnknown && (location?.lat || location?.formattedAddress) ? location : null;
  });
  protected readonly places = computed(() => {
    const location = this.location();
    if (!location?.lat) {
      return [];
    }
    const { city, state, country, formattedAddress, lat, lng } = location;
    const name = [city, state, country].filter(Boolean).join(', ') || formattedAddress;
    return [{ name, icon: 'event', lat, lng }];
  });

  protected readonly searchText = signal('');
  protected readonly filteredRsvps = computed(() =>
    (this.event().rsvps ?? []).filter((guest) => hasWords(fullName(guest), this.searchText())),
  );

  private readonly eventId = computed(() => this.event().id);
  private readonly activeEvents = rxResource({
    params: () => ({ groupId: this.groupId(), eventId: this.eventId() }),
    stream: ({ params: { groupId } }) => this.eventsService.getUpcomingEvents(groupId),
  });
  protected readonly upcomingEvents = computed(() =>
    (this.activeEvents.hasValue() ? this.activeEvents.value() : [])
      .filter((event) => event.id !== this.eventId() && isIncludedInYourEvents(event, this.currentUser()))
      .slice(0, 3),
  );

  protected detailsOf(person: EventPerson): (string | null | undefined)[] {
    return [fullName(person), person.jobTitle, person.companyName, person.pronouns];
  }

  protected dayOf({ startDate }: EventDetails): string {
    return this.dateTimeService.getFormattedDate(startDate);
  }

  protected downloadRsvps(): void {
    this.eventsService.downloadEventsRsvpXlsx(this.event().id, this.groupId());
  }
}
