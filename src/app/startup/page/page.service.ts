import { Directionality } from '@angular/cdk/bidi';
import { DOCUMENT } from '@angular/common';
import { effect, inject, Service } from '@angular/core';
import { NavigationEnd, Router } from '@angular/router';
import { filter, type Observable, take } from 'rxjs';
import { MobileService } from '../../../core/device/mobile.service';
import { isNativeApp, phone } from '../../../core/device/native-app';
import { ZnEnvironment } from '../../../core/environment/zn-environment';
import { failureIsTold } from '../../../core/feedback/failure-is-told';
import { ZnApiService } from '../../../core/gateway/zn-api.service';
import { HorizontalSettingsService } from '../../../core/settings/horizontal-settings.service';
import { LocalStorageKey } from '../../../core/storage/local-storage-key';
import { ZnLocalStorageService } from '../../../core/storage/zn-local-storage.service';
import { LanguageService } from '../../../core/translations/language.service';
import { PwaService } from '../../../core/web-push/pwa.service';
import { DialogErrorsService } from '../../errors/dialog-errors.service';
import { offlinePageText, offlineText } from '../../errors/error-texts';
import { withoutSecrets } from '../reports/without-secrets';
import { deviceClasses } from './device-classes';
import { markBrokenPictures } from './mark-broken-pictures';
import { PageHeadService } from './page-head.service';
import { runTrackingCode } from './tracking-scripts';
import { ZnSvgIconsService } from './zn-svg-icons.service';

const RIGHT_TO_LEFT = /^(ar|ckb|dv|fa|he|iw|ps|sd|ug|ur|yi)\b/;

/** Makes the browser's page the platform's own: colours, icon, language, device classes and tracking scripts. */
@Service()
export class PageService {
  private readonly document = inject(DOCUMENT);
  private readonly router = inject(Router);
  private readonly head = inject(PageHeadService);
  private readonly environment = inject(ZnEnvironment);
  private readonly znApiService = inject(ZnApiService);
  private readonly horizontalSettingsService = inject(HorizontalSettingsService);
  private readonly mobileService = inject(MobileService);
  private readonly pwaService = inject(PwaService);
  private readonly znSvgIconsService = inject(ZnSvgIconsService);

  constructor() {
    const { documentElement } = this.document;
    const { currentCulture } = inject(LanguageService);
    const directionality = inject(Directionality);
    effect(() => {
      documentElement.lang = currentCulture();
      documentElement.dir = RIGHT_TO_LEFT.test(currentCulture()) ? 'rtl' : 'ltr';
      directionality.valueSignal.set(documentElement.dir as 'rtl' | 'ltr');
    });
    const storage = inject(ZnLocalStorageService);
    const dialogErrors = inject(DialogErrorsService);
    effect(() => {
      // The page that is shown without a connection has no other way to them.
      const texts = [offlineText, offlinePageText].map((text) => dialogErrors.textOf(text));
      storage.set(LocalStorageKey.offlineTexts, JSON.stringify(texts));
    });
  }

  prepare(): void {
    this.znSvgIconsService.initSvgIcons();
    if (this.document.getElementById('favicon')) {
      this.head.setFavicon(this.environment.cdnUrl, this.znApiService.hdrHorizontalId);
    }
    // The server could not tell the platform's colours, or there was no server as in the phone apps.
    if (!this.head.hasPlatformLayout()) {
      this.horizontalSettingsService.getPlatformLayout().subscribe({
        next: (layout) => this.head.setPlatformLayout(layout),
        error: failureIsTold,
      });
    }
    this.setDeviceCssClass();
    markBrokenPictures(this.document);
    this.awaitCleanAddress().subscribe(() => runTrackingCode(this.document));
  }

  /** Tells when the first page stands and nothing in its address opens an account: the code for statistics reads it. */
  private awaitCleanAddress(): Observable<unknown> {
    const { location } = this.document;
    return this.router.events.pipe(
      filter((event) => event instanceof NavigationEnd && withoutSecrets(location.href) === location.href),
      take(1),
    );
  }

  private setDeviceCssClass(): void {
    const classes = deviceClasses({
      userAgent: navigator.userAgent,
      isMobile: this.mobileService.isMobileModeOn(),
      isNative: isNativeApp(),
      isInstalled: this.pwaService.isPWAMode(),
      model: phone.device?.model,
      pixelRatio: devicePixelRatio,
      screenHeight: screen.availHeight,
    });
    this.document.body.classList.add(...classes);
  }
}
