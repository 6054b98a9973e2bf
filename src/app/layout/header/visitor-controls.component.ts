import { DOCUMENT } from '@angular/common';
import { Component, type ElementRef, inject, signal, viewChild } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { MatIcon } from '@angular/material/icon';
import { Router, RouterLink } from '@angular/router';
import { fetchWhenNeeded } from '../../../core/browser/fetch-when-needed';
import { CookiePolicyService } from '../../../core/cookies/cookie-policy.service';
import { pathOf } from '../../../core/navigation/page-address';
import { ReloadService } from '../../../core/navigation/reload.service';
import { WelcomeService } from '../../../core/registration/welcome.service';
import { SubscriptionService } from '../../../core/settings/subscription.service';
import { ZnAuthService } from '../../../core/sign-in/zn-auth.service';
import { LocalStorageKey } from '../../../core/storage/local-storage-key';
import { ZnLocalStorageService } from '../../../core/storage/zn-local-storage.service';
import { LanguageService } from '../../../core/translations/language.service';
import { EventLogService } from '../../../core/usage-events/event-log.service';
import { PwaService } from '../../../core/web-push/pwa.service';
import { FocusDirective } from '../../../shared/directives/focus.directive';
import { LoginFormComponent } from '../../../shared/login/login-form.component';
import { LoginSocialComponent } from '../../../shared/login/login-social.component';
import { TranslatePipe } from '../../../shared/pipes/translate.pipe';

/** What a visitor finds in the header: joining, signing in, and the choice of language. */
@Component({
  selector: 'zn-visitor-controls',
  imports: [FocusDirective, LoginFormComponent, LoginSocialComponent, MatIcon, RouterLink, TranslatePipe],
  templateUrl: './visitor-controls.component.html',
  styleUrl: './visitor-controls.component.scss',
  host: { '(document:keydown.escape)': 'closeByKey($event)' },
})
export class VisitorControlsComponent {
  private readonly document = inject(DOCUMENT);
  private readonly router = inject(Router);
  private readonly znAuthService = inject(ZnAuthService);
  private readonly znLocalStorageService = inject(ZnLocalStorageService);
  private readonly languageService = inject(LanguageService);
  private readonly reloadService = inject(ReloadService);
  private readonly welcomeService = inject(WelcomeService);
  private readonly cookiePolicyService = inject(CookiePolicyService);
  private readonly eventLogService = inject(EventLogService);
  private readonly pwaService = inject(PwaService);
  private readonly featureSettings = inject(SubscriptionService).featureSettings;

  private readonly signInButton = viewChild.required<ElementRef<HTMLElement>>('signInButton');
  protected readonly showLoginPopover = signal(false);
  protected readonly isPopoverFetched = fetchWhenNeeded(
    this.showLoginPopover,
    () =>
      Promise.all([
        import('../../../shared/directives/focus.directive'),
        import('../../../shared/login/login-form.component'),
        import('../../../shared/login/login-social.component'),
      ]),
    1000,
  );
  protected readonly languages = this.languageService.languages;
  protected readonly selectedLang = this.languageService.currentLanguage;

  constructor() {
    this.znAuthService.toggleLoginPopoverEmitter
      .pipe(takeUntilDestroyed())
      .subscribe((isOpen) => this.showLoginPopover.set(isOpen));
  }

  protected toggleLoginPopover(): void {
    this.eventLogService.log('userend', 'landing_signin_click', {}, true);
    this.showLoginPopover.update((isOpen) => !isOpen);
    if (this.showLoginPopover()) {
      this.pwaService.showInstallPrompt(this.isCookieBannerVisible());
    }
  }

  protected closeLoginPopover(): void {
    if (this.document.activeElement?.closest('#login-popover')) {
      this.signInButton().nativeElement.focus();
    }
    this.showLoginPopover.set(false);
  }

  /** The home page has the ways to join; the header stands above others as well. */
  protected showGetStarted(): void {
    const focused = this.document.activeElement as HTMLElement | null;
    this.welcomeService.setShowGetStarted(focused ?? this.document.body);
    if (pathOf(this.router.url) !== '/') {
      void this.router.navigateByUrl('/');
    }
  }

  protected onLanguageChange(sharedLanguageId: string): void {
    this.znLocalStorageService.set(LocalStorageKey.language, sharedLanguageId);
    this.reloadService.reload();
  }

  /** Escape may also mean a character that is being composed, or the dialog that says why signing in failed. */
  protected closeByKey(event: Event): void {
    const dialog = (event.target as Element).closest('[role=dialog]');
    if (!(event as KeyboardEvent).isComposing && (!dialog || dialog.id === 'login-popover')) {
      this.closeLoginPopover();
    }
  }

  private isCookieBannerVisible(): boolean {
    return this.cookiePolicyService.check() !== 'true' && Boolean(this.featureSettings()?.isCookieBannerEnabled);
  }
}
