import { DOCUMENT } from '@angular/common';
import { inject, Service, signal } from '@angular/core';
import { NavigationEnd, Router } from '@angular/router';
import { titleOf } from './page-titles';

/** The title of the page on show, and the place at which it opens. */
@Service()
export class ZnRoutesService {
  private readonly window = inject(DOCUMENT).defaultView;
  private readonly router = inject(Router);
  private readonly title = signal<string | undefined>(undefined);

  /** Translation key of the page's title. */
  readonly titleString = this.title.asReadonly();

  /** The root page calls it once. */
  follow(): void {
    this.router.events.subscribe((event) => {
      if (event instanceof NavigationEnd) {
        this.arrive(event.urlAfterRedirects);
      }
    });
  }

  private arrive(address: string): void {
    this.title.set(titleOf(address));
    // The browser's own buttons lead back to where the member was, and a fragment to its place on the page.
    const hasOwnPlace = this.router.currentNavigation()?.trigger === 'popstate' || address.includes('#');
    if (!hasOwnPlace && !address.includes('/resources')) {
      // At once: a menu that hands the focus back while it closes would stop a scroll movement half-way.
      this.window?.scrollTo({ top: 0, behavior: 'instant' });
    }
  }
}
