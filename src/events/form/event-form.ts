import { type AbstractControl, FormControl, FormGroup, type ValidatorFn, Validators } from '@angular/forms';
import { merge } from 'rxjs';
import { dayjs } from '../../core/dates/dayjs';
import { UrlValidators } from '../../core/validators/url-validators';
import { ZnValidators } from '../../core/validators/zn-validators';
import { timeOfDay } from '../../shared/date-range/time-picker';
import type { CroppedImageData } from '../../shared/files/cropped-image';
import type { LocationRecord } from '../../shared/location/location-record';
import { defaultEndTime, defaultStartTime, type EventDetails } from '../model/event-details';
import { EventRsvpType } from '../model/event-rsvp-type';
import { buildAudienceForm } from './audience-form';

export type EventForm = ReturnType<typeof buildEventForm>;

/** A new picture, or the address of one that the platform has. */
export type EventPicture = CroppedImageData | string;

const text = (value: string | null | undefined, ...validators: ValidatorFn[]) =>
  new FormControl(value ?? '', { nonNullable: true, validators });

/** The form of a new event, or of one that is changed. Days and times are those of the clocks at its place. */
export function buildEventForm(event?: EventDetails) {
  const rsvpType = new FormControl(event?.rsvpType ?? EventRsvpType.Internal, { nonNullable: true });
  const externalUrl = text(event?.externalUrl, UrlValidators.urlValidator, Validators.maxLength(500), (control) =>
    rsvpType.value === EventRsvpType.External ? Validators.required(control) : null,
  );
  recheck(externalUrl, rsvpType);

  // The back end keeps a limit of 0 for none.
  const limited = event?.eventSettings.limit || null;
  const guests = event?.rsvpUsersCountDto?.registeredUsersCount ?? 0;
  const isLimitRequired = new FormControl(limited !== null, { nonNullable: true });
  const limit = text(limited === null ? '' : String(limited), (control) =>
    isLimitRequired.value ? (Validators.required(control) ?? Validators.min(Math.max(1, guests))(control)) : null,
  );
  recheck(limit, isLimitRequired);

  const startDate = new FormControl(dayOf(event?.startDate), Validators.required);
  const startTime = new FormControl(event?.isStartTimeExist ? timeOf(event.startDate) : null);
  const endDate = new FormControl(dayOf(event?.endDate), [
    Validators.required,
    ({ value }: AbstractControl<Date | null>) =>
      startDate.value && value && value < startDate.value ? { znDateRangeEndDateOlder: true } : null,
  ]);
  const endTime = new FormControl(
    event?.isEndTimeExist ? timeOf(event.endDate) : null,
    ({ value }: AbstractControl<Date | null>) => {
      const isOneDay = startDate.value?.getTime() === endDate.value?.getTime();
      return value && (!startTime.value || (isOneDay && value <= startTime.value)) ? { startTimeOlder: true } : null;
    },
  );
  recheck(endDate, startDate);
  recheck(endTime, startDate, startTime, endDate);

  return new FormGroup({
    selectedImage: new FormControl<EventPicture | null>(storedPicture(event) || null, Validators.required),
    name: text(event?.name, Validators.required, ZnValidators.znSpaces, Validators.maxLength(100)),
    description: text(event?.description),
    location: new FormControl<LocationRecord>(event?.location ?? {}, { nonNullable: true }),
    startDate,
    startTime,
    endDate,
    endTime,
    /** Its offset. */
    timeZone: text(event?.timeZone || 'UTC', Validators.required),
    rsvpType,
    externalUrl,
    externalId: text(event?.externalId, Validators.maxLength(255)),
    isLimitRequired,
    limit,
    selectedPDF: new FormControl<File | null>(null),
    /** The stored document. */
    fileUrl: new FormControl<string | null>(event?.fileUrl ?? ''),
    fileName: new FormControl<string | null>(event?.fileName ?? ''),
    audience: buildAudienceForm(event),
  });
}

export const storedPicture = (event?: EventDetails): string => event?.originalPhotoUrl || event?.photoUrl || '';

/** "2021-05-03T18:30:00" */
export function startOf({ startDate, startTime }: EventFormValue): string {
  return wallClock(startDate, startTime, defaultStartTime);
}

export function endOf({ endDate, endTime }: EventFormValue): string {
  return wallClock(endDate, endTime, defaultEndTime);
}

export type EventFormValue = ReturnType<EventForm['getRawValue']>;

function wallClock(day: Date | null, time: Date | null, defaultTime: string): string {
  // One that is being typed is invalid for a while.
  const clock = dayjs(time);
  return `${dayjs(day ?? undefined).format('YYYY-MM-DD')}T${clock.isValid() ? clock.format('HH:mm') : defaultTime}:00`;
}

/** Pickers hold a day as midnight here, wherever the event is. */
const dayOf = (date: string | undefined): Date | null => (date ? new Date(`${date.slice(0, 10)}T00:00`) : null);

const timeOf = (date: string): Date => timeOfDay(date.slice(11, 16));

/** For a control whose rules read others: checks it again when they change. */
function recheck(control: FormControl, ...others: FormControl[]): void {
  merge(...others.map(({ valueChanges }) => valueChanges)).subscribe(() => {
    control.updateValueAndValidity({ emitEvent: false });
    if (control.invalid && control.value) {
      control.markAsTouched();
    }
  });
}
