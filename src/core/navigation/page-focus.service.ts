import { afterNextRender, DOCUMENT, inject, Injector, Service } from '@angular/core';
import { NavigationEnd, Router } from '@angular/router';
import { filter, map, pairwise } from 'rxjs';
import { pathOf } from './page-address';

/**
 * Looks after those who listen or use the keyboard: it takes them to the content of a page that came without the
 * browser loading one, and keeps their place when what they were on is gone.
 */
@Service()
export class PageFocusService {
  private readonly document = inject(DOCUMENT);
  private readonly injector = inject(Injector);
  private readonly router = inject(Router);

  /** The root page calls it once. */
  follow(): void {
    this.router.events
      .pipe(
        filter((event) => event instanceof NavigationEnd),
        map(({ urlAfterRedirects }) => pathOf(urlAfterRedirects)),
        pairwise(),
        filter(([before, now]) => before !== now),
      )
      .subscribe(() => afterNextRender(() => this.arrive(), { injector: this.injector }));
  }

  enterContent(): void {
    this.enter(this.document.querySelector('main'));
  }

  /** What has the focus may go with the next drawing of the page: then its surroundings take over. */
  keepWithin(surroundings: HTMLElement | null | undefined): void {
    const enter = () => this.document.activeElement === this.document.body && this.enter(surroundings);
    afterNextRender(enter, { injector: this.injector });
  }

  /** Gives the focus to an element that does not take it by itself. */
  enter(element: HTMLElement | null | undefined): void {
    if (element) {
      element.tabIndex = -1;
      element.focus({ preventScroll: true });
    }
  }

  /** A page may have its own first place, and a dialog may stay open over several pages. */
  private arrive(): void {
    if (!this.document.activeElement?.closest('main, dialog, [role=dialog]')) {
      this.enterContent();
    }
  }
}
