/*
 * Serves two cases with one form, told apart by hasEmailConnection in the account model. With it
 * the present password is asked for and changePassword() is called; without it that field is
 * disabled and setPassword() is called. An effect keeps the field in step with the model, which is
 * shared with the parent. Success empties the form and sets the flag, so that the next save() is a
 * change.
 */
import { Component, effect, inject, model, signal, viewChild } from '@angular/core';
import { FormGroupDirective, ReactiveFormsModule } from '@angular/forms';
import { MatIcon } from '@angular/material/icon';
import { MatInput } from '@angular/material/input';
import { finalize } from 'rxjs';
import { failureIsTold } from '../../core/feedback/failure-is-told';
import { NoticesService } from '../../core/feedback/notices.service';
import { EventLogService } from '../../core/usage-events/event-log.service';
import { FieldErrorPipe } from '../../shared/form-field/field-error.pipe';
import { FORM_FIELD } from '../../shared/form-field/form-field';
import { SendingDirective } from '../../shared/form-field/sending.directive';
import { TranslatePipe } from '../../shared/pipes/translate.pipe';
import type { AccountModel } from './account-model';
import { AccountService } from './account.service';
import { buildPasswordForm } from './password-form';

/** Changes the password, or gives one to an account that is opened by outside providers alone. */
@Component({
  selector: 'login-password',
  imports: [FieldErrorPipe, FORM_FIELD, MatIcon, MatInput, ReactiveFormsModule, SendingDirective, TranslatePipe],
  templateUrl: './login-password.component.html',
})
export class LoginPasswordComponent {
  private readonly accountService = inject(AccountService);
  private readonly notices = inject(NoticesService);
  private readonly eventLogService = inject(EventLogService);

  readonly account = model.required<AccountModel>();

  readonly form = buildPasswordForm();
  protected readonly isOpen = signal(false);
  protected readonly isSaving = signal(false);
  /**
   * Undefined while the template shows no form, hence the optional call in save().
   */
  private readonly formDirective = viewChild(FormGroupDirective);

  constructor() {
    const { currentPassword } = this.form.controls;
    // A disabled control does not count for the validity of its group, so the empty required field
    // cannot block somebody who has no password yet. Switching it also emits valueChanges, which
    // has the new password checked again.
    effect(() => (this.account().hasEmailConnection ? currentPassword.enable() : currentPassword.disable()));
  }

  protected save(): void {
    if (this.form.invalid || this.isSaving()) {
      return;
    }
    // Unlike value, this includes disabled controls, so currentPassword is there in both cases; it
    // is passed on only for a change.
    const { currentPassword, match } = this.form.getRawValue();
    // Event and request are chosen from the same reading, so what is logged fits what is sent.
    const isChange = this.account().hasEmailConnection;
    this.isSaving.set(true);
    this.eventLogService.log('userend', 'profile_edit', { type: isChange ? 'change_password' : 'set_password' });
    const request$ = isChange
      ? this.accountService.changePassword(currentPassword, match.newPassword, match.confirmPassword)
      : this.accountService.setPassword(match.newPassword, match.confirmPassword);
    request$.pipe(finalize(() => this.isSaving.set(false))).subscribe({
      next: () => {
        // The directive also forgets that something was sent, which would show errors in the empty fields.
        this.formDirective()?.resetForm();
        // After a first password the effect now enables the field for the present one. After a
        // change the flag was true already.
        this.account.update((account) => ({ ...account, hasEmailConnection: true }));
        this.notices.tell('UpdateSuccessful');
      },
      error: failureIsTold,
    });
  }
}
