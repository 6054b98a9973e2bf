import { Component, computed, DestroyRef, inject, input, signal } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { FormControl, FormGroup, ReactiveFormsModule, Validators } from '@angular/forms';
import { MatIcon } from '@angular/material/icon';
import { Router } from '@angular/router';
import { debounceTime, filter, finalize, Subject } from 'rxjs';
import { failureIsTold } from '../../core/feedback/failure-is-told';
import type { TokenResponse } from '../../core/gateway/token-response';
import type { CurrentUser } from '../../core/member/current-user';
import { UserApprovalStatus } from '../../core/member/user-approval-status';
import { UsersService } from '../../core/member/users.service';
import { LandingPageService } from '../../core/navigation/landing-page.service';
import { ZnAuthService } from '../../core/sign-in/zn-auth.service';
import { EventLogService } from '../../core/usage-events/event-log.service';
import { ZnValidators } from '../../core/validators/zn-validators';
import { TranslatePipe } from '../pipes/translate.pipe';

/** Signs in with e-mail address and password, and moves on to the landing page. */
@Component({
  selector: 'zn-login-form',
  imports: [MatIcon, ReactiveFormsModule, TranslatePipe],
  templateUrl: './login-form.component.html',
})
export class LoginFormComponent {
  private readonly router = inject(Router);
  private readonly usersService = inject(UsersService);
  private readonly znAuthService = inject(ZnAuthService);
  private readonly landingPage = inject(LandingPageService);
  private readonly eventLogService = inject(EventLogService);
  private readonly destroyRef = inject(DestroyRef);
  private readonly keys = new Subject<KeyboardEvent>();

  /** The back end then accepts nobody but administrators. */
  readonly allowedOnlyAdminLogin = input(false);

  protected readonly loginForm = new FormGroup({
    email: new FormControl('', { nonNullable: true, validators: [Validators.required, ZnValidators.znEmail] }),
    password: new FormControl('', { nonNullable: true, validators: Validators.required }),
  });

  private readonly isSending = signal(false);
  /** From the request until the page that follows has opened, or was refused. */
  protected readonly isSigningIn = computed(() => this.isSending() || this.router.currentNavigation() !== null);

  constructor() {
    this.keys
      .pipe(
        debounceTime(200),
        filter(({ key }) => key === 'Enter'),
        takeUntilDestroyed(),
      )
      .subscribe(() => this.submitForm());
  }

  submitForm(): void {
    if (this.isSigningIn()) {
      return;
    }
    const { email, password } = this.loginForm.getRawValue();
    // A refusal may say that the address is unconfirmed; the error dialog then needs the address, not that of somebody who
    // still waits for approval.
    if (this.usersService.currentUser()?.approvalStatus !== UserApprovalStatus.Approved) {
      this.usersService.currentUser.set({ email } as CurrentUser);
    }
    this.loginForm.markAllAsTouched();
    if (this.loginForm.invalid) {
      return;
    }
    this.isSending.set(true);
    this.znAuthService
      .loginLocalUser(email, password, this.allowedOnlyAdminLogin())
      .pipe(
        finalize(() => this.isSending.set(false)),
        takeUntilDestroyed(this.destroyRef),
      )
      .subscribe({ next: (token) => this.moveOn(token), error: failureIsTold });
    this.eventLogService.log('userend', 'registration_button_click', { type: 'email' }, true);
  }

  protected onInputKeyDown(event: KeyboardEvent): void {
    this.keys.next(event);
  }

  private moveOn(token: TokenResponse): void {
    this.usersService.currentUser.set(null);
    if (token.userRoles?.includes('LegacyUser')) {
      this.processLegacyUser(token);
    } else {
      this.landingPage.moveToLandingPage();
    }
  }

  /** Accounts from an older system choose a new password first. The page decodes both values once more. */
  private processLegacyUser({ access_token, userName }: TokenResponse): void {
    void this.router.navigate(['/account/forgotPassword'], {
      queryParams: { code: encodeURIComponent(access_token), email: encodeURIComponent(userName ?? '') },
    });
  }
}
