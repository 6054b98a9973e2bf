import { DOCUMENT, Location } from '@angular/common';
import { inject, Service } from '@angular/core';
import { type GuardResult, Router } from '@angular/router';
import { forkJoin, map, of, ReplaySubject, switchMap, take, type Observable } from 'rxjs';
import { isFramed } from '../browser/is-framed';
import { ZnConfirmService } from '../feedback/zn-confirm.service';
import { orElse } from '../helpers/or-else';
import type { CurrentUser } from '../member/current-user';
import { MemberScope } from '../member/member-scope';
import { UsersService } from '../member/users.service';
import { addressOnItsWay } from '../navigation/page-address';
import { LocalStorageKey } from '../storage/local-storage-key';
import { ZnLocalStorageService } from '../storage/zn-local-storage.service';
import { LanguageService } from '../translations/language.service';
import { ProviderVisitService } from './provider-visit.service';
import { takeTokenFromFragment } from './token-fragment';
import { ZnAuthService } from './zn-auth.service';

/**
 * Signs in with a token that came by a link. Anybody can prepare one, for an account of their own, where they could read
 * what is written next. So nobody else takes over from whoever is signed in without a question, and visitors are asked
 * about sign-ins that they did not begin here.
 */
@Service()
export class OfferedTokenService {
  private readonly router = inject(Router);
  private readonly location = inject(Location);
  private readonly pageLocation = inject(DOCUMENT).defaultView?.location;
  private readonly znAuthService = inject(ZnAuthService);
  private readonly providerVisit = inject(ProviderVisitService);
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
      // Whoever comes back without one has come back all the same.
      this.providerVisit.end();
      return enter(false);
    }
    this.location.replaceState(this.location.path());
    return this.take(token.accessToken, token.expires).pipe(
      switchMap(enter),
      // The address on its way still holds the token.
      map((result) => (result === true ? this.router.parseUrl(addressOnItsWay(this.router)) : result)),
    );
  }

  /**
   * Answers whether the token is in use now. In a frame it never is: there nobody can tell what they agree to.
   * `isOwn` says that visitors know whose account it is, and want it; otherwise only a return from a provider tells.
   */
  take(token: string, expires: string | null = null, isOwn = this.providerVisit.end()): Observable<boolean> {
    if (isFramed()) {
      return of(false);
    }
    const present = this.znAuthService.isTokenExistAndNotExpired();
    if (!present && isOwn) {
      return of(this.use(token, expires));
    }
    const ownerOf = (authorization: string) => this.usersService.getOwner(authorization).pipe(orElse(null));
    return forkJoin([present ? ownerOf(present) : of(null), ownerOf(`bearer ${token}`)]).pipe(
      switchMap(([member, other]) => {
        if (!other?.id) {
          return of(false);
        }
        const isExpected = member?.id ? member.id === other.id : isOwn;
        return isExpected ? of(true) : this.ask(other, member);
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

  private ask(other: CurrentUser, member: CurrentUser | null): Observable<boolean> {
    const answer = new ReplaySubject<boolean>(1);
    this.znConfirmService.getConfirmResponse().pipe(take(1)).subscribe(answer);
    this.znConfirmService.notifyConfirmRequest(
      member?.id
        ? {
            deactivationTitle: 'switchAccount_Title',
            deactivationMessage: this.textOf('switchAccount_Message', member, other),
            deactivationCancel: 'switchAccount_Stay',
            deactivationDiscard: 'switchAccount_Switch',
          }
        : {
            deactivationTitle: 'signInByLink_Title',
            deactivationMessage: this.textOf('signInByLink_Message', other),
            deactivationDiscard: 'signIn',
          },
    );
    return answer;
  }

  /** Names can be copied, addresses cannot: they come first, where no name can pretend to be one. */
  private textOf(key: string, ...accounts: readonly CurrentUser[]): string {
    const names = accounts.map(({ email, firstName, lastName }) => `${email} (${firstName} ${lastName})`);
    return this.languageService.translateParameterized(key, names);
  }
}
