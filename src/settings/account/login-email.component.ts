/*
 * Lets the member change the address, have the mail sent again, or take a waiting change back. The
 * account model is shared with the parent in both directions: currentEmail fills the field, and
 * newEmail marks a change that still waits. The three actions pass through send(), which keeps the
 * busy flag, logs the event and tells the outcome. They differ in the request and in what success
 * does to the model.
 */
import { Component, computed, effect, inject, model, signal } from '@angular/core';
import { FormControl, ReactiveFormsModule, Validators } from '@angular/forms';
import { MatIcon } from '@angular/material/icon';
import { MatInput } from '@angular/material/input';
import { finalize, type Observable } from 'rxjs';
import { failureIsTold } from '../../core/feedback/failure-is-told';
import { NoticesService } from '../../core/feedback/notices.service';
import { EventLogService } from '../../core/usage-events/event-log.service';
import { ZnValidators } from '../../core/validators/zn-validators';
import { FieldErrorPipe } from '../../shared/form-field/field-error.pipe';
import { FORM_FIELD } from '../../shared/form-field/form-field';
import { SendingDirective } from '../../shared/form-field/sending.directive';
import { TranslatePipe } from '../../shared/pipes/translate.pipe';
import type { AccountModel } from './account-model';
import { AccountService } from './account.service';

/** The address that the member signs in with. A new one counts once the link that is mailed there was opened. */
@Component({
  selector: 'login-email',
  imports: [FieldErrorPipe, FORM_FIELD, MatIcon, MatInput, ReactiveFormsModule, SendingDirective, TranslatePipe],
  templateUrl: './login-email.component.html',
  styles: `
    .field-line > mat-form-field {
      flex: 1 1 200px;
    }
  `,
})
export class LoginEmailComponent {
  private readonly accountService = inject(AccountService);
  private readonly notices = inject(NoticesService);
  private readonly eventLogService = inject(EventLogService);

  readonly account = model.required<AccountModel>();

  /**
   * A missing address counts as an empty one, so it can be compared with the control, which holds
   * no null.
   */
  private readonly currentEmail = computed(() => this.account().currentEmail ?? '');
  protected readonly email = new FormControl('', {
    nonNullable: true,
    validators: [Validators.required, Validators.maxLength(100), ZnValidators.znEmail],
  });
  protected readonly isSending = signal(false);

  constructor() {
    // Follows the computed address, not the whole model: when save() sets newEmail the address
    // stays equal, so this does not run and the typed address remains in the field.
    effect(() => this.email.reset(this.currentEmail()));
  }

  /**
   * False while a change waits, whatever the field holds, so save() sends no second one until
   * newEmail is empty again.
   */
  hasChanges(): boolean {
    return !this.account().newEmail && this.email.value !== this.currentEmail();
  }

  protected save(): void {
    if (this.email.invalid || !this.hasChanges() || this.isSending()) {
      return;
    }
    // Kept apart from the field, which may be edited before the answer arrives: the model has to
    // get the address that was sent.
    const newEmail = this.email.value;
    this.send(this.accountService.updateEmail(newEmail), 'update_email', 'UpdateSuccessful', () =>
      this.account.update((account) => ({ ...account, newEmail })),
    );
  }

  protected sendAgain(): void {
    this.send(this.accountService.resendEmail(), 'resend_email', 'verificationWasSent');
  }

  protected revert(): void {
    this.send(this.accountService.resetEmail(), 'revert_email', 'emailChangeWasReverted', () => {
      this.account.update((account) => ({ ...account, newEmail: null }));
      // The effect does not help here: currentEmail is the same as before, so the withdrawn
      // address would stay in the field.
      this.email.reset(this.currentEmail());
    });
  }

  /**
   * The event is logged with the attempt, so failed requests are counted too.
   */
  private send(request$: Observable<unknown>, type: string, messageKey: string, onDone?: () => void): void {
    this.isSending.set(true);
    this.eventLogService.log('userend', 'profile_edit', { type });
    // Runs after completion and failure alike; without it a failed request would leave isSending
    // on and block save().
    request$.pipe(finalize(() => this.isSending.set(false))).subscribe({
      next: () => {
        onDone?.();
        this.notices.tell(messageKey);
      },
      error: failureIsTold,
    });
  }
}
