import { inject } from '@angular/core';
import type { CanActivateFn } from '@angular/router';
import { of } from 'rxjs';
import { orElse } from '../helpers/or-else';
import { UsersService } from '../member/users.service';
import { OfferedTokenService } from '../sign-in/offered-token.service';
import { ZnAuthService } from '../sign-in/zn-auth.service';

/** For pages that everybody may read: members find their own header there. Nobody waits for it. */
export const recogniseMember: CanActivateFn = () => {
  const usersService = inject(UsersService);
  const znAuthService = inject(ZnAuthService);
  return inject(OfferedTokenService).takeFromAddress(() => {
    if (!usersService.currentUser()?.id && znAuthService.isTokenExistAndNotExpired()) {
      usersService
        .getCurrentUser()
        .pipe(orElse(null))
        .subscribe((user) => user?.id && usersService.currentUser.set(user));
    }
    return of(true);
  });
};
