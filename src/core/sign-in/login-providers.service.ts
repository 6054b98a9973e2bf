/*
 * Asks the back end for lists of outside login providers and remembers the names in them. The
 * public getters for available, synchronised and disabled providers and for the button caption
 * hand out streams built once as fields, while `getExternalLogins` and `getLoginStart` build a new
 * request on each call. As a list passes through, its names are stored in a string, which the
 * synchronous `isProvider…` checks consult. Those checks therefore depend on somebody having
 * subscribed to a list, or called a setter, before.
 */
import { DOCUMENT } from '@angular/common';
import { inject, Service } from '@angular/core';
import { map, tap, type Observable } from 'rxjs';
import { keepAnswer } from '../gateway/keep-answer';
import { askedFor, type RequestOptions } from '../gateway/request-options';
import { ZnApiService } from '../gateway/zn-api.service';
import { orElse } from '../helpers/or-else';
import type { ExternalLoginProvider } from './external-login-provider';

/** Which outside providers the platform offers for signing in, and for linking to an account. */
@Service()
export class LoginProvidersService {
  private readonly znApiService = inject(ZnApiService);
  private readonly location = inject(DOCUMENT).defaultView?.location;

  /** Where the back end returns to after an outside sign-in. */
  readonly redirectUrl = this.location ? `${this.location.protocol}//${this.location.host}` : '';

  /**
   * A factory and not a stream, because a kept answer can only be dropped by building a new
   * pipeline. It has to be declared above `providers$`, whose initialiser calls it.
   */
  private readonly newProviders = () =>
    this.read('&sync=false').pipe(
      tap((list) => this.setEnabledLoginProviders(list)),
      keepAnswer(),
    );
  private providers$ = this.newProviders();
  /**
   * Undefined until a list has come through, and then `isProviderAvailable` says false for any
   * name.
   */
  private enabledProviders?: string;
  private enabledProvidersWithSync?: string;

  private readonly syncProviders$ = this.read('&sync=true').pipe(
    tap((list) => this.setEnabledLoginProvidersWithSyncProviders(list)),
    keepAnswer(),
  );
  private readonly disabledProviders$ = this.znApiService
    .account_get<{ data: string }>('/account/disabled-login-providers')
    .pipe(
      map((content) => content?.data ?? ''),
      keepAnswer(),
    );
  /**
   * The first provider in the list with one of the two names gives the caption, and without such a
   * provider it is empty. The same answer also replaces the names behind `isProviderAvailable`.
   * `orElse` comes after `keepAnswer`, so the fallback is applied outside the kept stream.
   */
  private readonly ssoButtonCaption$ = this.getExternalLogins().pipe(
    tap((list) => this.setEnabledLoginProviders(list)),
    map((list) => list.find(({ name }) => name === 'Saml2' || name === 'OpenIdConnect')?.caption ?? ''),
    keepAnswer(),
    orElse(''),
  );

  getExternalLogins(): Observable<ExternalLoginProvider[]> {
    return this.read('%2F&generateState=true');
  }

  /** The list that starts an outside sign-in. */
  getLoginStart(onlyAdminAllowed: boolean, sync: boolean): Observable<ExternalLoginProvider[]> {
    return this.read(`%2F&generateState=true&onlyAdminAllowed=${onlyAdminAllowed}&sync=${sync}`, askedFor);
  }

  getAvailableLoginProviders(): Observable<ExternalLoginProvider[]> {
    return this.providers$;
  }

  getAvailableLoginProvidersWithSyncProviders(): Observable<ExternalLoginProvider[]> {
    return this.syncProviders$;
  }

  /**
   * Affects only those who ask for the list afterwards: a stream handed out earlier stays the old
   * one. The stored names remain until the new list arrives, and the list with synchronised
   * providers is not reset.
   */
  resetLoginProviders(): void {
    this.providers$ = this.newProviders();
  }

  /** Names, joined by commas, of the providers that the platform has switched off. */
  getDisabledLoginProviders(): Observable<string> {
    return this.disabledProviders$;
  }

  getSSOButtonCaption(): Observable<string> {
    return this.ssoButtonCaption$;
  }

  isProviderAvailable(name: string): boolean {
    return this.enabledProviders?.includes(name) ?? false;
  }

  isProviderAvailableWithSyncProviders(name: string): boolean {
    return this.enabledProvidersWithSync?.includes(name) ?? false;
  }

  setEnabledLoginProviders(list: readonly ExternalLoginProvider[]): void {
    this.enabledProviders = joinNames(list);
  }

  setEnabledLoginProvidersWithSyncProviders(list: readonly ExternalLoginProvider[]): void {
    this.enabledProvidersWithSync = joinNames(list);
  }

  /**
   * `query` is glued directly to the return address. A leading `%2F` therefore still belongs to
   * `returnUrl`, as an encoded slash, while a leading `&` begins the next parameter. It uses
   * `redirectUrl` and `znApiService`, so these fields must stay above the ones whose initialisers
   * call it. A null answer becomes an empty list.
   */
  private read(query: string, options?: RequestOptions): Observable<ExternalLoginProvider[]> {
    return this.znApiService
      .account_get<ExternalLoginProvider[]>(`/Account/ExternalLogins?returnUrl=${this.redirectUrl}${query}`, options)
      .pipe(map((list) => list ?? []));
  }
}

/**
 * Without an argument `join` puts commas between the names, as in 'Google,Saml2'.
 */
function joinNames(list: readonly ExternalLoginProvider[]): string {
  return list.map(({ name }) => name).join();
}
