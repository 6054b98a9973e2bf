import { inject, Service } from '@angular/core';
import { type CanActivate, type GuardResult, Router } from '@angular/router';
import { map, type Observable } from 'rxjs';
import { RightsService } from '../../core/permissions/rights.service';
import { ZnAuthService } from '../../core/sign-in/zn-auth.service';

/** Leads whoever may not create a group to the board. The right is asked for afresh, since it can be taken away. */
@Service()
export class CreateGroupGuard implements CanActivate {
  private readonly znAuthService = inject(ZnAuthService);
  private readonly rights = inject(RightsService);
  private readonly router = inject(Router);

  canActivate(): Observable<GuardResult> {
    return this.znAuthService
      .getPermissions()
      .pipe(
        map(
          () => this.znAuthService.isSchoolAdmin() || this.rights.may('creategroup') || this.router.parseUrl('/groups'),
        ),
      );
  }
}
