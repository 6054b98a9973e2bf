import { Component, computed, effect, inject, signal, untracked } from '@angular/core';
import { rxResource, takeUntilDestroyed, toSignal } from '@angular/core/rxjs-interop';
import { FormControl, FormGroup, ReactiveFormsModule, Validators } from '@angular/forms';
import { MatOption } from '@angular/material/core';
import { MatDialog } from '@angular/material/dialog';
import { MatIcon } from '@angular/material/icon';
import { MatInput } from '@angular/material/input';
import { MatSelect } from '@angular/material/select';
import { RouterLink } from '@angular/router';
import { finalize, forkJoin, map, tap } from 'rxjs';
import { TimeZoneNames } from '../../core/calendar/time-zone-names';
import { DateHelper } from '../../core/dates/date-helper';
import { dayjs } from '../../core/dates/dayjs';
import { ZnDateTimeService } from '../../core/dates/zn-date-time.service';
import { failureIsTold } from '../../core/feedback/failure-is-told';
import { NoticesService } from '../../core/feedback/notices.service';
import { SharedForm } from '../../core/saving/shared-form';
import { HorizontalSettingsService } from '../../core/settings/horizontal-settings.service';
import type { UserType } from '../../core/settings/user-type';
import { EventLogService } from '../../core/usage-events/event-log.service';
import { ZnValidators } from '../../core/validators/zn-validators';
import { FieldErrorPipe } from '../../shared/form-field/field-error.pipe';
import { FORM_FIELD } from '../../shared/form-field/form-field';
import { SaveBarComponent } from '../../shared/form-field/save-bar.component';
import { PageHeadComponent } from '../../shared/page-layout/page-head.component';
import { SafeHtmlPipe } from '../../shared/pipes/safe-html.pipe';
import { TranslatePipe } from '../../shared/pipes/translate.pipe';
import { SelectFilterComponent } from '../../shared/selects/select-filter.component';
import { protectChanges } from '../../shared/unsaved-changes/protect-changes';
import { AwaitedComponent } from '../../shared/widgets/awaited.component';
import { LoadFailureComponent } from '../../shared/widgets/load-failure.component';
import { AdminMailService } from '../compose/admin-mail.service';
import { DistributionListDialogComponent } from '../lists/distribution-list-dialog.component';
import { DigestFrequency, type DigestScheduleDto } from '../model/digest';
import { DistributionListDialogSource } from '../model/distribution-list';
import { SendToType, sendToOptions } from '../model/send-to-type';
import { DigestService } from './digest.service';
import { isForNobody } from './is-for-nobody';
import { NextDigestComponent } from './next-digest.component';

/** By what the recipients are chosen. */
enum GeneralSendingType {
  Users = 0,
  MailingList = 1,
}

const MOST_LISTS = 10;

const choice = <T>(value: T) => new FormControl(value, { nonNullable: true });

/** Decides who gets the digest, how often and when, and where the answers go. */
@Component({
  selector: 'digest-schedule',
  imports: [
    AwaitedComponent,
    FieldErrorPipe,
    FORM_FIELD,
    LoadFailureComponent,
    MatIcon,
    MatInput,
    MatOption,
    MatSelect,
    NextDigestComponent,
    PageHeadComponent,
    ReactiveFormsModule,
    RouterLink,
    SafeHtmlPipe,
    SaveBarComponent,
    SelectFilterComponent,
    TranslatePipe,
  ],
  templateUrl: './digest-schedule.component.html',
  host: { class: 'stack narrow' },
})
export class DigestScheduleComponent {
  private readonly digestService = inject(DigestService);
  private readonly adminMailService = inject(AdminMailService);
  private readonly eventLogService = inject(EventLogService);
  private readonly horizontalSettingsService = inject(HorizontalSettingsService);
  private readonly znDateTimeService = inject(ZnDateTimeService);
  private readonly notices = inject(NoticesService);
  private readonly dialog = inject(MatDialog);

  protected readonly form = new FormGroup({
    generalSendingType: choice(GeneralSendingType.Users),
    sendTo: choice(SendToType.Both),
    affiliations: choice<readonly number[]>([]),
    sendToPrepopWithoutAffiliation: choice(false),
    mailingListIds: new FormControl<readonly number[]>([], { nonNullable: true, validators: Validators.required }),
    replyEmailAddress: new FormControl('', { nonNullable: true, validators: ZnValidators.znEmail }),
    frequency: choice(DigestFrequency.Never),
    day: choice(4),
    hour: choice('00:00:00'),
    timeZone: choice(TimeZoneNames[0]!),
  });
  protected readonly values = toSignal(this.form.valueChanges.pipe(map(() => this.form.getRawValue())), {
    initialValue: this.form.getRawValue(),
  });
  protected readonly page = rxResource({
    stream: () =>
      forkJoin({
        schedule: this.digestService.getDigestSchedule(),
        userTypes: this.horizontalSettingsService.getUserTypes(),
      }).pipe(tap(({ schedule, userTypes }) => this.start(schedule, userTypes))),
  });
  private readonly shared = new SharedForm(
    () => this.form,
    () => this.digestService.getDigestSchedule(),
    (schedule) => choicesOf(schedule, this.page.value()!.userTypes),
  );
  protected readonly mailingLists = rxResource({ stream: () => this.adminMailService.getDistributionLists(0) });
  protected readonly nextDigestDate = signal<string | null>(null);
  protected readonly isSaving = signal(false);

