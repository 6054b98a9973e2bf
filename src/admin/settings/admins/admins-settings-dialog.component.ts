import { Component, inject, signal } from '@angular/core';
import { FormControl, FormGroup, ReactiveFormsModule, Validators } from '@angular/forms';
import { MatDialogActions, MatDialogContent, MatDialogRef, MatDialogTitle } from '@angular/material/dialog';
import { MatInput } from '@angular/material/input';
import { finalize } from 'rxjs';
import { failureIsTold } from '../../../core/feedback/failure-is-told';
import { ZnErrorsService } from '../../../core/feedback/zn-errors.service';
import { ZnAuthService } from '../../../core/sign-in/zn-auth.service';
import { EventLogService } from '../../../core/usage-events/event-log.service';
import { ZnValidators } from '../../../core/validators/zn-validators';
import { injectClosing } from '../../../shared/dialogs/dialog-closing';
import { FORM_FIELD } from '../../../shared/form-field/form-field';
import { SendingDirective } from '../../../shared/form-field/sending.directive';
import { TranslatePipe } from '../../../shared/pipes/translate.pipe';
import { AdminSettingsService } from './admin-settings.service';

const LONGEST_NAME = 100;

/** Asks somebody to administer the platform. Closes with true once the invitation is on its way. */
@Component({
  selector: 'admins-settings-dialog',
  imports: [
    FORM_FIELD,
    MatDialogActions,
    MatDialogContent,
    MatDialogTitle,
    MatInput,
    ReactiveFormsModule,
    SendingDirective,
    TranslatePipe,
  ],
  template: `
    <form novalidate [formGroup]="inviteAdminForm" (ngSubmit)="send()">
      <h2 mat-dialog-title>{{ 'inviteAdmin' | translate }}</h2>
      <mat-dialog-content [znSending]="isSending()">
        <div class="fields">
          <mat-form-field>
            <mat-label>{{ 'firstName' | translate }}</mat-label>
            <input matInput formControlName="firstName" [maxlength]="longestName" />
            <mat-error>{{ 'fieldIsRequired' | translate }}</mat-error>
          </mat-form-field>
          <mat-form-field>
            <mat-label>{{ 'lastName' | translate }}</mat-label>
            <input matInput formControlName="lastName" [maxlength]="longestName" />
            <mat-error>{{ 'fieldIsRequired' | translate }}</mat-error>
          </mat-form-field>
          <mat-form-field>
            <mat-label>{{ 'email' | translate }}</mat-label>
            <input matInput type="email" formControlName="email" />
            <mat-error>
              {{ (inviteAdminForm.controls.email.value ? 'emailFormatIsIncorrect' : 'emailIsRequired') | translate }}
            </mat-error>
          </mat-form-field>
          <label class="switch">
            {{ 'CanManageOtherAdmins' | translate }}
            <input type="checkbox" role="switch" formControlName="canManageAdmins" />
          </label>
        </div>
      </mat-dialog-content>
      <mat-dialog-actions align="end">
        <button class="btn quiet" type="button" (click)="close()">{{ 'cancel' | translate }}</button>
        <button class="btn primary" type="submit" [disabled]="isSending()">{{ 'send' | translate }}</button>
      </mat-dialog-actions>
    </form>
  `,
  styles: `
    /* The label of the first field stands on its edge. */
    .fields {
      padding-block-start: var(--s-2);
    }
  `,
})
export class AdminsSettingsDialogComponent {
  private readonly adminSettingsService = inject(AdminSettingsService);
  private readonly eventLogService = inject(EventLogService);
  private readonly znErrorsService = inject(ZnErrorsService);
  private readonly returnUrl = inject(ZnAuthService).redirectUrl;
  private readonly dialogRef = inject<MatDialogRef<AdminsSettingsDialogComponent, boolean>>(MatDialogRef);

  protected readonly longestName = LONGEST_NAME;
  protected readonly isSending = signal(false);
  protected readonly inviteAdminForm = new FormGroup({
    firstName: new FormControl('', { nonNullable: true, validators: Validators.required }),
    lastName: new FormControl('', { nonNullable: true, validators: Validators.required }),
    email: new FormControl('', {
      nonNullable: true,
      validators: [Validators.required, Validators.email, ZnValidators.znEmail],
    }),
    canManageAdmins: new FormControl(false, { nonNullable: true }),
  });
  protected readonly close = injectClosing(() => this.inviteAdminForm.dirty, this.isSending);

  /** What was typed stays when the invitation was refused. */
  protected send(): void {
    this.inviteAdminForm.markAllAsTouched();
    if (this.inviteAdminForm.invalid || this.isSending()) {
      return;
    }
    const invitation = { ...this.inviteAdminForm.getRawValue(), returnUrl: this.returnUrl };
    this.isSending.set(true);
    this.eventLogService.log('adminend', 'admin_invite', { target: `Invited email: ${invitation.email}` });
    this.adminSettingsService
      .inviteSchoolAdmin(invitation)
      .pipe(finalize(() => this.isSending.set(false)))
      .subscribe({
        next: (outcome) =>
          outcome?.isSuccess !== false
            ? this.dialogRef.close(true)
            : this.znErrorsService.notifyZnResponseError(outcome?.errors ?? []),
        error: failureIsTold,
      });
  }
}
