import { Component, DestroyRef, inject, output, signal } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { ActivatedRoute, Router } from '@angular/router';
import { throwIfEmpty } from 'rxjs';
import { UsersService } from '../../../core/member/users.service';
import { LoadFailureComponent } from '../../../shared/widgets/load-failure.component';
import { SpinnerComponent } from '../../../shared/widgets/spinner.component';
import { RegistrationState } from '../registration-state';
import { SignUpService } from './sign-up.service';

/** Stands in for the first step once it is done, by the confirmation mail, a provider or a reload, and leads on. */
@Component({
  selector: 'registration-return',
  imports: [LoadFailureComponent, SpinnerComponent],
  template: `
    @if (hasFailed()) {
      <zn-load-failure messageKey="questionsDidNotArrive" (retry)="goOn()" />
    } @else {
      <zn-spinner />
    }
  `,
})
export class RegistrationReturnComponent {
  private readonly signUpService = inject(SignUpService);
  private readonly destroyRef = inject(DestroyRef);

  readonly notifyGoNextPage = output();
  readonly notifyFinishRegistration = output();

  protected readonly hasFailed = signal(false);

  constructor() {
    const router = inject(Router);
    const member = inject(UsersService).currentUser();
    const { paramMap, queryParamMap } = inject(ActivatedRoute).snapshot;
    const code = queryParamMap.get('code');
    const userId = paramMap.get('userId');
    const { step } = inject(RegistrationState).draft();
    const leaveForHome = () => void router.navigateByUrl('/');

    // A code counts once, and has done so where its member is on the way already. It ends the way of who has finished.
    if (code && userId && !(step && Number(userId) === member?.id)) {
      this.signUpService
        .processEmailConfirm(userId, code)
        .pipe(throwIfEmpty(), takeUntilDestroyed())
        .subscribe({
          next: (isSignedIn) => (isSignedIn ? this.goOn() : this.notifyFinishRegistration.emit()),
          error: leaveForHome,
        });
    } else if (member || step) {
      this.goOn();
    } else {
      leaveForHome();
    }
  }

  protected goOn(): void {
    this.hasFailed.set(false);
    this.signUpService
      .initRegistrationSecondPage()
      .pipe(throwIfEmpty(), takeUntilDestroyed(this.destroyRef))
      .subscribe({
        next: () => this.notifyGoNextPage.emit(),
        error: () => this.hasFailed.set(true),
      });
  }
}
