import { DOCUMENT } from '@angular/common';
import { inject, Service, signal } from '@angular/core';
import { NavigationEnd, NavigationStart, Router } from '@angular/router';
import { Subject } from 'rxjs';
import { titleOf } from './page-titles';

/** The member wants to leave for `event.url`; a page with unsaved changes may ask first. */
export interface UserAction {
  name: 'tryLeave';
  event: NavigationStart;
}

/** The title of the page on show, and whether it may be left. */
@Service()
export class ZnRoutesService {
  private readonly window = inject(DOCUMENT).defaultView;
  private readonly router = inject(Router);
  private readonly actions = new Subject<UserAction>();
  private readonly title = signal<string | undefined>(undefined);

  readonly userActions = this.actions.asObservable();
  /** Translation key of the page's title. */
  readonly titleString = this.title.asReadonly();
  /** Pages with a form clear it when the form changes, and set it once all is saved or given up. */
  isRouteLeaveDeactivated = true;

  /** The root page calls it once. */
  follow(): void {
    this.router.events.subscribe((event) => {
      if (event instanceof NavigationStart) {
        this.startLeaving(event);
      } else if (event instanceof NavigationEnd) {
        this.arrive(event.urlAfterRedirects);
      }
    });
  }

  private startLeaving(event: NavigationStart): void {
    this.actions.next({ name: 'tryLeave', event });
    if (this.isRouteLeaveDeactivated) {
      this.title.set(undefined);
    }
  }

  private arrive(address: string): void {
    this.isRouteLeaveDeactivated = true;
    this.title.set(titleOf(address));
    // The browser's own buttons lead back to where the member was, and a fragment to its place on the page.
    const hasOwnPlace = this.router.currentNavigation()?.trigger === 'popstate' || address.includes('#');
    if (!hasOwnPlace && !address.includes('/resources')) {
      // At once: a menu that hands the focus back while it closes would stop a scroll movement half-way.
      this.window?.scrollTo({ top: 0, behavior: 'instant' });
    }
  }
}
