import { HttpParams } from '@angular/common/http';
import { Component, inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { ActivatedRoute, RouterLink } from '@angular/router';
import { catchError, combineLatest, defaultIfEmpty, map, type Observable, of, startWith, switchMap } from 'rxjs';
import { ZnApiService } from '../../core/gateway/zn-api.service';
import { TranslatePipe } from '../../shared/pipes/translate.pipe';
import { SpinnerComponent } from '../../shared/widgets/spinner.component';

interface Outcome {
  messageKey: string;
  link: string;
  linkKey: string;
}

/** Confirms a member's new e-mail address, from the link that was mailed there. */
@Component({
  selector: 'email-change-verification',
  imports: [RouterLink, SpinnerComponent, TranslatePipe],
  template: `
    <div class="card empty" aria-live="polite">
      <h1 class="title">{{ 'EmailVerification' | translate }}</h1>
      @if (outcome(); as outcome) {
        <p>{{ outcome.messageKey | translate }}</p>
        <a class="btn primary" [routerLink]="outcome.link">{{ outcome.linkKey | translate }}</a>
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
  private readonly znApiService = inject(ZnApiService);
  private readonly route = inject(ActivatedRoute);

  protected readonly outcome = toSignal(
    combineLatest([this.route.paramMap, this.route.queryParamMap]).pipe(
      map(([params, query]) => ({ userId: Number(params.get('userId')) || 0, code: query.get('code') ?? '' })),
      switchMap(({ userId, code }) =>
        this.verifyUserEmail(userId, code).pipe(
          map((isVerified) => outcomeOf(isVerified, userId)),
          startWith(null),
        ),
      ),
    ),
  );

  /** The back end decodes the code twice. */
  private verifyUserEmail(userId: number, code: string): Observable<boolean> {
    const body = new HttpParams().set('', encodeURIComponent(code));
    return this.znApiService.post(`/account/${userId}/verified-email`, body).pipe(
      map(Boolean),
      catchError(() => of(false)),
      defaultIfEmpty(false),
    );
  }
}

function outcomeOf(isVerified: boolean, userId: number): Outcome {
  return isVerified
    ? { messageKey: 'EmailChangeVerificationSuccessMessage', link: '/feed', linkKey: 'Continue' }
    : {
        messageKey: 'EmailChangeVerificationFailureMessage',
        link: `/settings/${userId}/account`,
        linkKey: 'AccountSettings',
      };
}