  protected readonly sendingTypes = GeneralSendingType;
  protected readonly sendToOptions = sendToOptions;
  protected readonly registered = SendToType.Registered;
  protected readonly frequencyOptions = [
    { value: DigestFrequency.Never, titleKey: 'never' },
    { value: DigestFrequency.Weekly, titleKey: 'weekly' },
    { value: DigestFrequency.Bimonthly, titleKey: 'bimonthly' },
    { value: DigestFrequency.Monthly, titleKey: 'monthly' },
  ];
  protected readonly dayOptions = ['Sunday', 'Monday', 'Tuesday', 'Wednesday', 'Thursday', 'Friday', 'Saturday'];
  protected readonly hoursOptions = computed(() =>
    Array.from({ length: 24 }, (_, hour) => ({
      value: `${String(hour).padStart(2, '0')}:00:00`,
      title: this.znDateTimeService.getFormattedTime(dayjs().hour(hour).minute(0).toDate()),
    })),
  );
  protected readonly timeZoneOptions = TimeZoneNames.map((id) => ({
    id,
    title: DateHelper.displayableTimeZoneFromId(id),
  }));

  constructor() {
    const { generalSendingType, mailingListIds } = this.form.controls;
    generalSendingType.valueChanges.pipe(takeUntilDestroyed()).subscribe((type) => {
      if (type === GeneralSendingType.MailingList) {
        mailingListIds.enable();
      } else {
        mailingListIds.disable();
      }
    });
    mailingListIds.disable();
    let accepted = mailingListIds.value;
    mailingListIds.valueChanges.pipe(takeUntilDestroyed()).subscribe((ids) => {
      if (ids.length > MOST_LISTS) {
        mailingListIds.setValue(accepted);
        this.notices.tell('digest_ChooseUpToTenMailingLists');
      } else {
        accepted = ids;
      }
    });
    this.form.addValidators(() =>
      isForNobody(mapDigestScheduleDto(this.form.getRawValue())) ? { nobody: true } : null,
    );
    effect(() => {
      if (this.page.hasValue() && this.mailingLists.hasValue()) {
        const lists = this.mailingLists.value() ?? [];
        untracked(() => this.dropDeletedLists(lists));
      }
    });
    protectChanges(() => this.form.dirty);
  }

  protected createList(): void {
    const data = { groupId: 0, source: DistributionListDialogSource.DigestSchedule };
    DistributionListDialogComponent.open(this.dialog, data).subscribe((list) => {
      if (list) {
        const { mailingListIds } = this.form.controls;
        this.mailingLists.reload();
        mailingListIds.setValue([...mailingListIds.value, list.id]);
        mailingListIds.markAsDirty();
      }
    });
  }

  protected submit(): void {
    this.isSaving.set(true);
    this.shared
      .save((values) => {
        const schedule = mapDigestScheduleDto(values);
        this.eventLogService.log('adminend', 'digest_settings_edit', { target: { ...schedule } });
        return this.digestService.postDigestSchedule(schedule);
      })
      .pipe(finalize(() => this.isSaving.set(false)))
      .subscribe({ next: (nextDigestDate) => this.nextDigestDate.set(nextDigestDate), error: failureIsTold });
  }

  private dropDeletedLists(lists: readonly { id: number }[]): void {
    const { mailingListIds } = this.form.controls;
    mailingListIds.setValue(mailingListIds.value.filter((id) => lists.some((list) => list.id === id)));
  }

  private start(schedule: DigestScheduleDto, userTypes: readonly UserType[]): void {
    this.form.reset(choicesOf(schedule, userTypes));
    this.nextDigestDate.set(schedule.nextDigestDate ?? null);
  }
}

type Choices = ReturnType<DigestScheduleComponent['form']['getRawValue']>;

function choicesOf(schedule: DigestScheduleDto, userTypes: readonly UserType[]): Choices {
  const isToLists = schedule.sendTo === SendToType.MailingList;
  return {
    generalSendingType: isToLists ? GeneralSendingType.MailingList : GeneralSendingType.Users,
    sendTo: isToLists ? SendToType.Both : schedule.sendTo,
    affiliations: (schedule.affiliations ?? []).filter((id) => userTypes.some((type) => type.id === id)),
    sendToPrepopWithoutAffiliation: schedule.sendToPrepopWithoutAffiliation,
    mailingListIds: schedule.mailingListIds ?? [],
    replyEmailAddress: schedule.replyEmailAddress,
    frequency: schedule.frequency,
    day: schedule.day,
    hour: schedule.hour,
    timeZone: schedule.timeZone,
  };
}

/** What does not belong to the chosen kind of recipients stays in the form, but is not sent. */
function mapDigestScheduleDto(choices: Choices): DigestScheduleDto {
  const { generalSendingType, sendTo, affiliations, mailingListIds, sendToPrepopWithoutAffiliation, ...others } =
    choices;
  const isToLists = generalSendingType === GeneralSendingType.MailingList;
  return {
    ...others,
    sendTo: isToLists ? SendToType.MailingList : sendTo,
    affiliations: isToLists ? null : affiliations,
    mailingListIds: isToLists ? mailingListIds : null,
    sendToPrepopWithoutAffiliation: sendTo !== SendToType.Registered && sendToPrepopWithoutAffiliation,
  };
}
