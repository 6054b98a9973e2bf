import { DOCUMENT } from '@angular/common';
import { inject, Service } from '@angular/core';
import {
  catchError,
  EMPTY,
  filter,
  fromEvent,
  map,
  merge,
  of,
  switchMap,
  takeUntil,
  tap,
  timeout,
  timer,
  type Observable,
} from 'rxjs';
import type { ApiErrorBody } from '../gateway/api-response';
import { isRefusal } from '../gateway/is-refusal';
import { quietly } from '../gateway/request-options';
import { ZnApiService } from '../gateway/zn-api.service';
import { orElse } from '../helpers/or-else';
import { MemberScope } from '../member/member-scope';
import { UsersService } from '../member/users.service';
import { ReloadService } from '../navigation/reload.service';
import { LocalStorageKey } from '../storage/local-storage-key';
import { ZnLocalStorageService } from '../storage/zn-local-storage.service';

/** How long a question that failed waits before it is asked again, in milliseconds. */
const PAUSE = 3000;

/** How long a page may stay hidden, in milliseconds. On a slow line the answer takes its time. */
const PATIENCE = 10_000;

/** Also whoever signs out after the session has run out: there is no token left to go. */
const followed: string[] = [LocalStorageKey.authToken, LocalStorageKey.sessionExpired];

/** All tabs of a browser share one sign-in: whoever leaves or comes in one of them does so in the others. */
@Service()
export class OtherTabsService {
  private readonly document = inject(DOCUMENT);
  private readonly znApiService = inject(ZnApiService);
  private readonly usersService = inject(UsersService);
  private readonly memberScope = inject(MemberScope);
  private readonly reloadService = inject(ReloadService);
  private readonly storage = inject(ZnLocalStorageService);
  /** In the page it hides everything, also lists and dialogs that make themselves visible. All keeps its place. */
  private readonly cover = Object.assign(this.document.createElement('style'), {
    textContent: '* { visibility: hidden !important }',
  });

  /** The root page calls it once. A tab that shows somebody who is no longer signed in starts anew. */
  follow(): void {
    const window = this.document.defaultView!;
    merge(
      of(null),
      // Browsers tell this event to the other tabs only, and never to a page that they have put away.
      fromEvent<StorageEvent>(window, 'storage').pipe(filter(({ key }) => key === null || followed.includes(key))),
      fromEvent(window, 'pageshow').pipe(
        filter(() => !this.storage.hasOwnToken()),
        // The browser has kept the page for whoever goes back, and that may be somebody else.
        tap(() => this.document.head.append(this.cover)),
      ),
    )
      .pipe(
        map(() => this.storage.get(LocalStorageKey.authToken)),
        filter((token) => token !== this.storage.ownToken),
        switchMap((token) =>
          this.isOfSameMember(token).pipe(tap((isSame) => (isSame ? this.goOn(token) : this.dropMember()))),
        ),
      )
      .subscribe();
  }

  private goOn(token: string | null): void {
    this.cover.remove();
    this.storage.ownToken = token;
    this.znApiService.tokenChecked.next(true);
  }

  private dropMember(): void {
    if (!this.storage.get(LocalStorageKey.authToken)) {
      // The page stays for a moment. What fails there is no news any more.
      this.storage.set(LocalStorageKey.userSignedOut, 'true');
    }
    this.memberScope.end();
    this.reloadService.startAnew();
  }

  /** No answer where a session has ended and nobody has come yet. */
  private isOfSameMember(token: string | null): Observable<boolean> {
    const memberId = this.usersService.currentUser()?.id;
    if (!memberId || !this.storage.ownToken) {
      return of(true);
    }
    if (this.cover.isConnected) {
      return this.isCertainlyOf(memberId, token);
    }
    if (!token) {
      return this.hasSessionExpired() ? EMPTY : of(false);
    }
    return this.usersService.getOwner(token, quietly).pipe(
      // Somebody whom the back end does not know any more has not taken the member's place.
      map((owner) => !owner?.id || owner.id === memberId),
      catchError((failure: ApiErrorBody) => (isRefusal(failure) ? of(true) : this.askAgain(token))),
      takeUntil(this.memberScope.ended$),
    );
  }

  /** For a hidden page, which must not stay so: all but a clear yes ends it, also an answer that never comes. */
  private isCertainlyOf(memberId: number, token: string | null): Observable<boolean> {
    return (token ? this.usersService.getOwner(token, quietly) : EMPTY).pipe(
      takeUntil(this.memberScope.ended$),
      timeout(PATIENCE),
      map((owner) => owner?.id === memberId),
      orElse(false),
    );
  }

  private askAgain(token: string): Observable<boolean> {
    this.znApiService.tokenChecked.next(false);
    return timer(PAUSE).pipe(switchMap(() => this.isOfSameMember(token)));
  }

  /**
   * Nobody signed out: another tab has found the session over. What is being written in this one can still be sent once
   * the member has signed in again.
   */
  private hasSessionExpired(): boolean {
    return this.storage.get(LocalStorageKey.sessionExpired) !== null;
  }
}
