/*
 * Lets administrators switch the profile reminder on or off and choose how often it comes. There
 * is no stored on or off flag: a stored schedule means on, and none means off. Switching off
 * therefore deletes the schedule at once, while switching on waits for a save, which creates a
 * schedule or updates the one there is. After each successful change the local copy is replaced
 * without loading again, and its id tells the next save which of the two to do.
 */
import { Component, inject, signal } from '@angular/core';
import { rxResource } from '@angular/core/rxjs-interop';
import { FormControl, FormGroup, ReactiveFormsModule, Validators } from '@angular/forms';
import { MatInput } from '@angular/material/input';
import { MatOption, MatSelect } from '@angular/material/select';
import { filter, finalize, map, type Observable, tap } from 'rxjs';
import { DateHelper } from '../../../../core/dates/date-helper';
import { PeriodType } from '../../../../core/dates/period-type';
import { failureIsTold } from '../../../../core/feedback/failure-is-told';
import { NoticesService } from '../../../../core/feedback/notices.service';
import { settle } from '../../../../core/saving/settle';
import { EventLogService } from '../../../../core/usage-events/event-log.service';
import { FORM_FIELD } from '../../../../shared/form-field/form-field';
import { FoldCardComponent } from '../../../../shared/page-layout/fold-card.component';
import { EnumToArrayPipe } from '../../../../shared/pipes/enum-to-array.pipe';
import { TranslatePipe } from '../../../../shared/pipes/translate.pipe';
import { SwitchComponent } from '../../../../shared/small-controls/switch.component';
import { protectChanges } from '../../../../shared/unsaved-changes/protect-changes';
import { AwaitedComponent } from '../../../../shared/widgets/awaited.component';
import { LinkedInSyncPopupSettingsService } from './linkedin-sync-popup-settings.service';
import type { LinkedInSyncSchedule } from './linkedin-sync-schedule';

/**
 * Used while there is no schedule. The id of 0 leads save() to create one, and P6M matches the 6
 * months with which the form starts.
 */
const nothingStored: LinkedInSyncSchedule = { id: 0, key: '1', value: 'P6M' };

/** Whether members are reminded to update their profile, and how often. */
@Component({
  selector: 'zn-linkedin-sync-popup-settings',
  imports: [
    AwaitedComponent,
    EnumToArrayPipe,
    FORM_FIELD,
    FoldCardComponent,
    MatInput,
    MatOption,
    MatSelect,
    ReactiveFormsModule,
    SwitchComponent,
    TranslatePipe,
  ],
  templateUrl: './linkedin-sync-popup-settings.component.html',
})
export class LinkedInSyncPopupSettingsComponent {
  private readonly settingsService = inject(LinkedInSyncPopupSettingsService);
  private readonly eventLogService = inject(EventLogService);
  private readonly notices = inject(NoticesService);

  protected readonly PeriodType = PeriodType;
  /**
   * Whole numbers from 1 to 30 are accepted: 31 fails the maximum and 2.5 the pattern. The
   * starting values also serve as defaults, to which a reset without arguments returns.
   */
  protected readonly popupFrequency = new FormGroup({
    periodTime: new FormControl(6, {
      nonNullable: true,
      validators: [Validators.required, Validators.min(1), Validators.max(30), Validators.pattern(/^\d+$/)],
    }),
    periodType: new FormControl(PeriodType.Months, { nonNullable: true }),
  });

  protected readonly schedule = rxResource({
    stream: () =>
      this.settingsService.getLinkedInSyncScheduleSettings().pipe(
        tap((schedule) => {
          // This has to look at the answer before map() below replaces null, since afterwards a
          // missing schedule can no longer be told by null.
          this.isOn.set(schedule !== null);
          // Undefined makes reset() return to the defaults of 6 months; null would be written into
          // the controls instead.
          this.popupFrequency.reset(DateHelper.getPeriodTimeAndType(schedule?.value) ?? undefined);
        }),
        map((schedule) => schedule ?? nothingStored),
      ),
  });
  protected readonly isOn = signal(false);
  protected readonly isSaving = signal(false);

  constructor() {
    protectChanges(() => this.isOn() && this.popupFrequency.dirty);
  }

  /** Switching on opens the form; what it says counts once it is saved. */
  protected switch(isOn: boolean): void {
    this.isOn.set(isOn);
    if (!isOn) {
      this.follow(this.settingsService.deleteSettings(), {
        // Keeping the empty schedule sets the id back to 0, so that switching on and saving again
        // creates a new one. The form returns to 6 months and is pristine.
        next: () => {
          this.keep(nothingStored);
          this.popupFrequency.reset();
          this.eventLogService.log('userend', 'resync_linkedin_popup_save', { status: 'off' });
        },
        // The schedule is still held after a failure, so the switch goes back on.
        error: () => this.isOn.set(true),
      });
    }
  }

  protected save(): void {
    // A copy of what is sent, because typing may go on while the request runs.
    const sent = this.popupFrequency.getRawValue();
    const value = DateHelper.getTimeSpan(sent);
    const stored = this.schedule.value()!;
    // Both branches answer an id, or null if nothing was saved. For an update, true becomes the id
    // already known and false becomes null.
    const id$ = stored.id
      ? this.settingsService.updateSettings(value).pipe(map((isSaved) => (isSaved ? stored.id : null)))
      : this.settingsService.createSettings(value);
    // A null is filtered out, so nothing is kept, told or logged and the edits stay in the form;
    // only isSaving is cleared.
    this.follow(id$.pipe(filter((id) => id !== null)), {
      next: (id) => {
        this.keep({ ...stored, id, value });
        // Gets the values that were sent and not the present ones, which may be newer.
        settle(this.popupFrequency, sent);
        this.eventLogService.log('userend', 'resync_linkedin_popup_save', {
          status: 'on',
          target: { frequency: value },
        });
      },
      error: failureIsTold,
    });
  }

  /**
   * Subscribes by itself, so a call is enough to send the request. finalize clears isSaving after
   * success and failure alike.
   */
  private follow<T>(request: Observable<T>, outcome: { next: (answer: T) => void; error: () => void }): void {
    this.isSaving.set(true);
    request.pipe(finalize(() => this.isSaving.set(false))).subscribe(outcome);
  }

  private keep(schedule: LinkedInSyncSchedule): void {
    this.schedule.set(schedule);
    this.notices.tell('UpdateSuccessful');
  }
}
