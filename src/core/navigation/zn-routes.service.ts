import { DOCUMENT } from '@angular/common';
import { inject, Service, signal } from '@angular/core';
import { NavigationEnd, NavigationStart, Router } from '@angular/router';
import { filter } from 'rxjs';
import { goBackTo } from './go-back-to';
import { titleOf } from './page-titles';

/** The title of the page on show, and the place at which it opens. */
@Service()
export class ZnRoutesService {
  private readonly window = inject(DOCUMENT).defaultView;
  private readonly router = inject(Router);
  private readonly title = signal<string | undefined>(undefined);
  /** How far down each page was when it was left, by the navigation that had opened it. */
  private readonly places = new Map<number, number>();
  private shownId = 0;
  /** That of the page to which the browser's own buttons lead. */
  private place?: number;

  /** Translation key of the page's title. */
  readonly titleString = this.title.asReadonly();

  /** The root page calls it once. */
  follow(): void {
    this.router.events.subscribe((event) => {
      if (event instanceof NavigationStart) {
        this.leave(event);
      } else if (event instanceof NavigationEnd) {
        this.shownId = event.id;
        this.arrive(event.urlAfterRedirects);
      }
    });
  }

  private leave({ restoredState }: NavigationStart): void {
    // A dialog holds the page below it by moving it up: then the window does not tell.
    this.places.set(this.shownId, -(this.window?.document.body.getBoundingClientRect().top ?? 0));
    this.place = restoredState ? this.places.get(restoredState.navigationId) : undefined;
  }

  private arrive(address: string): void {
    this.title.set(titleOf(address));
    const isWayBack = this.router.currentNavigation()?.trigger === 'popstate';
    if (isWayBack && this.place !== undefined && this.window) {
      goBackTo(this.place, this.window, this.router.events.pipe(filter((event) => event instanceof NavigationStart)));
    }
    // A fragment leads to its place on the page.
    if (!isWayBack && !address.includes('#') && !address.includes('/resources')) {
      // At once: a menu that hands the focus back while it closes would stop a scroll movement half-way.
      this.window?.scrollTo({ top: 0, behavior: 'instant' });
    }
  }
}
