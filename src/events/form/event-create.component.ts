import { Component, computed, effect, inject, signal, untracked, viewChild } from '@angular/core';
import { toObservable, toSignal } from '@angular/core/rxjs-interop';
import { ReactiveFormsModule } from '@angular/forms';
import { MatDialog } from '@angular/material/dialog';
import { MatIcon } from '@angular/material/icon';
import { MatInput } from '@angular/material/input';
import { ActivatedRoute, RouterLink } from '@angular/router';
import { finalize, firstValueFrom, map, type Observable, of, switchMap, tap } from 'rxjs';
import { ZnDateTimeService } from '../../core/dates/zn-date-time.service';
import { ZnEnvironment } from '../../core/environment/zn-environment';
import { failureIsTold } from '../../core/feedback/failure-is-told';
import { NoticesService } from '../../core/feedback/notices.service';
import { addressOfGroup, injectGroupOfPage } from '../../core/groups/group-data';
import { RightsService } from '../../core/permissions/rights.service';
import { orElse } from '../../core/helpers/or-else';
import { injectHasGoneOn } from '../../core/navigation/has-gone-on';
import { injectLeadOn } from '../../core/navigation/lead-on';
import { namePage } from '../../core/navigation/page-name';
import { holding } from '../../core/saving/hold';
import { SharedForm } from '../../core/saving/shared-form';
import { EventLogService } from '../../core/usage-events/event-log.service';
import { injectAsk } from '../../shared/dialogs/ready-made/ask';
import type { CroppedImage } from '../../shared/files/cropped-image';
import { FileUploadInputComponent } from '../../shared/files/file-upload-input.component';
import { ImageSelectAndCropComponent } from '../../shared/files/image-select-and-crop.component';
import { FORM_FIELD } from '../../shared/form-field/form-field';
import { injectFormValue } from '../../shared/form-field/form-value';
import { FieldErrorPipe } from '../../shared/form-field/field-error.pipe';
import { SaveBarComponent } from '../../shared/form-field/save-bar.component';
import { SendingDirective } from '../../shared/form-field/sending.directive';
import { PageHeadComponent } from '../../shared/page-layout/page-head.component';
import { TranslatePipe } from '../../shared/pipes/translate.pipe';
import { RichTextComponent } from '../../shared/rich-text/rich-text.component';
import { protectChanges } from '../../shared/unsaved-changes/protect-changes';
import type { EventDetails } from '../model/event-details';
import { EventInvitationType } from '../model/event-invitation-type';
import { getEventLogExtraFields } from '../model/event-log';
import { EventRsvpType } from '../model/event-rsvp-type';
import { EventSaveType } from '../model/event-save-type';
import { EventsService } from '../services/events.service';
import { invitationTypeOf } from './audience-form';
import { type CreateEventDto, toCreateEventDto, toFormData } from './create-event-dto';
import { EventAudienceComponent } from './event-audience.component';
import { buildEventForm, type EventFormValue, type EventPicture } from './event-form';
import { EventSaveTypeDialogComponent } from './event-save-type-dialog.component';
import { EventScheduleComponent } from './event-schedule.component';
import type { GenericImage } from './event-generic-images-gallery.component';

const rsvpNames: Record<EventRsvpType, string> = {
  [EventRsvpType.Internal]: 'internal',
  [EventRsvpType.External]: 'external',
  [EventRsvpType.EmbeddedInDescription]: 'embedded',
};
const invitationNames: Record<EventInvitationType, string> = {
  [EventInvitationType.NoInvitation]: 'no_invitation',
  [EventInvitationType.All]: 'all',
  [EventInvitationType.ByCriteria]: 'by_criteria',
};
const saveTypeNames: Record<EventSaveType, string> = {
  [EventSaveType.All]: 'All',
  [EventSaveType.NewAudience]: 'New audience',
  [EventSaveType.None]: 'None',
};

