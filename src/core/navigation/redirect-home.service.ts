import { inject, injectAsync, Service } from '@angular/core';
import { Router, type UrlTree } from '@angular/router';
import { combineLatest, map, take, type Observable } from 'rxjs';
import { orElse } from '../helpers/or-else';
import { MemberScope } from '../member/member-scope';
import { SubscriptionService } from '../settings/subscription.service';
import { pathOf } from './page-address';

/** Sends a member who may not open a page to the first page of the member menu. */
@Service()
export class RedirectHomeService {
  private readonly router = inject(Router);
  private readonly menuService = injectAsync(() => import('../menu/menu.service').then((m) => m.MenuService));
  private readonly subscriptionService = inject(SubscriptionService);
  private readonly refusedPaths = new Set<string>();

  constructor() {
    inject(MemberScope).ended$.subscribe(() => this.refusedPaths.clear());
  }

  /** The way home from an address that was refused; it never leads to an address that was refused before. */
  homeOf(refusedAddress?: string): Observable<UrlTree> {
    if (refusedAddress) {
      this.refusedPaths.add(pathOf(refusedAddress));
    }
    const settings$ = this.subscriptionService.getFeatureSettings().pipe(take(1), orElse(null));
    return combineLatest([this.menuService(), settings$]).pipe(
      map(([menuService]) => menuService.getPortalItems()),
      map((items) => items.find(({ link }) => link && !this.refusedPaths.has(link))?.link),
      map((link) => this.router.parseUrl(link ?? '/redirectToRoot')),
    );
  }

  /** A member without a single permitted page stays on the home page. */
  isRefused(address: string): boolean {
    return this.refusedPaths.has(pathOf(address));
  }
}
