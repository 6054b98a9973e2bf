import { Component, computed, inject, input, signal } from '@angular/core';
import { MatIcon } from '@angular/material/icon';
import { RouterLink } from '@angular/router';
import { finalize } from 'rxjs';
import { ZnDateTimeService } from '../../core/dates/zn-date-time.service';
import { failureIsTold } from '../../core/feedback/failure-is-told';
import { UrlHelper } from '../../core/helpers/url-helper';
import type { EventItem } from '../../events/model/event-item';
import { EventRsvpType } from '../../events/model/event-rsvp-type';
import { getTimeZoneDisplay } from '../../events/model/event-zone';
import type { RsvpSelectionType } from '../../events/model/rsvp-selection-type';
import { AddToCalendarComponent } from '../../events/rsvp/add-to-calendar.component';
import { RsvpRegistrationSelectComponent } from '../../events/rsvp/rsvp-registration-select.component';
import { EventRegistrationService } from '../../events/services/event-registration.service';
import { IfPageDirective } from '../../shared/directives/if-page.directive';
import { LogIdDirective } from '../../shared/directives/log-id.directive';
import { SafeHtmlPipe } from '../../shared/pipes/safe-html.pipe';
import { TranslatePipe } from '../../shared/pipes/translate.pipe';
import { PostedGroupsComponent } from '../post/chrome/posted-groups.component';

/** Midnight and the markers that stand for a time nobody gave. */
const NO_TIME = /T(00:00:00|00:01|23:59)/;

/** An event among the posts, with all that it takes to come. */
@Component({
  selector: 'event',
  imports: [
    IfPageDirective,
    AddToCalendarComponent,
    LogIdDirective,
    MatIcon,
    PostedGroupsComponent,
    RouterLink,
    RsvpRegistrationSelectComponent,
    SafeHtmlPipe,
    TranslatePipe,
  ],
  templateUrl: './event.component.html',
  styleUrl: './event.component.scss',
})
export class EventComponent {
  private readonly registrationService = inject(EventRegistrationService);
  private readonly dateTimeService = inject(ZnDateTimeService);
  private isSaving = false;

  readonly eventWidget = input.required<EventItem>();

  protected readonly Rsvp = EventRsvpType;
  protected readonly isPictureLoaded = signal(false);

  protected readonly day = computed(() =>
    this.dateTimeService.getLocaleDateTimeByFormat(this.eventWidget().startDate, 'D'),
  );
  protected readonly month = computed(() =>
    this.dateTimeService.getLocaleDateTimeByFormat(this.eventWidget().startDate, 'MMM'),
  );
  protected readonly dates = computed(() => {
    const { startDate, endDate } = this.eventWidget();
    return this.dateTimeService.getStartToEndDateDurationForEvent(startDate, endDate);
  });
  protected readonly times = computed(() => {
    const { startDate, endDate, timeZone } = this.eventWidget();
    const end = NO_TIME.test(endDate) ? '' : endDate;
    return this.dates() && !NO_TIME.test(startDate)
      ? `${this.dateTimeService.getStartToEndTimeDurationForEvent(startDate, end)} ${getTimeZoneDisplay(timeZone)}`
      : '';
  });
  protected readonly externalAddress = computed(() => UrlHelper.getFormattedUrl(this.eventWidget().externalUrl, true));

  protected changeRegistration(selection: RsvpSelectionType): void {
    if (this.isSaving) {
      return;
    }
    this.isSaving = true;
    this.registrationService
      .change(this.eventWidget(), selection, 'event_widget_register')
      .pipe(finalize(() => (this.isSaving = false)))
      .subscribe({ error: failureIsTold });
  }
}
