/*
 * Draws a placeholder page from nothing but the address. Two flags, set once on creation, decide
 * whether the template shows the hero, the cover and a second column. At the root address the
 * parts for visitors and for members are both rendered, and the styles pick one by the class
 * `member` on an element further up.
 */
import { Component, DOCUMENT, inject } from '@angular/core';

/**
 * Stands where the page will be: the server sends it, and the client keeps it until the first page is ready.
 * At the root address visitors get the home page and members their feed, which only the browser can tell apart.
 */
@Component({
  selector: 'app-shell',
  host: { 'aria-hidden': 'true' },
  template: `
    <div class="header">
      <span class="logo"><span class="bone logo-bone"></span></span>
    </div>
    @if (isHome) {
      <div class="hero"></div>
    }
    <div class="frame" [class.members-only]="isHome">
      @if (isFeed) {
        <div class="cover"><span class="bone cover-bone"></span></div>
      }
      <div class="nav">
        @for (entry of [1, 2, 3, 4, 5, 6]; track entry) {
          <span class="bone entry-bone"></span>
        }
      </div>
      <div [class.cols]="isFeed">
        @for (column of isFeed ? [3, 2] : [3]; track column) {
          <div class="stack">
            @for (card of [1, 2, 3].slice(0, column); track card) {
              <div class="card stack">
                <span class="line"><span class="bone avatar"></span><span class="bone name-bone"></span></span>
                <span class="bone"></span>
                <span class="bone"></span>
              </div>
            }
          </div>
        }
      </div>
    </div>
  `,
  styles: `
    @media (min-width: 950px) {
      :host-context(.cookie-notice)::before {
        content: '';
        display: block;
        block-size: 2.25rem;
        background: var(--primary);
      }
    }

    .logo-bone {
      inline-size: 160px;
      block-size: 36px;
    }

    .entry-bone {
      margin: 16px var(--s-3);
    }

    .name-bone {
      inline-size: 180px;
    }

    .cover-bone {
      block-size: auto;
      aspect-ratio: 1368 / 271;
    }

    .hero {
      background: var(--hero);
    }

    .members-only,
    :host-context(.member) .hero {
      display: none;
    }

    :host-context(.member) .members-only {
      display: grid;
    }
  `,
})
export class AppShellComponent {
  /**
   * Read a single time, so later navigation does not change the shape. The pathname carries no
   * query: `/?a=1` still counts as home.
   */
  private readonly path = inject(DOCUMENT).location.pathname;
  protected readonly isHome = this.path === '/';
  /**
   * Home is included because members see their feed there. So `/` sets both flags, `/feed` only
   * this one with columns of three and two cards, and `/groups` neither, which leaves one column
   * of three cards and no cover.
   */
  protected readonly isFeed = this.isHome || this.path.startsWith('/feed');
}
