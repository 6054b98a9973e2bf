import { Location } from '@angular/common';
import { HttpContext, HttpHeaders } from '@angular/common/http';
import { Component, inject } from '@angular/core';
import { rxResource, takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { MatIcon } from '@angular/material/icon';
import { ActivatedRoute, NavigationStart, Router, RouterLink } from '@angular/router';
import { catchError, defaultIfEmpty, filter, of, tap, throwError, type Observable } from 'rxjs';
import { isFramed } from '../../core/browser/is-framed';
import type { ApiErrorBody } from '../../core/gateway/api-response';
import { TOLD_BY_CALLER } from '../../core/gateway/request-options';
import { ZnApiService } from '../../core/gateway/zn-api.service';
import type { CurrentUser } from '../../core/member/current-user';
import { UsersService } from '../../core/member/users.service';
import { pathOf } from '../../core/navigation/page-address';
import { ZnAuthService } from '../../core/sign-in/zn-auth.service';
import { LocalStorageKey } from '../../core/storage/local-storage-key';
import { TabStorage } from '../../core/storage/tab-storage.service';
import { ZnLocalStorageService } from '../../core/storage/zn-local-storage.service';
import { PageHeadComponent } from '../../shared/page-layout/page-head.component';
import { TranslatePipe } from '../../shared/pipes/translate.pipe';
import { AwaitedComponent } from '../../shared/widgets/awaited.component';
import { NotificationsSettingsComponent } from './notifications-settings.component';
import { NotificationsService } from './notifications.service';

/** The back end’s answers to a token that has run out or was never one. */
const refusals: readonly number[] = [400, 401, 403, 404];

/** Where the links of our e-mails lead: notification settings without a login. */
@Component({
  selector: 'logged-out-notifications-settings',
  imports: [AwaitedComponent, MatIcon, NotificationsSettingsComponent, PageHeadComponent, RouterLink, TranslatePipe],
  templateUrl: './logged-out-notifications-settings.component.html',
  styles: `
    :host {
      display: block;
      padding: var(--s-6) var(--s-3);
    }

    main {
      margin-inline: auto;
    }
  `,
  // The settings of members who are signed in go on without the token.
  providers: [NotificationsService],
})
export class LoggedOutNotificationsSettingsComponent {
  private readonly notificationsService = inject(NotificationsService);
  private readonly znApiService = inject(ZnApiService);
  private readonly znLocalStorageService = inject(ZnLocalStorageService);
  private readonly currentUser = inject(UsersService).currentUser;
  private readonly route = inject(ActivatedRoute);
  private readonly location = inject(Location);
  private readonly tabStorage = inject(TabStorage);

  protected readonly isSignedIn = Boolean(inject(ZnAuthService).isTokenExistAndNotExpired());
  private readonly jwt = this.takeToken();

  /** Whom the token names; nobody when it has run out. */
  protected readonly user = rxResource({ stream: () => this.validateToken() });
  protected readonly settings = rxResource({
    params: () => (this.user.hasValue() ? this.user.value()?.id : undefined),
    stream: ({ params: userId }) => this.notificationsService.getNotificationsModel(userId),
  });

  constructor() {
    this.notificationsService.useJwt = true;
    this.notificationsService.jwt = this.jwt;
    // Where somebody has signed out failures stay hidden, but here they have to be told.
    this.znLocalStorageService.remove(LocalStorageKey.userSignedOut);
    // The token opens this page alone: the others must not take its owner for somebody who has signed in.
    inject(Router)
      .events.pipe(
        filter((event) => event instanceof NavigationStart),
        takeUntilDestroyed(),
      )
      .subscribe(() => this.currentUser.set(null));
  }

  /** Keeps the token for a reload, in this tab alone, and takes it out of the address and the history. */
  private takeToken(): string {
    const offered = isFramed() ? null : this.route.snapshot.queryParamMap.get('jwt');
    const jwt = offered ?? this.tabStorage.read<{ jwt: string }>(LocalStorageKey.emailUnsubscribeJwt)?.jwt ?? '';
    this.tabStorage.write(LocalStorageKey.emailUnsubscribeJwt, { jwt });
    this.location.replaceState(pathOf(this.location.path()));
    return jwt;
  }

  private validateToken(): Observable<CurrentUser | null> {
    const options = {
      headers: new HttpHeaders({ jwt: this.jwt }),
      context: new HttpContext().set(TOLD_BY_CALLER, refusals),
    };
    return this.znApiService.get<CurrentUser | null>('/Account/deserialize-jwt', options).pipe(
      catchError((failure: ApiErrorBody) =>
        refusals.includes(failure.httpStatusCode ?? 0) ? of(null) : throwError(() => failure),
      ),
      defaultIfEmpty(null),
      // Usage events name the member. Badges and live events are for members who have signed in.
      tap((user) => user?.id && this.currentUser.set({ ...user, newBadges: [], signalRToken: undefined })),
    );
  }
}
