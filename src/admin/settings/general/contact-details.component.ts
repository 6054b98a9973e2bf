/*
 * Shows and edits the email address and phone number of the people who run the community. Both
 * come from the common settings, which fill the form through an effect as long as nobody has typed
 * in it. A save sends just the edited fields, and once it has succeeded the form is settled with
 * what was sent and an event is logged for each edited field.
 */
import { Component, computed, effect, inject, signal } from '@angular/core';
import { FormControl, FormGroup, ReactiveFormsModule } from '@angular/forms';
import { MatInput } from '@angular/material/input';
import { settle } from '../../../core/saving/settle';
import { HorizontalSettingsService } from '../../../core/settings/horizontal-settings.service';
import { EventLogService } from '../../../core/usage-events/event-log.service';
import { ZnValidators } from '../../../core/validators/zn-validators';
import { FORM_FIELD } from '../../../shared/form-field/form-field';
import { FoldCardComponent } from '../../../shared/page-layout/fold-card.component';
import { TranslatePipe } from '../../../shared/pipes/translate.pipe';
import { protectChanges } from '../../../shared/unsaved-changes/protect-changes';

/** Where members reach the people who run the community. */
@Component({
  selector: 'alumni-department-contact-details',
  imports: [FORM_FIELD, FoldCardComponent, MatInput, ReactiveFormsModule, TranslatePipe],
  template: `
    <zn-fold-card icon="call" [heading]="'alumniDepartmentContactDetails' | translate" [isOpen]="true" [now]="now()">
      <form class="stack" novalidate [formGroup]="form" (ngSubmit)="save()">
        <div class="fields">
          <mat-form-field>
            <mat-label>{{ 'Email' | translate }}</mat-label>
            <input matInput type="email" formControlName="email" />
            <mat-error>{{ 'emailFormatIsIncorrect' | translate }}</mat-error>
          </mat-form-field>
          <mat-form-field>
            <mat-label>{{ 'Phone' | translate }}</mat-label>
            <input matInput type="tel" formControlName="phoneNumber" />
          </mat-form-field>
        </div>
        <div>
          <button class="btn" type="submit" [disabled]="!settings() || isSaving()">{{ 'save' | translate }}</button>
        </div>
      </form>
    </zn-fold-card>
  `,
})
export class AlumniDepartmentContactDetailsComponent {
  private readonly horizontalSettingsService = inject(HorizontalSettingsService);
  private readonly eventLogService = inject(EventLogService);

  protected readonly settings = this.horizontalSettingsService.horizontalSettings;
  protected readonly isSaving = signal(false);
  /**
   * The summary for the card: both values joined by a dot, only the one that is there, or an empty
   * text if there is neither.
   */
  protected readonly now = computed(() =>
    [this.settings()?.email, this.settings()?.phoneNumber].filter(Boolean).join(' · '),
  );
  protected readonly form = new FormGroup({
    email: new FormControl('', { nonNullable: true, validators: ZnValidators.znEmail }),
    phoneNumber: new FormControl('', { nonNullable: true }),
  });

  constructor() {
    // What is being typed stays when other settings are saved meanwhile.
    effect(() => {
      const { email = '', phoneNumber = '' } = this.settings() ?? {};
      // Reading pristine does not make the effect depend on it, so the form is filled again when
      // the settings change and not when it becomes clean.
      if (this.form.pristine) {
        this.form.reset({ email, phoneNumber });
      }
    });
    protectChanges(() => this.form.dirty);
  }

  protected async save(): Promise<void> {
    // Touching all fields makes their errors visible, also for somebody who submits without having
    // visited them.
    this.form.markAllAsTouched();
    if (this.form.invalid || this.isSaving()) {
      return;
    }
    const { email, phoneNumber } = this.form.controls;
    // Events and changes are gathered before the update is awaited, since the dirty flags may be
    // different afterwards. An untouched field leaves false in this list, which is skipped when
    // logging.
    const events = [email.dirty && 'settings_alumni_email_edit', phoneNumber.dirty && 'settings_alumni_phone_edit'];
    // Spreading false adds nothing. If only the phone number was edited, email is absent from the
    // object, so an address that somebody else has just changed is not overwritten. An emptied
    // field is sent as an empty text.
    const changes = {
      ...(email.dirty && { email: email.value }),
      ...(phoneNumber.dirty && { phoneNumber: phoneNumber.value }),
    };
    const sent = this.form.getRawValue();
    this.isSaving.set(true);
    const isSaved = await this.horizontalSettingsService.updateHorizontalSettings(changes);
    this.isSaving.set(false);
    // If the update was not saved, the form stays dirty and the same edits can be submitted again.
    if (isSaved) {
      settle(this.form, sent);
      events.forEach((event) => event && this.eventLogService.log('adminend', event));
    }
  }
}
