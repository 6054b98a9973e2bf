import { Component, computed, inject, input, output, ViewEncapsulation } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { MatIcon } from '@angular/material/icon';
import {
  NavigationCancel,
  NavigationEnd,
  NavigationError,
  NavigationSkipped,
  NavigationStart,
  Router,
} from '@angular/router';
import { Store } from '@ngrx/store';
import { JitsiNotificationComponent } from '../../../calls/call-dialog/jitsi-notification.component';
import { selectRingingCall } from '../../../calls/ringing-call';
import { fetchWhenNeeded } from '../../../core/browser/fetch-when-needed';
import { ZnApiService } from '../../../core/gateway/zn-api.service';
import { UsersService } from '../../../core/member/users.service';
import { ZnLoadingService } from '../../../core/feedback/zn-loading.service';
import { injectPageAddress } from '../../../core/navigation/page-address';
import { LocalStorageKey } from '../../../core/storage/local-storage-key';
import { ZnLocalStorageService } from '../../../core/storage/zn-local-storage.service';
import { LogoComponent } from '../../../shared/people/logo.component';
import { TranslatePipe } from '../../../shared/pipes/translate.pipe';
import { MemberControlsComponent } from './member-controls.component';
import { VisitorControlsComponent } from './visitor-controls.component';

/** The bar at the top of every page. It also tells the whole client that a page is on its way. */
@Component({
  selector: 'zn-header',
  imports: [
    JitsiNotificationComponent,
    LogoComponent,
    MatIcon,
    MemberControlsComponent,
    TranslatePipe,
    VisitorControlsComponent,
  ],
  template: `
    @if (showMenu() && !isLoggedOut() && !isInAccount()) {
      <button class="icon-btn touch" type="button" [attr.aria-label]="'menu' | translate" (click)="toggleMenu.emit()">
        <mat-icon class="i">menu</mat-icon>
      </button>
    }
    <zn-logo />
    @if (isLoggedOut()) {
      <zn-visitor-controls />
    } @else if (isMember()) {
      @defer (on immediate) {
        <zn-member-controls />
      }
      @defer (when isNoticeFetched()) {
        @if (ringingCall()) {
          <jitsi-notification />
        }
      }
    }
    @if (isPageLoading()) {
      <div class="progress page busy" id="pageProcessBar" role="progressbar" [attr.aria-label]="'loading' | translate">
        <i></i>
      </div>
    }
  `,
  styles: `
    @media (min-width: 950px) {
      :root:has(zn-cookie-policy section) {
        --main-header-height: calc(105px + 2.25rem);
      }

      zn-cookie-policy:has(section) {
        display: block;
        block-size: 2.25rem;

        & + .header {
          inset-block-start: 2.25rem;
        }

        & ~ .frame {
          padding-block-start: 14px;
        }
      }
    }

    @media (min-width: 950px) and (max-width: 1024px) {
      :root:has(zn-cookie-policy section) {
        --main-header-height: calc(var(--header-height) + 2.25rem);
      }

      zn-cookie-policy:has(section) ~ .frame {
        padding-block-start: var(--gap);
      }
    }

    @media (max-width: 949px) {
      :is(zn-cookie-policy:has(section) + .header, body:has(mat-snack-bar-container) .header) .popover {
        inset-block-end: 140px;
        max-block-size: calc(100vh - 160px);
      }

      html:has(zn-cookie-policy section) {
        scroll-padding-block-end: 10rem;

        .frame,
        .footer {
          padding-block-end: 10rem;
        }

        .save-bar,
        .dock {
          inset-block-end: var(--notice-height);
        }

        .frame zn-mobile-button {
          inset-block-end: calc(var(--notice-height) + var(--s-4));
        }
      }
    }

    @media (max-width: 600px) {
      zn-cookie-policy:has(section) ~ * .hero {
        padding-block-end: 156px;
      }
    }
  `,
  // The notice about cookies moves what it would cover.
  encapsulation: ViewEncapsulation.None,
  host: { class: 'header', role: 'banner' },
})
export class HeaderComponent {
  private readonly loadingService = inject(ZnLoadingService);
  private readonly usersService = inject(UsersService);
  private readonly address = injectPageAddress();

  readonly isLoggedOut = input(false);
  /** The page has a side menu. */
  readonly showMenu = input(false);
  readonly toggleMenu = output();

  protected readonly isPageLoading = this.loadingService.isPageLoading;
  protected readonly isMember = computed(() => Boolean(this.usersService.currentUser()?.id));
  protected readonly ringingCall = inject(Store).selectSignal(selectRingingCall);
  protected readonly isNoticeFetched = fetchWhenNeeded(
    // Whoever signs in on this page may be called from then on.
    () => this.isMember() && this.ringingCall(),
    async () => this.isMember() && import('../../../calls/call-dialog/jitsi-notification.component'),
    10_000,
  );
  protected readonly isInAccount = computed(() => this.address().startsWith('/account'));

  constructor() {
    inject(Router)
      .events.pipe(takeUntilDestroyed())
      .subscribe((event) => this.followNavigation(event));
    this.keepLanguage();
  }

  /** The next start then begins in this language, before it knows who comes. */
  private keepLanguage(): void {
    const storage = inject(ZnLocalStorageService);
    const stored = parseInt(storage.get(LocalStorageKey.language) ?? '', 10);
    const languageId = stored || inject(ZnApiService).hdrSharedLanguageId;
    if (languageId) {
      storage.set(LocalStorageKey.language, String(languageId));
    }
  }

  private followNavigation(event: unknown): void {
    if (event instanceof NavigationStart) {
      this.loadingService.isPageLoading.set(true);
    } else if (
      [NavigationEnd, NavigationCancel, NavigationError, NavigationSkipped].some((type) => event instanceof type)
    ) {
      this.loadingService.isPageLoading.set(false);
    }
  }
}
