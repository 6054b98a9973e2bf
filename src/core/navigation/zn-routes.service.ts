import { DOCUMENT, Location } from '@angular/common';
import { inject, Service, signal } from '@angular/core';
import { NavigationEnd, NavigationStart, Router } from '@angular/router';
import { filter, type Subscription } from 'rxjs';
import { TabStorage } from '../storage/tab-storage.service';
import { goBackTo } from './go-back-to';
import { isPostOnShow } from './page-address';
import { titleOf } from './page-titles';

const PLACES = 'places';

/** The title of the page on show, and the place at which it opens. */
@Service()
export class ZnRoutesService {
  private readonly window = inject(DOCUMENT).defaultView;
  private readonly router = inject(Router);
  private readonly location = inject(Location);
  private readonly tabStorage = inject(TabStorage);
  private readonly title = signal<string | undefined>(undefined);
  /** How far down each page was when it was left, by its entry in the browser's history. */
  private readonly places: Record<number, number> = this.tabStorage.read(PLACES) ?? {};
  /** That of the page on show. */
  private entry?: number;
  /** Where the page on its way was left; nothing for one that was not opened from the history. */
  private place?: number;
  /** The page on its way is on show already, and does not move: a post, or a list that keeps its order in the address. */
  private isOnShow = false;
  /** Open until the page on show is where it was left. */
  private wayBack?: Subscription;

  /** Translation key of the page's title. */
  readonly titleString = this.title.asReadonly();

  /** The root page calls it once. */
  follow(): void {
    this.router.events.subscribe((event) => {
      if (event instanceof NavigationStart) {
        this.keepPlace();
        this.place = event.restoredState ? this.places[this.currentEntry() ?? -1] : undefined;
        this.isOnShow =
          isPostOnShow(event.url, this.router) ||
          this.router.currentNavigation()?.extras.queryParamsHandling === 'merge';
      } else if (event instanceof NavigationEnd) {
        this.entry = this.currentEntry();
        this.arrive(event.urlAfterRedirects);
      }
    });
    if (this.window) {
      // The browser would move the page that is left, not the one that comes.
      this.window.history.scrollRestoration = 'manual';
      this.window.document.addEventListener('visibilitychange', () => {
        this.keepPlace();
        this.tabStorage.write(PLACES, this.places);
      });
    }
  }

  private keepPlace(): void {
    if (this.entry !== undefined && this.window && this.wayBack?.closed !== false) {
      // A dialog holds the page below it by moving it up: then the window does not tell.
      this.places[this.entry] = -this.window.document.body.getBoundingClientRect().top;
    }
  }

  /** The router numbers the entries, so that it finds the way back when a page is not left after all. */
  private currentEntry(): number | undefined {
    return (this.location.getState() as { ɵrouterPageId?: number } | null)?.ɵrouterPageId;
  }

  private arrive(address: string): void {
    this.title.set(titleOf(address));
    if (this.place !== undefined && this.window) {
      const left$ = this.router.events.pipe(filter((event) => event instanceof NavigationStart));
      this.wayBack = goBackTo(this.place, this.window, left$);
      // A fragment leads to its own place on the page.
    } else if (!this.isOnShow && !address.includes('#')) {
      // At once: a menu that hands the focus back while it closes would stop a scroll movement half-way.
      this.window?.scrollTo({ top: 0, behavior: 'instant' });
    }
  }
}
