/*
 * The address, the date format and the clock format are all saved through
 * HorizontalSettingsService. The two formats go out as soon as they are chosen, each as an update
 * of one field. An address takes more steps: it needs coordinates, then its time zone is looked
 * up, and both are saved together. If the place has no coordinates or the save fails, the field
 * returns to the stored address. The local time follows the stored location, not the text being
 * typed.
 */
import { Component, computed, inject } from '@angular/core';
import { rxResource } from '@angular/core/rxjs-interop';
import { MatInput } from '@angular/material/input';
import { firstValueFrom, timeout } from 'rxjs';
import { DateHelper } from '../../../core/dates/date-helper';
import { NoticesService } from '../../../core/feedback/notices.service';
import { PATIENCE } from '../../../core/gateway/patience';
import { ZnGoogleService } from '../../../core/google/zn-google.service';
import { orElse } from '../../../core/helpers/or-else';
import { askBeforeClosing } from '../../../core/saving/ask-before-closing';
import { HorizontalSettingsService } from '../../../core/settings/horizontal-settings.service';
import { EventLogService } from '../../../core/usage-events/event-log.service';
import { FORM_FIELD } from '../../../shared/form-field/form-field';
import { typedText } from '../../../shared/form-field/typed-text';
import { PlaceFieldComponent, type ChosenPlace } from '../../../shared/location/place-field.component';
import { TranslatePipe } from '../../../shared/pipes/translate.pipe';

/** Where the community is at home, with its time zone, and how dates and times are written. */
@Component({
  selector: 'time-and-date',
  imports: [FORM_FIELD, MatInput, PlaceFieldComponent, TranslatePipe],
  templateUrl: './time-and-date.component.html',
  styles: `
    fieldset {
      min-inline-size: 0;
    }
  `,
  host: { class: 'card stack' },
})
export class TimeAndDateComponent {
  private readonly horizontalSettingsService = inject(HorizontalSettingsService);
  private readonly znGoogleService = inject(ZnGoogleService);
  private readonly eventLogService = inject(EventLogService);
  private readonly notices = inject(NoticesService);

  /**
   * In Angular's date patterns a small mm means minutes, so the value writes the month as MM. The
   * label is only for reading and can use small letters.
   */
  protected readonly dateFormats = [
    { value: 'dd/MM/yyyy', label: 'dd/mm/yyyy' },
    { value: 'MM/dd/yyyy', label: 'mm/dd/yyyy' },
  ];
  protected readonly settings = this.horizontalSettingsService.horizontalSettings;
  /**
   * An empty text stands for missing settings or a missing location, so there is a string to
   * compare and to put back.
   */
  private readonly storedAddress = computed(() => this.settings()?.location?.formattedAddress ?? '');
  protected readonly address = typedText(this.storedAddress);
  protected readonly chosen = this.horizontalSettingsService.chosenSettings;

  private readonly timeZone = rxResource({
    // Undefined params keep the resource idle: without a stored address no time zone is asked for.
    // A newly saved location starts a new lookup.
    params: () => (this.settings()?.location?.formattedAddress ? this.settings()?.location : undefined),
    stream: ({ params: { lat, lng } }) => this.znGoogleService.getTimeZone(lat, lng),
  });
  protected readonly localTime = computed(() => {
    // While the lookup runs or after it has failed, hasValue() is false and the local time is an
    // empty text.
    const zoneId = this.timeZone.hasValue() && this.timeZone.value().timeZoneId;
    return zoneId ? DateHelper.displayableTimeZoneFromId(zoneId) : '';
  });

  constructor() {
    // Text that was typed without choosing a place differs from the stored address and so counts
    // as unsaved.
    askBeforeClosing(() => this.address() !== this.storedAddress());
  }

  /** A place whose time zone nobody knows is saved without one. */
  protected async chooseAddress({ lat, lng, ...place }: ChosenPlace): Promise<void> {
    // Compared with undefined because 0 is a real coordinate: a place on the equator has lat 0,
    // and a check for falsy values would turn it down.
    if (lat === undefined || lng === undefined) {
      this.notices.tell('placesCannotBeFound');
      this.showStoredAddress();
      return;
    }
    // The order matters: timeout makes an error of an answer that takes too long, and orElse then
    // turns that error, like any other from the lookup, into null. The save below goes on either
    // way.
    const timeZone = await firstValueFrom(
      this.znGoogleService.getTimeZone(lat, lng).pipe(timeout(PATIENCE), orElse(null)),
    );
    // The id of the stored location is passed on, so the update names the same record. Without a
    // time zone the spread adds nothing, and the key timeZoneId is absent from the update rather
    // than present as undefined.
    const isSaved = await this.horizontalSettingsService.updateHorizontalSettings({
      location: { id: this.settings()?.location?.id, ...place, lat, lng },
      ...(timeZone?.timeZoneId && { timeZoneId: timeZone.timeZoneId }),
    });
    if (!isSaved) {
      this.showStoredAddress();
    }
  }

  protected updateDateFormat(dateFormat: string): void {
    this.eventLogService.log('adminend', 'date_format_edit', { status: dateFormat });
    // Only this field is passed. The result is not awaited, since there is no typed text to put
    // back here.
    void this.horizontalSettingsService.updateHorizontalSettings({ dateFormat });
  }

  protected updateTimeFormat(isMeridiemTimeFormat: boolean): void {
    this.eventLogService.log('adminend', 'time_format_edit', { status: isMeridiemTimeFormat ? 'am/pm' : '24 hours' });
    void this.horizontalSettingsService.updateHorizontalSettings({ isMeridiemTimeFormat });
  }

  private showStoredAddress(): void {
    this.address.set(this.storedAddress());
  }
}
