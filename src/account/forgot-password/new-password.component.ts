import { Component, DestroyRef, inject, input, output, signal } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { FormControl, FormGroup, ReactiveFormsModule, Validators } from '@angular/forms';
import { MatIcon } from '@angular/material/icon';
import { Router } from '@angular/router';
import { EMPTY, finalize, switchMap } from 'rxjs';
import { failureIsTold } from '../../core/feedback/failure-is-told';
import { OfferedTokenService } from '../../core/sign-in/offered-token.service';
import { ZnValidators } from '../../core/validators/zn-validators';
import { TranslatePipe } from '../../shared/pipes/translate.pipe';
import { PasswordFieldsComponent } from '../fields/password-fields.component';
import { PasswordMatchValidator } from '../password-match.validator';
import { RegisterService } from '../register.service';
import { shownEmail } from './shown-email';

/** Sets a new password with the code of a mail, and signs in to the account that it names: the link may be anybody's. */
@Component({
  selector: 'zn-new-password',
  imports: [MatIcon, PasswordFieldsComponent, ReactiveFormsModule, TranslatePipe],
  template: `
    <form class="stack" [formGroup]="newPasswordForm" (ngSubmit)="submitNewPassword()">
      <h1 class="title">{{ 'newPassword' | translate }}</h1>
      @if (shownEmail(email()); as address) {
        <p>
          <strong>{{ address }}</strong>
        </p>
      }
      <p>{{ 'enterNewPassword' | translate }}</p>
      @if (isRefused()) {
        <div class="banner danger" role="alert">
          <mat-icon class="i">error_outline</mat-icon>
          <div>
            <p>{{ 'passwordWasNotChanged' | translate }}</p>
            <button class="btn quiet" type="button" (click)="newCodeWanted.emit()">
              {{ 'resendEmail' | translate }}
            </button>
          </div>
        </div>
      }
      <zn-password-fields
        [password]="newPasswordForm.controls.password"
        [confirmPassword]="newPasswordForm.controls.confirmPassword"
      />
      <button class="btn primary wide" type="submit" [disabled]="isSending()">{{ 'submit' | translate }}</button>
    </form>
  `,
  host: { class: 'stack' },
})
export class NewPasswordComponent {
  private readonly registerService = inject(RegisterService);
  private readonly offeredTokenService = inject(OfferedTokenService);
  private readonly router = inject(Router);
  private readonly destroyRef = inject(DestroyRef);

  readonly email = input.required<string>();
  readonly code = input.required<string>();
  readonly newCodeWanted = output();

  protected readonly shownEmail = shownEmail;
  protected readonly isSending = signal(false);
  /** The code is too old, or was used before. */
  protected readonly isRefused = signal(false);
  protected readonly newPasswordForm = new FormGroup(
    {
      password: new FormControl('', {
        nonNullable: true,
        validators: [Validators.required, ZnValidators.znPassword],
      }),
      confirmPassword: new FormControl('', { nonNullable: true, validators: Validators.required }),
    },
    PasswordMatchValidator.getMatchingPasswordValidation(),
  );

  protected submitNewPassword(): void {
    this.newPasswordForm.markAllAsTouched();
    if (this.newPasswordForm.invalid || this.isSending()) {
      return;
    }
    this.isSending.set(true);
    this.isRefused.set(false);
    this.registerService
      .submitNewPassword({ ...this.newPasswordForm.getRawValue(), email: this.email(), code: this.code() })
      .pipe(
        switchMap((token) => {
          if (!token) {
            this.isRefused.set(true);
            return EMPTY;
          }
          return this.offeredTokenService.take(token, null, true);
        }),
        finalize(() => this.isSending.set(false)),
        takeUntilDestroyed(this.destroyRef),
      )
      .subscribe({
        next: (isSignedIn) => void this.router.navigateByUrl(isSignedIn ? '/feed' : '/'),
        error: failureIsTold,
      });
  }
}
