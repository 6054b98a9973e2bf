import { Component, computed, inject, input, signal } from '@angular/core';
import { takeUntilDestroyed, toObservable } from '@angular/core/rxjs-interop';
import { FormControl, ReactiveFormsModule, Validators } from '@angular/forms';
import { MatIcon } from '@angular/material/icon';
import { MatInput } from '@angular/material/input';
import {
  catchError,
  distinctUntilChanged,
  EMPTY,
  filter,
  merge,
  type Observable,
  of,
  startWith,
  switchMap,
  takeUntil,
  tap,
  throwIfEmpty,
  timeout,
} from 'rxjs';
import { TimeZoneNames } from '../../core/calendar/time-zone-names';
import { PATIENCE } from '../../core/gateway/patience';
import { holding } from '../../core/saving/hold';
import { HorizontalSettingsService } from '../../core/settings/horizontal-settings.service';
import { DateFieldComponent } from '../../shared/date-range/date-field.component';
import { providePlatformDates } from '../../shared/date-range/platform-dates';
import { TIME_PICKER } from '../../shared/date-range/time-picker';
import { FORM_FIELD } from '../../shared/form-field/form-field';
import { injectFormValue } from '../../shared/form-field/form-value';
import { FieldErrorPipe } from '../../shared/form-field/field-error.pipe';
import { LocationComponent } from '../../shared/location/location.component';
import type { LocationRecord } from '../../shared/location/location-record';
import { TranslatePipe } from '../../shared/pipes/translate.pipe';
import { SelectFilterComponent } from '../../shared/selects/select-filter.component';
import { type EventForm, startOf } from './event-form';
import { zoneAt } from './zone-at';

/** Where an event takes place, and from when to when by the clocks there. */
@Component({
  selector: 'event-schedule',
  imports: [
    DateFieldComponent,
    FieldErrorPipe,
    FORM_FIELD,
    LocationComponent,
    MatIcon,
    MatInput,
    ReactiveFormsModule,
    SelectFilterComponent,
    TIME_PICKER,
    TranslatePipe,
  ],
  providers: [providePlatformDates()],
  templateUrl: './event-schedule.component.html',
  styleUrl: './event-schedule.component.scss',
  host: { class: 'card stack' },
})
export class EventScheduleComponent {
  private readonly settingsService = inject(HorizontalSettingsService);

  readonly form = input.required<EventForm>();

  protected readonly today = new Date(new Date().setHours(0, 0, 0, 0));
  protected readonly value = injectFormValue(this.form);
  /** Of the place, or as chosen. The event holds its offset alone. */
  protected readonly zoneId = new FormControl<string | null>(null);
  protected readonly showTimeZones = signal(false);
  /** Worked out when the list is shown: each zone takes a moment. */
  protected readonly allTimeZones = computed(() => {
    const start = startOf(this.value());
    return TimeZoneNames.flatMap((value) => {
      const offset = zoneAt(value, start);
      return offset ? { value, description: `${value.replaceAll('_', ' ')} (${offset})` } : [];
    });
  });

  constructor() {
    const form$ = toObservable(this.form);
    form$
      .pipe(
        // Many zones have another offset in summer.
        switchMap(({ controls: { startDate, startTime } }) =>
          merge(this.zoneId.valueChanges, startDate.valueChanges, startTime.valueChanges),
        ),
        takeUntilDestroyed(),
      )
      .subscribe(() => this.takeOffset());
    form$
      .pipe(
        tap(() => this.zoneId.reset()),
        switchMap(({ controls }) =>
          controls.location.valueChanges.pipe(
            startWith(null),
            distinctUntilChanged(),
            switchMap((place) =>
              (place ? this.zoneOf(place) : this.firstZone()).pipe(
                catchError(() => (place ? of(null) : EMPTY)),
                // A zone that is chosen meanwhile stays.
                takeUntil(this.zoneId.valueChanges),
                holding(controls.timeZone),
              ),
            ),
          ),
        ),
        takeUntilDestroyed(),
      )
      .subscribe((zoneId) => {
        if (!zoneId) {
          this.form().controls.timeZone.setValue('');
        }
        this.zoneId.setValidators(zoneId ? null : Validators.required);
        this.zoneId.setValue(zoneId);
        // Where the zone of a place is not to be had, the member has to know it.
        this.showTimeZones.set(!zoneId);
      });
  }

  private takeOffset(): void {
    const { timeZone } = this.form().controls;
    const offset = this.zoneId.value && zoneAt(this.zoneId.value, startOf(this.form().getRawValue()));
    if (offset) {
      timeZone.setValue(offset);
    }
    if (this.zoneId.dirty) {
      timeZone.markAsDirty();
    }
  }

  /**
   * An event begins with the zone of its place, or of the platform. A stored one may have been given another zone: then
   * it keeps that.
   */
  private firstZone(): Observable<string> {
    const stored = this.form().getRawValue();
    const { location, startDate, timeZone } = stored;
    const place$: Observable<LocationRecord | undefined> =
      location.lat === undefined ? this.settingsService.getHorizontalLocation() : of(location);
    return place$.pipe(
      switchMap((place) => (place ? this.zoneOf(place) : EMPTY)),
      // The day may have been changed meanwhile.
      filter((zoneId) => !startDate || zoneAt(zoneId, startOf(stored)) === timeZone),
    );
  }

  /** Fails for a place that was typed without maps, as nobody knows where that is. */
  private zoneOf({ formattedAddress, lat, lng }: LocationRecord): Observable<string> {
    if (lat === undefined || lng === undefined) {
      return formattedAddress ? EMPTY.pipe(throwIfEmpty()) : EMPTY;
    }
    return this.settingsService
      .getGoogleTimeZoneId({ lat, lng })
      .pipe(filter(Boolean), throwIfEmpty(), timeout(PATIENCE));
  }
}
