import { Component, inject, signal } from '@angular/core';
import { takeUntilDestroyed, toSignal } from '@angular/core/rxjs-interop';
import { FormControl, Validators } from '@angular/forms';
import { ActivatedRoute, Router, RouterLink } from '@angular/router';
import { finalize } from 'rxjs';
import { failureIsTold } from '../../core/feedback/failure-is-told';
import { decode } from '../../core/helpers/decode';
import { orElse } from '../../core/helpers/or-else';
import { NoticesService } from '../../core/feedback/notices.service';
import { ZnAuthService } from '../../core/sign-in/zn-auth.service';
import { ZnValidators } from '../../core/validators/zn-validators';
import { FocusDirective } from '../../shared/directives/focus.directive';
import { TranslatePipe } from '../../shared/pipes/translate.pipe';
import { EmailFieldComponent } from '../fields/email-field.component';
import { LoginAddAnotherComponent } from '../find-account/login-add-another.component';
import { RegisterService } from '../register.service';
import { NewPasswordComponent } from './new-password.component';
import { shownEmail } from './shown-email';

/** What the page shows; mails carry the number in their links. */
enum ForgotPasswordStep {
  OutsideLogins = -1,
  Email = 0,
  CheckYourEmail = 1,
  NewPassword = 2,
}

/** Sends the mail for a new password, and takes the new password from whoever followed its link. */
@Component({
  selector: 'register-forgot-password',
  imports: [
    EmailFieldComponent,
    FocusDirective,
    LoginAddAnotherComponent,
    NewPasswordComponent,
    RouterLink,
    TranslatePipe,
  ],
  templateUrl: './forgot-password.component.html',
  styles: `
    .card {
      max-inline-size: 480px;
      margin-inline: auto;
    }
  `,
})
export class RegisterForgotPasswordComponent {
  private readonly registerService = inject(RegisterService);
  private readonly notices = inject(NoticesService);

  protected readonly Step = ForgotPasswordStep;
  protected readonly shownEmail = shownEmail;
  protected readonly forgotPasswordStep = signal(ForgotPasswordStep.Email);
  protected readonly isSending = signal(false);
  protected readonly code = signal('');
  /** The account's outside providers, joined by commas. */
  protected readonly provider = signal('');
  protected readonly disabledProviders = toSignal(inject(ZnAuthService).getDisabledLoginProviders().pipe(orElse('')), {
    initialValue: '',
  });
  protected readonly email = new FormControl('', {
    nonNullable: true,
    validators: [Validators.required, ZnValidators.znEmail],
  });

  constructor() {
    const router = inject(Router);
    inject(ActivatedRoute)
      .queryParamMap.pipe(takeUntilDestroyed())
      .subscribe((query) => {
        const code = query.get('code');
        const email = decode(query.get('email') ?? '');
        if (!code || !email) {
          return;
        }
        this.email.setValue(email);
        this.code.set(code);
        const step = Number(query.get('forgotPasswordStep') ?? ForgotPasswordStep.NewPassword);
        this.forgotPasswordStep.set(step in ForgotPasswordStep ? step : ForgotPasswordStep.NewPassword);
        // The code opens the account: it must not stay in the address, the history and the logs.
        void router.navigate([], { queryParams: {}, replaceUrl: true });
      });
  }

  protected sendEmail(): void {
    this.email.markAsTouched();
    if (this.email.invalid) {
      // The address may have come with a link, while its field is not in view.
      this.forgotPasswordStep.set(ForgotPasswordStep.Email);
      return;
    }
    if (this.isSending()) {
      return;
    }
    this.isSending.set(true);
    this.registerService
      .forgotPassword(this.email.value)
      .pipe(finalize(() => this.isSending.set(false)))
      .subscribe({ next: (answer) => this.moveOn(answer), error: failureIsTold });
  }

  /** An account without a password is named with its providers: "Provider-Google,Email-Code-abc". */
  private moveOn(answer: string | null): void {
    if (!answer) {
      if (this.forgotPasswordStep() === ForgotPasswordStep.CheckYourEmail) {
        this.notices.tell('forgotPassword_ResetPasswordExplanation');
      }
      this.forgotPasswordStep.set(ForgotPasswordStep.CheckYourEmail);
    } else if (answer.includes('Provider')) {
      const [, provider = '', , code = ''] = answer.split('-');
      this.provider.set(provider);
      this.code.set(code);
      this.forgotPasswordStep.set(ForgotPasswordStep.OutsideLogins);
    }
  }
}
