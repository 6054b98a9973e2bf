import { Location } from '@angular/common';
import { Component, inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { ActivatedRoute, RouterLink } from '@angular/router';
import { combineLatest, map, startWith, switchMap, tap } from 'rxjs';
import { orElse } from '../../core/helpers/or-else';
import { TranslatePipe } from '../../shared/pipes/translate.pipe';
import { SpinnerComponent } from '../../shared/widgets/spinner.component';
import { EmailChangeVerificationService } from './email-change-verification.service';

/** Confirms a member's new e-mail address, from the link that was mailed there. */
@Component({
  selector: 'email-change-verification',
  imports: [RouterLink, SpinnerComponent, TranslatePipe],
  template: `
    <div class="card empty" aria-live="polite">
      <h1 class="title">{{ 'EmailVerification' | translate }}</h1>
      @if (result(); as result) {
        <p>{{ result.message | translate }}</p>
        <a class="btn primary" replaceUrl [routerLink]="result.btnUrl">{{ result.btnText | translate }}</a>
      } @else {
        <zn-spinner />
      }
    </div>
  `,
  styles: `
    .card {
      max-inline-size: 480px;
      margin-inline: auto;
    }
  `,
})
export class EmailChangeVerificationComponent {
  private readonly emailChangeVerificationService = inject(EmailChangeVerificationService);
  private readonly route = inject(ActivatedRoute);
  private readonly location = inject(Location);

  /** The outcome and the way on; nothing while the back end is being asked. */
  protected readonly result = toSignal(
    combineLatest([this.route.paramMap, this.route.queryParamMap]).pipe(
      map(([params, query]) => ({ userId: Number(params.get('userId')) || 0, code: query.get('code') ?? '' })),
      switchMap(({ userId, code }) =>
        this.emailChangeVerificationService.verifyUserEmail(userId, code).pipe(
          orElse(false),
          tap((isVerified) => isVerified && this.forgetCode()),
          map((isVerified) =>
            isVerified
              ? { message: 'EmailChangeVerificationSuccessMessage', btnUrl: '/feed', btnText: 'Continue' }
              : {
                  message: 'EmailChangeVerificationFailureMessage',
                  btnUrl: `/settings/${userId}/account`,
                  btnText: 'AccountSettings',
                },
          ),
          startWith(null),
        ),
      ),
    ),
  );

  /** A used code has no business in the address and the history. */
  private forgetCode(): void {
    this.location.replaceState('/');
  }
}
