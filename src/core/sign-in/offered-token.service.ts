import { DOCUMENT, Location } from '@angular/common';
import { HttpHeaders } from '@angular/common/http';
import { inject, Service } from '@angular/core';
import { type GuardResult, Router } from '@angular/router';
import { forkJoin, map, of, ReplaySubject, switchMap, take, type Observable } from 'rxjs';
import { isFramed } from '../browser/is-framed';
import { ZnConfirmService } from '../feedback/zn-confirm.service';
import { ZnApiService } from '../gateway/zn-api.service';
import { orElse } from '../helpers/or-else';
import type { CurrentUser } from '../member/current-user';
import { MemberScope } from '../member/member-scope';
import { UsersService } from '../member/users.service';
import { addressOnItsWay } from '../navigation/page-address';
import { LocalStorageKey } from '../storage/local-storage-key';
import { ZnLocalStorageService } from '../storage/zn-local-storage.service';
import { LanguageService } from '../translations/language.service';
import { takeTokenFromFragment } from './token-fragment';
import { ZnAuthService } from './zn-auth.service';

/**
 * Signs in with a token that came in an address. Anybody can prepare such a link, so who is signed in already is asked
 * before somebody else takes over: what is written next would go to a stranger's account.
 */
@Service()
export class OfferedTokenService {
  private readonly router = inject(Router);
  private readonly location = inject(Location);
  private readonly pageLocation = inject(DOCUMENT).defaultView?.location;
  private readonly znApiService = inject(ZnApiService);
  private readonly znAuthService = inject(ZnAuthService);
  private readonly znConfirmService = inject(ZnConfirmService);
  private readonly usersService = inject(UsersService);
  private readonly languageService = inject(LanguageService);
  private readonly storage = inject(ZnLocalStorageService);
  private readonly memberScope = inject(MemberScope);

  /**
   * For the guards of the pages to which an outside sign-in returns. The token leaves the address before anything else
   * happens: it would reach the history, crash reports and logs. `enter` hears whether it is in use now.
   */
  takeFromAddress(enter: (isTaken: boolean) => Observable<GuardResult>): Observable<GuardResult> {
    const token = takeTokenFromFragment(this.pageLocation?.hash ?? '');
    if (!token) {
      return enter(false);
    }
    this.location.replaceState(this.location.path());
    return this.take(token.accessToken, token.expires).pipe(
      switchMap(enter),
      // The address on its way still holds the token.
      map((result) => (result === true ? this.router.parseUrl(addressOnItsWay(this.router)) : result)),
    );
  }

  /** Answers whether the token is in use now. In a frame it never is: there nobody can tell what they agree to. */
  take(token: string, expires: string | null = null): Observable<boolean> {
    if (isFramed()) {
      return of(false);
    }
    const present = this.znAuthService.isTokenExistAndNotExpired();
    const offered = `bearer ${token}`;
    if (!present) {
      return of(this.use(token, expires));
    }
    return forkJoin([this.ownerOf(present), this.ownerOf(offered)]).pipe(
      switchMap(([member, other]) => {
        if (!other?.id) {
          return of(false);
        }
        return !member?.id || member.id === other.id ? of(true) : this.ask(member, other);
      }),
      map((isWanted) => isWanted && this.use(token, expires)),
    );
  }

  private use(token: string, expires: string | null): true {
    this.usersService.currentUser.set(null);
    this.memberScope.end();
    this.storage.remove(LocalStorageKey.userSignedOut);
    this.storage.setToken(token, expires);
    return true;
  }

  private ownerOf(authorization: string): Observable<CurrentUser | null> {
    const headers = new HttpHeaders({ Authorization: authorization });
    return this.znApiService.account_get<CurrentUser>('/Account/CurrentUser', { headers }).pipe(orElse(null));
  }

  private ask(member: CurrentUser, other: CurrentUser): Observable<boolean> {
    const nameOf = ({ firstName, lastName }: CurrentUser): string => `${firstName} ${lastName}`;
    const answer = new ReplaySubject<boolean>(1);
    this.znConfirmService.getConfirmResponse().pipe(take(1)).subscribe(answer);
    this.znConfirmService.notifyConfirmRequest({
      deactivationTitle: 'switchAccount_Title',
      deactivationMessage: this.languageService.translateParameterized('switchAccount_Message', [
        nameOf(member),
        nameOf(other),
      ]),
      deactivationCancel: 'switchAccount_Stay',
      deactivationDiscard: 'switchAccount_Switch',
    });
    return answer;
  }
}
