import { Component, computed, inject, input } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { catchError, EMPTY } from 'rxjs';
import { CalendarEntityType } from '../../core/calendar/calendar-entity-type';
import { CalendarSettingsService } from '../../core/calendar/calendar-settings.service';
import { CalendarType } from '../../core/calendar/calendar-type';
import { IcsService } from '../../core/calendar/ics.service';
import { failureIsTold } from '../../core/feedback/failure-is-told';
import { saveFile } from '../../core/files/file-saver';
import { EventLogService } from '../../core/usage-events/event-log.service';
import { TranslatePipe } from '../../shared/pipes/translate.pipe';
import { getAsGoogleCalendarEventUrl } from '../model/event-calendar-link';
import type { EventItem } from '../model/event-item';
import { getEventLogExtraFields } from '../model/event-log';

/** Puts an event into the member's calendar: through a link or with a file, as the platform has it. */
@Component({
  selector: 'add-to-calendar',
  imports: [TranslatePipe],
  template: `
    @if (address(); as address) {
      @if (calendarType() === Calendar.Google) {
        <a class="btn quiet" rel="noopener" target="_blank" [attr.id]="linkId()" [href]="address" (click)="log()">
          {{ 'AddToCalendar' | translate }}
        </a>
      } @else {
        <button type="button" class="btn quiet" [attr.id]="linkId()" (click)="download()">
          {{ 'AddToCalendar' | translate }}
        </button>
      }
    }
  `,
  styles: `
    :host(.wide) .btn {
      inline-size: 100%;
    }
  `,
})
export class AddToCalendarComponent {
  private readonly icsService = inject(IcsService);
  private readonly eventLogService = inject(EventLogService);

  readonly event = input.required<EventItem>();
  readonly groupId = input<number>();
  readonly linkId = input<string>();

  protected readonly Calendar = CalendarType;
  protected readonly address = computed(() => getAsGoogleCalendarEventUrl(this.event()));
  protected readonly calendarType = toSignal(
    inject(CalendarSettingsService)
      .getCalendarSetting()
      .pipe(catchError(() => EMPTY)),
    { initialValue: CalendarType.Google },
  );

  protected download(): void {
    this.log();
    this.icsService.downloadIcsInvitation(this.event().id, CalendarEntityType.Event).subscribe({
      next: (file) => saveFile(file, 'Invitation.ics'),
      error: failureIsTold,
    });
  }

  protected log(): void {
    const fields = getEventLogExtraFields(this.event().id, this.groupId());
    this.eventLogService.log('userend', 'event_calendar_add', fields);
  }
}