/** Posts an event, or changes one; on the portal or in a group. */
@Component({
  selector: 'event-create',
  imports: [
    EventAudienceComponent,
    EventScheduleComponent,
    FieldErrorPipe,
    FileUploadInputComponent,
    FORM_FIELD,
    ImageSelectAndCropComponent,
    MatIcon,
    MatInput,
    PageHeadComponent,
    ReactiveFormsModule,
    RichTextComponent,
    RouterLink,
    SaveBarComponent,
    SendingDirective,
    TranslatePipe,
  ],
  templateUrl: './event-create.component.html',
  styleUrl: './event-create.component.scss',
  host: { class: 'stack narrow' },
})
export class EventCreateComponent {
  private readonly eventsService = inject(EventsService);
  private readonly rights = inject(RightsService);
  private readonly dateTimeService = inject(ZnDateTimeService);
  private readonly notices = inject(NoticesService);
  private readonly eventLogService = inject(EventLogService);
  private readonly environment = inject(ZnEnvironment);
  private readonly dialog = inject(MatDialog);
  private readonly hasGoneOn = injectHasGoneOn();
  private readonly leadOn = injectLeadOn();
  private readonly ask = injectAsk();
  private readonly routeData = toSignal(inject(ActivatedRoute).data, { requireSync: true });
  private readonly group = injectGroupOfPage();
  private readonly pdfUpload = viewChild.required(FileUploadInputComponent);

  protected readonly registrationOptions = [
    { type: EventRsvpType.Internal, titleKey: 'internalRSVP' },
    { type: EventRsvpType.External, titleKey: 'externalViaEventUrl' },
    { type: EventRsvpType.EmbeddedInDescription, titleKey: 'embeddedInDescription' },
  ];

  protected readonly groupId = computed(() => this.group()?.groupId);
  protected readonly boardAddress = computed(() => {
    const group = this.group();
    return `${group ? addressOfGroup(group) : ''}/events`;
  });
  /** The stored event, when one is changed. */
  protected readonly event = computed(() => this.routeData()['event'] as EventDetails | undefined);
  /** Another event, or another group, brings another form. */
  protected readonly form = computed(() => {
    this.groupId();
    return buildEventForm(this.event());
  });
  private readonly shared = new SharedForm(
    this.form,
    () => this.eventsService.getEvent(this.event()!.id, this.groupId()).pipe(map((event) => (event.id ? event : null))),
    buildEventForm,
    [
      ['location', 'startDate', 'startTime', 'endDate', 'endTime', 'timeZone'],
      ['selectedPDF', 'fileUrl', 'fileName'],
      ['rsvpType', 'externalUrl'],
      ['isLimitRequired', 'limit'],
    ],
  );
  protected readonly value = injectFormValue(this.form);
  protected readonly pictureAddress = computed(() => addressOf(this.value().selectedImage));
  protected readonly registeredUsersCount = computed(() => this.event()?.rsvpUsersCountDto?.registeredUsersCount ?? 0);
  protected readonly isAllowedToSendEmailInvitation = computed(() =>
    this.groupId() ? this.rights.may('cansendeventinvitations', this.groupId()) : this.mayMailFromPortal(),
  );
  protected readonly showCropperDialog = signal(false);
  protected readonly isSaving = signal(false);

  private readonly mayMailFromPortal = toSignal(
    toObservable(this.groupId).pipe(
      switchMap((groupId) =>
        groupId ? of(false) : this.eventsService.isAllowedToSendEmailInvitation().pipe(holding(this.form())),
      ),
      orElse(false),
    ),
    { initialValue: false },
  );
  private saveType?: EventSaveType;

  constructor() {
    namePage(() => this.event()?.name);
    protectChanges(() => this.form().dirty);
    effect(() => {
      this.form();
      untracked(() => this.showStoredPdf());
    });
  }

  protected takePicture(image: CroppedImage | null): void {
    if (image && 'dataUrl' in image) {
      this.choosePicture(image);
    }
  }

  protected async openGenericImages(): Promise<void> {
    const { EventGenericImagesGalleryComponent } = await import('./event-generic-images-gallery.component');
    const dialogRef = this.dialog.open<unknown, never, GenericImage>(EventGenericImagesGalleryComponent, {
      width: '640px',
    });
    const image = await firstValueFrom(dialogRef.afterClosed());
    if (image) {
      this.choosePicture(image.source);
    }
  }

