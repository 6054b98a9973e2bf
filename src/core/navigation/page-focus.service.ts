import { afterNextRender, DOCUMENT, inject, Injector, Service } from '@angular/core';
import { NavigationEnd, Router } from '@angular/router';
import { filter, map, pairwise } from 'rxjs';
import { pathOf } from './page-address';

/** Takes those who listen, or use the keyboard, to the content of a page that came without the browser loading one. */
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
    const main = this.document.querySelector('main');
    if (main) {
      main.tabIndex = -1;
      main.focus({ preventScroll: true });
    }
  }

  /** A page may have its own first place, and a dialog may stay open over several pages. */
  private arrive(): void {
    if (!this.document.activeElement?.closest('main, dialog, [role=dialog]')) {
      this.enterContent();
    }
  }
}
