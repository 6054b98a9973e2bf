import { inject, Service } from '@angular/core';
import { googleGlobals, type GoogleCalendarAnswer, type GoogleCalendarEvent } from './google-globals';
import { ZnGoogleApiLoaderService } from './zn-google-api-loader.service';
import { ZnGoogleAuthService } from './zn-google-auth.service';

const CALENDAR_API = 'https://www.googleapis.com/discovery/v1/apis/calendar/v3/rest';

/** Writes events into the member's Google Calendar. */
@Service()
export class ZnGoogleCalendar {
  private readonly apiLoader = inject(ZnGoogleApiLoaderService);
  private readonly authService = inject(ZnGoogleAuthService);
  private loading?: Promise<void>;
  private calendarApi?: Promise<void>;

  /** After a failure the next call tries again. */
  load(): Promise<void> {
    return (this.loading ??= this.loadAll().catch((error: unknown) => {
      this.loading = undefined;
      throw error;
    }));
  }

  /** Needs a token of `ZnGoogleAuthService`. */
  async insertEvent(event: GoogleCalendarEvent | null | undefined): Promise<GoogleCalendarAnswer | null> {
    if (!event) {
      return null;
    }
    await this.calendarApi;
    return googleGlobals.gapi!.client.calendar.events.insert({
      calendarId: 'primary',
      resource: event,
      sendUpdates: 'all',
      sendNotifications: true,
      conferenceDataVersion: event.conferenceData ? 1 : 0,
    });
  }

  private async loadAll(): Promise<void> {
    await this.apiLoader.load();
    const gapi = googleGlobals.gapi!;
    await new Promise<void>((callback, onerror) => gapi.load('client', { callback, onerror }));
    await gapi.client.init({});
    // The description of the calendar may take its time; only inserting an event waits for it.
    this.calendarApi = gapi.client.load(CALENDAR_API);
    this.calendarApi.catch(() => undefined);
    await this.apiLoader.getLoadGisScriptPromise();
    this.authService.initToken();
  }
}
