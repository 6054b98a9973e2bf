/*
 * Shows the cookie notice when the settings ask for it and consent is missing, and publishes its
 * height as a style property on the root element. Consent and settings arrive as streams turned
 * into signals, from which `isShown` is computed. Once the notice is in the page, an effect
 * measures it, and cleans up when it disappears.
 */
import { Component, computed, DOCUMENT, effect, type ElementRef, inject, viewChild } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { MatIcon } from '@angular/material/icon';
import { RouterLink } from '@angular/router';
import { catchError, EMPTY } from 'rxjs';
import { CookiePolicyService } from '../../core/cookies/cookie-policy.service';
import { SubscriptionService } from '../../core/settings/subscription.service';
import { TranslatePipe } from '../../shared/pipes/translate.pipe';

/**
 * Asks a visitor for consent to cookies, where the community wants that, until it is given. What sticks to the lower edge
 * of a phone finds the height of the notice in `--notice-height`.
 */
@Component({
  selector: 'zn-cookie-policy',
  imports: [MatIcon, RouterLink, TranslatePipe],
  template: `
    @if (isShown()) {
      <section #notice [attr.aria-label]="'cookies' | translate">
        <mat-icon class="i">info_outline</mat-icon>
        <p>
          {{ 'cookiePolicyMessage' | translate }}
          <a routerLink="/privacy-policy/cookies">{{ 'seeCookiePolicy' | translate }}</a>
        </p>
        <button type="button" class="btn" (click)="cookiePolicyService.accept()">
          {{ 'acceptAndClose' | translate }}
        </button>
      </section>
    }
  `,
  styles: `
    section {
      position: fixed;
      inset-block-end: 0;
      inset-inline: 0;
      z-index: var(--z-drawer);
      display: flex;
      flex-wrap: wrap;
      align-items: center;
      justify-content: center;
      gap: var(--s-1) var(--s-3);
      min-block-size: 2.25rem;
      padding: var(--s-1) var(--gutter);
      background: var(--primary);
      color: var(--on-primary);
      font: var(--t-small);
      --focus: var(--on-primary);
    }

    p {
      flex: 1 1 240px;
    }

    a {
      color: inherit;
      text-decoration: underline;
    }

    @media (min-width: 950px) {
      section {
        inset-block: 0 auto;
      }

      p {
        flex: 0 1 auto;
      }

      .btn {
        min-block-size: 28px;
        padding-block: 2px;
      }
    }

    @media (forced-colors: active) {
      section {
        border-block: 1px solid;
        background: Canvas;
      }
    }
  `,
})
export class CookiePolicyComponent {
  protected readonly cookiePolicyService = inject(CookiePolicyService);

  /**
   * Subscribed while the fields are initialised, before the constructor calls `check`, so a value
   * sent during that call is not missed.
   */
  private readonly consent = toSignal(this.cookiePolicyService.isApprovedSubject);
  /**
   * A failed request ends the stream without a value and `settings` stays undefined, so no notice
   * appears. Without `catchError`, reading the signal would throw and break the template.
   */
  private readonly settings = toSignal(
    inject(SubscriptionService)
      .getFeatureSettings()
      .pipe(catchError(() => EMPTY)),
  );
  /**
   * Consent is compared with the string 'true'; undefined or any other value counts as not given.
   * Until the settings arrive the result is undefined, so the notice does not flash up for
   * communities that do not want it. With the banner enabled and consent undefined it shows, and
   * it goes as soon as 'true' comes in.
   */
  protected readonly isShown = computed(() => this.consent() !== 'true' && this.settings()?.isCookieBannerEnabled);

  /**
   * Undefined while the notice is not rendered. As a signal it makes the effect below run again
   * when the element comes or goes.
   */
  private readonly notice = viewChild<ElementRef<HTMLElement>>('notice');

  constructor() {
    this.cookiePolicyService.check();
    const { style } = inject(DOCUMENT).documentElement;
    effect((onCleanup) => {
      const notice = this.notice()?.nativeElement;
      // The type check lets the component work where `ResizeObserver` does not exist; the property
      // is then simply not set.
      if (notice && typeof ResizeObserver !== 'undefined') {
        // The observer also reports once right after `observe`, so the first height is written
        // without a resize. Later calls follow when the text wraps differently. `offsetHeight`
        // includes the padding: a notice 36 pixels high gives `36px`.
        const observer = new ResizeObserver(() => style.setProperty('--notice-height', `${notice.offsetHeight}px`));
        observer.observe(notice);
        // Runs before the effect's next run and when the component is destroyed. Removing the
        // property lets whatever reads it fall back to its own default instead of keeping room for
        // a notice that is gone.
        onCleanup(() => {
          observer.disconnect();
          style.removeProperty('--notice-height');
        });
      }
    });
  }
}
