import { Component, DOCUMENT, inject } from '@angular/core';
import { PrerenderedGreeting } from './home-greeting';

/**
 * Stands where the page will be: the server sends it, and the client takes it away once the first page is ready.
 * At the root address visitors get the home page and members their feed, which only the browser can tell apart.
 */
@Component({
  selector: 'app-shell',
  template: `
    <div class="header" aria-hidden="true">
      <span class="logo"><span class="bone logo-bone"></span></span>
    </div>
    @if (isHome) {
      <div class="hero">
        @if (greeting(); as greeting) {
          <!-- A picture that is not shown, as for members, is not loaded either. -->
          <picture>
            <source media="(max-width: 600px)" [srcset]="greeting.uprightPicture" />
            <img alt="" fetchpriority="high" loading="lazy" [src]="greeting.widePicture" />
          </picture>
          <div class="wrap">
            <div class="hero-text">
              <h1 dir="auto">{{ greeting.heading }}</h1>
              <p dir="auto">{{ greeting.lead }}</p>
              <span class="btn primary big" aria-hidden="true">{{ greeting.button }}</span>
            </div>
          </div>
        }
      </div>
    }
    <div class="frame" aria-hidden="true" [class.members-only]="isHome">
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

    /* The notice about cookies will lie over the lower edge. */
    @media (max-width: 600px) {
      :host-context(.cookie-notice) .hero {
        padding-block-end: 156px;
      }
    }

    picture {
      display: contents;
    }

    source {
      display: none;
    }

    picture img {
      position: absolute;
      inset: 0;
      inline-size: 100%;
      block-size: 100%;
      object-fit: cover;
    }

    /* It keeps the place of the button, which works only once the client runs. */
    .btn,
    :host-context(.awaits-font) .wrap,
    :host-context(.other-language) .wrap {
      visibility: hidden;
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
  protected readonly greeting = inject(PrerenderedGreeting).greeting;
  private readonly path = inject(DOCUMENT).location.pathname;
  protected readonly isHome = this.path === '/';
  protected readonly isFeed = this.isHome || this.path.startsWith('/feed');
}
