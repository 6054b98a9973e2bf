import { inject, Service } from '@angular/core';
import { map, type Observable, switchMap, tap } from 'rxjs';
import type { CurrentUser } from '../../../core/member/current-user';
import { UsersService } from '../../../core/member/users.service';
import { LocalStorageKey } from '../../../core/storage/local-storage-key';
import { ZnLocalStorageService } from '../../../core/storage/zn-local-storage.service';
import { RegisterService } from '../../register.service';

/** The three ways to become a member, and the return from the confirmation mail. */
@Service()
export class SignUpService {
  private readonly registerService = inject(RegisterService);
  private readonly usersService = inject(UsersService);
  private readonly znLocalStorageService = inject(ZnLocalStorageService);

  /** Answers the new member's id, if the back end tells it; the account opens with the confirmation mail. */
  withEmail(member: object): Observable<number | null> {
    return this.registerService.Signout().pipe(
      tap(() => {
        this.znLocalStorageService.remove(LocalStorageKey.authToken);
        this.znLocalStorageService.remove(LocalStorageKey.authTokenExpires);
      }),
      switchMap(() => this.registerService.RegisterPageOne(member)),
      map((id) => Number(id) || null),
    );
  }

  withProvider(member: object): Observable<CurrentUser | null> {
    return this.registerService.RegisterExternal(member).pipe(
      tap(() => this.znLocalStorageService.remove(LocalStorageKey.providerKey)),
      switchMap((answer) => this.signIn(answer?.access_token, answer?.['.expires'])),
    );
  }

  asInvitedAdmin(member: object): Observable<CurrentUser | null> {
    return this.registerService.RegisterInvitedAdmin(member).pipe(switchMap((token) => this.signIn(token)));
  }

  /** Nothing is answered for an address that was confirmed before. */
  confirmEmail(userId: string, code: string): Observable<CurrentUser | null> {
    return this.registerService
      .confirmUserEmail(userId, code)
      .pipe(switchMap((answer) => (answer === 'Email already confirmed' ? [null] : this.signIn(answer))));
  }

  private signIn(token: string | null | undefined, expires?: string): Observable<CurrentUser | null> {
    if (!token) {
      throw new Error('The back end registered somebody without a token.');
    }
    this.znLocalStorageService.setToken(token, expires ?? null);
    return this.usersService.getCurrentUser().pipe(tap((user) => this.usersService.currentUser.set(user)));
  }
}
