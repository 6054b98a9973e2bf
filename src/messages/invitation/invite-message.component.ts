import { Component, computed, effect, inject, signal } from '@angular/core';
import { rxResource, takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { FormControl, FormGroup, ReactiveFormsModule, Validators } from '@angular/forms';
import { MatDialog } from '@angular/material/dialog';
import { MatIcon } from '@angular/material/icon';
import { MatInput } from '@angular/material/input';
import { MatTooltip } from '@angular/material/tooltip';
import { ActivatedRoute, Router } from '@angular/router';
import {
  catchError,
  defer,
  filter,
  firstValueFrom,
  forkJoin,
  map,
  type Observable,
  of,
  takeUntil,
  timeout,
} from 'rxjs';
import { injectCallCheck } from '../../calls/call-availability';
import { CalendarSettingsService } from '../../core/calendar/calendar-settings.service';
import { CalendarType } from '../../core/calendar/calendar-type';
import { IcsService } from '../../core/calendar/ics.service';
import { TimeZoneNames } from '../../core/calendar/time-zone-names';
import { DateHelper } from '../../core/dates/date-helper';
import { dayjs } from '../../core/dates/dayjs';
import { failureIsTold } from '../../core/feedback/failure-is-told';
import { NoticesService } from '../../core/feedback/notices.service';
import { saveFile } from '../../core/files/file-saver';
import { PATIENCE } from '../../core/gateway/patience';
import { ZnApiService } from '../../core/gateway/zn-api.service';
import { ZnGoogleCalendar } from '../../core/google/zn-google-calendar';
import { ObjectHelper } from '../../core/helpers/object-helper';
import { orElse } from '../../core/helpers/or-else';
import type { BaseUser } from '../../core/member/base-user';
import { fullName } from '../../core/member/full-name';
import { MemberScope } from '../../core/member/member-scope';
import { UsersService } from '../../core/member/users.service';
import { injectHasGoneOn } from '../../core/navigation/has-gone-on';
import { injectLeadOn } from '../../core/navigation/lead-on';
import { RoutingStateService } from '../../core/navigation/routing-state.service';
import { EventLogService } from '../../core/usage-events/event-log.service';
import { ZnValidators } from '../../core/validators/zn-validators';
import { PrivacySettingType } from '../../profile/model/privacy-setting-type';
import { PrivacySettingsService } from '../../profile/privacy-settings.service';
import { DateFieldComponent } from '../../shared/date-range/date-field.component';
import { providePlatformDates } from '../../shared/date-range/platform-dates';
import { TIME_PICKER } from '../../shared/date-range/time-picker';
import { FieldErrorPipe } from '../../shared/form-field/field-error.pipe';
import { FORM_FIELD } from '../../shared/form-field/form-field';
import { SaveBarComponent } from '../../shared/form-field/save-bar.component';
import { SendingDirective } from '../../shared/form-field/sending.directive';
import { LocationComponent } from '../../shared/location/location.component';
import type { LocationRecord } from '../../shared/location/location-record';
import { PageHeadComponent } from '../../shared/page-layout/page-head.component';
import { AvatarComponent } from '../../shared/people/avatar.component';
import { TranslatePipe } from '../../shared/pipes/translate.pipe';
import { RichTextComponent } from '../../shared/rich-text/rich-text.component';
import { SelectFilterComponent } from '../../shared/selects/select-filter.component';
import { protectChanges } from '../../shared/unsaved-changes/protect-changes';
import { LoadFailureComponent } from '../../shared/widgets/load-failure.component';
import { injectAskBeforeSigningOut } from '../ask-before-signing-out';
import { type SendingFailure, Unsent } from '../unsent';
import { GoogleDialogComponent } from './google-dialog.component';
import { meetingTime, nextHours } from './meeting-time';
import { MeetingType } from './meeting-type';

const text = (maxLength: number, ...validators: (typeof Validators.required)[]) =>
  new FormControl('', { nonNullable: true, validators: [Validators.maxLength(maxLength), ...validators] });

/** Invites a member to a meeting: into both calendars, or with a calendar file. */
@Component({
  selector: 'invite-message',
  imports: [
    AvatarComponent,
    DateFieldComponent,
    FieldErrorPipe,
    FORM_FIELD,
    LoadFailureComponent,
    LocationComponent,
    MatIcon,
    MatInput,
    MatTooltip,
    PageHeadComponent,
    ReactiveFormsModule,
    RichTextComponent,
    SaveBarComponent,
    SelectFilterComponent,
    SendingDirective,
    TIME_PICKER,
    TranslatePipe,
  ],
  templateUrl: './invite-message.component.html',
  styleUrl: './invite-message.component.scss',
  providers: [providePlatformDates()],
  host: { class: 'stack narrow' },
})
export class InviteMessageComponent {
  private readonly router = inject(Router);
  private readonly dialog = inject(MatDialog);
  private readonly usersService = inject(UsersService);
  private readonly privacySettingsService = inject(PrivacySettingsService);
  private readonly icsService = inject(IcsService);
  private readonly googleCalendar = inject(ZnGoogleCalendar);
  private readonly znApiService = inject(ZnApiService);
  private readonly routingStateService = inject(RoutingStateService);
  private readonly notices = inject(NoticesService);
  private readonly eventLogService = inject(EventLogService);
  private readonly hasGoneOn = injectHasGoneOn();
  private readonly leadOn = injectLeadOn();
  private readonly memberLeft$ = inject(MemberScope).ended$;
  private readonly askBeforeSigningOut = injectAskBeforeSigningOut();
  private readonly unsent = inject(Unsent);

  private readonly userId = Number.parseInt(inject(ActivatedRoute).snapshot.paramMap.get('id')!, 10);
  private readonly checkCall = injectCallCheck();
  private readonly calendarSettings = inject(CalendarSettingsService);
  private readonly allowed = rxResource({
    stream: () => this.privacySettingsService.loadConnectionTypesAvailability(this.userId),
  });

  protected readonly Type = MeetingType;
  /** Nobody can be invited before it is clear whom the invitation goes to, how, and to what. */
  protected readonly needed = rxResource({
    stream: () =>
      forkJoin({
        invitee: this.usersService.getUserData<BaseUser & { email: string }>(this.userId),
        calendarType: this.calendarSettings.getCalendarSetting(),
        // Other kinds of meeting do not depend on it: it gives up just before all has failed.
        canCall: this.checkCall(this.userId).pipe(timeout(PATIENCE - 1000), orElse(false)),
      }).pipe(timeout(PATIENCE)),
  });
  private readonly answers = computed(() => (this.needed.hasValue() ? this.needed.value() : undefined));
  protected readonly invitee = computed(() => this.answers()?.invitee);
  protected readonly inviteeName = computed(() => fullName(this.invitee()));
  protected readonly websiteName = this.znApiService.websiteName;
  protected readonly isGoogleCalendar = computed(() => this.answers()?.calendarType === CalendarType.Google);
  private readonly canCall = computed(() => Boolean(this.answers()?.canCall));
  protected readonly today = dayjs().startOf('day').toDate();
  /** Each offset takes a moment to work out: once is enough. */
  protected readonly timeZones = [...new Set([dayjs.tz.guess(), ...TimeZoneNames])].map((id) => ({
    id,
    title: DateHelper.displayableTimeZoneFromId(id),
  }));
  protected readonly isSending = signal(false);
  protected readonly hasFailed = signal(false);

  protected readonly form = this.buildForm();
  /** Nothing until the member picks one. */
  private readonly picked = signal<MeetingType | null>(null);
  protected readonly meetingType = computed(
    () => this.picked() ?? (this.canCall() ? MeetingType.VideoChat : MeetingType.GoogleHangouts),
  );
  protected readonly types = computed(() => {
    const kinds: [MeetingType, boolean, icon: string, textKey: string][] = [
      [MeetingType.VideoChat, this.canCall(), 'videocam', 'videoChat'],
      [
        MeetingType.GoogleHangouts,
        this.isGoogleCalendar() && this.admits(PrivacySettingType.GoogleHangsout),
        'duo',
        'googleHangouts',
      ],
      [MeetingType.Skype, this.admits(PrivacySettingType.Skype), 'video_call', 'skype'],
      [MeetingType.Phone, this.admits(PrivacySettingType.Phone), 'local_phone', 'phone'],
      [MeetingType.InPerson, true, 'free_breakfast', 'inPerson'],
    ];
    return kinds.filter(([, isOffered]) => isOffered).map(([type, , icon, textKey]) => ({ type, icon, textKey }));
  });

  constructor() {
    this.takeUnsent();
    protectChanges(() => this.form.dirty && !this.isSending());
    // An end before the start is told at once, whichever of them was changed.
    const { endDate } = this.form.controls;
    this.form.valueChanges
      .pipe(
        filter(() => endDate.hasError(ZnValidators.ZN_DATE_RANGE_END_DATE_OLDER_ERROR)),
        takeUntilDestroyed(),
      )
      .subscribe(() => endDate.markAsTouched());
    // Only the chosen kind of meeting needs its details.
    effect(() => {
      const { skype, phone, inPerson } = this.form.controls;
      const details = { [MeetingType.Skype]: skype, [MeetingType.Phone]: phone, [MeetingType.InPerson]: inPerson };
      const chosen = details[this.meetingType() as keyof typeof details];
      for (const control of Object.values(details)) {
        if (control === chosen) {
          control.enable();
        } else {
          control.disable();
        }
      }
    });
    effect(() => {
      if (this.isGoogleCalendar()) {
        this.googleCalendar.load().catch(failureIsTold);
      }
    });
  }

  protected pick(type: MeetingType): void {
    this.picked.set(type);
    this.form.markAsDirty();
  }

  protected goBack(): void {
    if (!this.routingStateService.tryGoBack()) {
      void this.router.navigate(['/user', this.userId]);
    }
  }

  protected async sendInvitation(): Promise<void> {
    this.hasFailed.set(false);
    this.isSending.set(true);
    const name = this.inviteeName();
    let failure: SendingFailure | undefined;
    const isSent$ = defer(() =>
      this.isGoogleCalendar() ? this.sendGoogleInvitation() : this.sendAndDownloadIcsFile(),
    ).pipe(
      this.askBeforeSigningOut,
      catchError((error: SendingFailure) => {
        failure = error;
        // The gateway tells of its own failures.
        this.hasFailed.set(this.isGoogleCalendar());
        return of(false);
      }),
      takeUntil(this.memberLeft$),
    );
    // Nothing for a member who has signed out meanwhile.
    const isSent = await firstValueFrom(isSent$, { defaultValue: null });
    if (isSent) {
      if (!this.hasGoneOn()) {
        await this.leadOn(`/user/${this.userId}`);
      }
      this.notices.tell('theInviteMessageWasSent');
      this.eventLogService.log('userend', 'calendar_invite_create', {
        target: `Current user send to ${this.userId}`,
      });
    } else if (isSent === false && this.hasGoneOn()) {
      this.unsent.invitations.set(this.userId, { form: this.form.getRawValue(), type: this.picked() });
      this.unsent.tell('invitationNotSentTo', name, failure);
    }
    this.isSending.set(false);
  }

  private takeUnsent(): void {
    const unsent = this.unsent.invitations.get(this.userId);
    if (unsent) {
      this.unsent.invitations.delete(this.userId);
      this.form.patchValue(unsent.form);
      this.form.markAsDirty();
      this.picked.set(unsent.type);
      this.hasFailed.set(true);
    }
  }

  private async sendGoogleInvitation(): Promise<boolean> {
    const dialogRef = this.dialog.open<GoogleDialogComponent, void, boolean>(GoogleDialogComponent);
    if (!(await firstValueFrom(dialogRef.afterClosed()))) {
      return false;
    }
    const [start, end] = this.times();
    const answer = await this.googleCalendar.insertEvent({
      summary: this.title(),
      start: { dateTime: start.calendar },
      end: { dateTime: end.calendar },
      attendees: [{ displayName: this.inviteeName(), email: this.invitee()!.email }],
      source: null,
      location: this.location(),
      description: this.form.controls.description.value,
      guestsCanInviteOthers: false,
      conferenceData:
        this.meetingType() === MeetingType.GoogleHangouts
          ? { createRequest: { requestId: crypto.randomUUID().replaceAll('-', '').slice(0, 15) } }
          : null,
    });
    if (!answer || answer.error) {
      throw new Error('The calendar did not take the event.', { cause: answer?.error });
    }
    return true;
  }

  private sendAndDownloadIcsFile(): Observable<boolean> {
    const [start, end] = this.times();
    const request = {
      icsDto: {
        title: this.title(),
        description: this.form.controls.description.value,
        startDate: start.file,
        endDate: end.file,
        location: this.location(),
        attendeeEmailAddress: this.invitee()!.email,
      },
      meetingType: this.meetingType(),
      attendeeUserId: this.userId,
    };
    return this.icsService.sendIcsMeeting(request, { isToldByCaller: this.hasGoneOn }).pipe(
      map((file) => {
        saveFile(file, 'Meeting.ics');
        return true;
      }),
    );
  }

  private title(): string {
    return `${this.websiteName} - ${this.form.controls.topic.value}`;
  }

  private times() {
    const { startDate, startTime, endDate, endTime, timezone } = this.form.getRawValue();
    return [meetingTime(startDate!, startTime!, timezone), meetingTime(endDate!, endTime!, timezone)] as const;
  }

  /** A room of the platform's own is named after both, so that its address lets both in. */
  private location(): string | null {
    const { skype, phone, inPerson } = this.form.getRawValue();
    const myId = this.usersService.currentUser()!.id;
    switch (this.meetingType()) {
      case MeetingType.Skype:
        return `Skype: ${skype}`;
      case MeetingType.Phone:
        return `Phone: ${phone}`;
      case MeetingType.InPerson:
        return inPerson?.formattedAddress ?? null;
      case MeetingType.VideoChat:
        return `https://${this.znApiService.urlAddress}/messages/${myId}/meet/${this.userId}-${myId}-${ObjectHelper.generateUniqueId()}`;
      default:
        return null;
    }
  }

  private admits(type: PrivacySettingType): boolean {
    const list = this.allowed.hasValue() ? this.allowed.value() : null;
    return (
      Boolean(this.usersService.currentUser()?.isSchoolAdmin) ||
      Boolean(list?.some(({ privacySettingType, isAllowed }) => privacySettingType === type && isAllowed))
    );
  }

  private buildForm() {
    const [start, end] = nextHours(new Date());
    const date = (value: Date) => new FormControl<Date | null>(value, Validators.required);
    return new FormGroup(
      {
        topic: text(100, Validators.required),
        skype: text(100, Validators.required),
        phone: text(100, Validators.required),
        inPerson: new FormControl<LocationRecord | null>(null, ({ value }) =>
          (value as LocationRecord | null)?.formattedAddress ? null : { required: true },
        ),
        startDate: date(dayjs(start).startOf('day').toDate()),
        endDate: date(dayjs(end).startOf('day').toDate()),
        startTime: date(start),
        endTime: date(end),
        timezone: new FormControl(dayjs.tz.guess(), { nonNullable: true, validators: Validators.required }),
        description: text(4000),
      },
      ZnValidators.znDateRangeFn('startDate', 'endDate', 'startTime', 'endTime'),
    );
  }
}
