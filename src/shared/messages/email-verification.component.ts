/*
 * Shows the notice about confirming an address and, on a press, finds the member's id, asks
 * RegistrationService for a new mail and tells the result. The id comes from the host when known,
 * otherwise from a lookup by the address on show. That address is kept here because the cached
 * member is cleared before the request goes out, and the host may lose the address with it.
 */
import { Component, inject, input, linkedSignal, signal } from '@angular/core';
import { MatIcon } from '@angular/material/icon';
import { EMPTY, finalize, of, switchMap } from 'rxjs';
import { failureIsTold } from '../../core/feedback/failure-is-told';
import { UsersService } from '../../core/member/users.service';
import { NoticesService } from '../../core/feedback/notices.service';
import { TranslatePipe } from '../pipes/translate.pipe';
import { RegistrationService } from './registration.service';

/** Tells a member to confirm the e-mail address and sends the mail again. */
@Component({
  selector: 'zn-email-verification',
  imports: [MatIcon, TranslatePipe],
  template: `
    <div class="empty">
      <mat-icon class="i">public</mat-icon>
      <h2>{{ 'emailVerification' | translate }}</h2>
      @if (address(); as address) {
        <p>{{ 'emailVerificationText' | translate }}</p>
        <p>
          <b class="address">{{ address }}</b>
        </p>
        <button type="button" class="btn quiet" [disabled]="isSending()" (click)="resendEmail()">
          {{ 'resendEmail' | translate }}
        </button>
      }
      <p class="soft">{{ 'checkSpamFolder' | translate }}</p>
      <ng-content />
    </div>
  `,
  styles: `
    .address {
      overflow-wrap: anywhere;
    }
  `,
})
export class EmailVerificationComponent {
  private readonly usersService = inject(UsersService);
  private readonly registrationService = inject(RegistrationService);
  private readonly notices = inject(NoticesService);

  readonly email = input<string | null>();
  /** -1 counts as not known. */
  readonly currentUserId = input<number | null>();

  protected readonly isSending = signal(false);
  /** Stays when the host forgets it: sending clears the current member. */
  protected readonly address = linkedSignal<string | null | undefined, string>({
    source: this.email,
    // An empty or missing input falls back to the last address: 'x' followed by null still gives
    // 'x'. Without any earlier one the result is '', which hides the button.
    computation: (email, previous) => email || previous?.value || '',
  });

  protected resendEmail(): void {
    this.isSending.set(true);
    const id = this.currentUserId();
    const email = this.address();
    // 0, null, undefined and -1 all lead to the lookup. With no address either, EMPTY completes at
    // once: nothing is sent or told, and finalize frees the button.
    const userId$ = id && id !== -1 ? of(id) : email ? this.usersService.getUserIdByEmail(email) : EMPTY;
    userId$
      .pipe(
        switchMap((userId) => {
          // A lookup without a result ends quietly here, before the cached member is cleared.
          if (!userId) {
            return EMPTY;
          }
          // The confirmation changes the member's record: whoever reads it next has to ask for it.
          this.usersService.currentUser.set(null);
          return this.registrationService.revokeEmailConfirmation(userId);
        }),
        finalize(() => this.isSending.set(false)),
      )
      .subscribe({
        next: () => this.notices.tell('emailSentAgain'),
        error: failureIsTold,
      });
  }
}