  /** The stored document stays until another one has been accepted. */
  protected takePdf(file: File | null): void {
    const { selectedPDF } = this.form().controls;
    if (file || selectedPDF.value) {
      selectedPDF.setValue(file);
      selectedPDF.markAsDirty();
    }
    this.showStoredPdf();
  }

  protected removeStoredPdf(): void {
    this.form().patchValue({ fileName: null, fileUrl: null });
    this.form().markAsDirty();
  }

  protected keepDigits(box: HTMLInputElement): void {
    this.form().controls.limit.setValue(box.value.replace(/\D/g, ''));
  }

  protected async openPostEventDialog(): Promise<void> {
    const { audience } = this.form().controls;
    const isMailed =
      invitationTypeOf(audience.getRawValue()) !== EventInvitationType.NoInvitation &&
      this.isAllowedToSendEmailInvitation() &&
      audience.controls.isSendEmailInvitation.value;
    if (!this.event()) {
      const isConfirmed = await this.ask({
        dialogContentKey: isMailed ? 'confirmEventWithEmailNotification' : 'confirmEvent',
        approveButtonTextKey: 'postEvent',
      });
      if (isConfirmed) {
        this.postEvent();
      }
    } else if (isMailed) {
      const dialogRef = this.dialog.open<unknown, EventSaveType | undefined, EventSaveType>(
        EventSaveTypeDialogComponent,
        { data: this.saveType, width: '400px' },
      );
      const saveType = await firstValueFrom(dialogRef.afterClosed());
      if (saveType) {
        this.saveType = saveType;
        this.postEvent(saveType);
      }
    } else {
      this.postEvent();
    }
  }

  private postEvent(saveType?: EventSaveType): void {
    const request$ = this.event()
      ? this.shared.save((value, stored) => this.send(value, stored, saveType))
      : this.send(this.form().getRawValue());
    this.isSaving.set(true);
    request$.pipe(finalize(() => this.isSaving.set(false))).subscribe({
      next: () => {
        this.form().markAsPristine();
        this.notices.tell('eventSaved');
        if (!this.hasGoneOn()) {
          void this.leadOn(this.boardAddress());
        }
      },
      error: failureIsTold,
    });
  }

  private send(value: EventFormValue, event?: EventDetails, saveType?: EventSaveType): Observable<number> {
    const { horizontalTimeFormat } = this.dateTimeService;
    const dto = toCreateEventDto(
      value,
      {
        event,
        groupId: this.groupId(),
        formatTime: (time) => this.dateTimeService.getLocaleDateTimeByFormat(time, horizontalTimeFormat),
        cdnUrl: this.environment.cdnUrl,
      },
      saveType,
    );
    return this.eventsService
      .postEvent(toFormData(dto, value.selectedPDF), !event, this.groupId())
      .pipe(tap((id) => this.logSaving(dto, id)));
  }

  private logSaving({ event, saveType }: CreateEventDto, id: number): void {
    if (!event.id) {
      this.eventLogService.log('userend', 'event_create', {
        ...getEventLogExtraFields(id, this.groupId()),
        type: rsvpNames[event.rsvpType],
        keywords: invitationNames[event.invitationType],
      });
      return;
    }
    if (saveType) {
      this.eventLogService.log('userend', 'event_send_to', {
        ...getEventLogExtraFields(event.id, this.groupId()),
        type: saveTypeNames[saveType],
      });
    }
    this.eventLogService.log('userend', 'event_update', getEventLogExtraFields(event.id));
  }

  private choosePicture(picture: EventPicture): void {
    const { selectedImage } = this.form().controls;
    selectedImage.setValue(picture);
    selectedImage.markAsDirty();
  }

  private showStoredPdf(): void {
    const { selectedPDF, fileName, fileUrl } = this.form().getRawValue();
    this.pdfUpload().fileUploaded.set(fileUrl && !selectedPDF ? `${fileName}.pdf` : '');
  }
}

const addressOf = (picture: EventPicture | null): string | null =>
  typeof picture === 'string' ? picture : (picture?.dataUrl ?? null);
