import { Component, inject, output } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { ActivatedRoute, Router } from '@angular/router';
import { map, throwIfEmpty } from 'rxjs';
import { UsersService } from '../../../core/member/users.service';
import { SpinnerComponent } from '../../../shared/widgets/spinner.component';
import { SignUpService } from './sign-up.service';

/** Stands in for the first step when a member comes back to it, by the confirmation mail or a reload, and leads on. */
@Component({ selector: 'registration-return', imports: [SpinnerComponent], template: '<zn-spinner />' })
export class RegistrationReturnComponent {
  readonly notifyGoNextPage = output();
  readonly notifyFinishRegistration = output();

  constructor() {
    const router = inject(Router);
    const signUpService = inject(SignUpService);
    const member = inject(UsersService).currentUser();
    const { paramMap, queryParamMap } = inject(ActivatedRoute).snapshot;
    const code = queryParamMap.get('code');
    const userId = paramMap.get('userId');
    const leaveForHome = () => void router.navigateByUrl('/');

    const hasCode = code && userId;
    if (!hasCode && !member) {
      leaveForHome();
      return;
    }
    const isGoingOn$ = hasCode
      ? signUpService.processEmailConfirm(userId, code)
      : signUpService.initRegistrationSecondPage(member).pipe(map(() => true));
    isGoingOn$.pipe(throwIfEmpty(), takeUntilDestroyed()).subscribe({
      next: (isGoingOn) => (isGoingOn ? this.notifyGoNextPage : this.notifyFinishRegistration).emit(),
      error: leaveForHome,
    });
  }
}
