import { inject, Service, type Type } from '@angular/core';
import { firstValueFrom } from 'rxjs';
import { NativeBridgeService } from '../../core/device/native-bridge.service';
import { AppInfoProvider } from '../../core/environment/app-info-provider';
import { ZnEnvironment } from '../../core/environment/zn-environment';
import { ZnApiService } from '../../core/gateway/zn-api.service';
import { HorizontalSettingsService } from '../../core/settings/horizontal-settings.service';
import { SubscriptionService } from '../../core/settings/subscription.service';
import { LocalStorageKey } from '../../core/storage/local-storage-key';
import { ZnLocalStorageService } from '../../core/storage/zn-local-storage.service';
import { LanguageService } from '../../core/translations/language.service';
import { AppComponent } from './app.component';
import { ContainerAppService, type Institution } from './environment/container-app.service';
import { FirstPageService } from './first-page.service';

/** Finds out which platform this is, and which root page it gets. */
@Service()
export class StartupService {
  private readonly nativeBridgeService = inject(NativeBridgeService);
  private readonly appInfoProvider = inject(AppInfoProvider);
  private readonly containerAppService = inject(ContainerAppService);
  private readonly environment = inject(ZnEnvironment);
  private readonly storage = inject(ZnLocalStorageService);
  private readonly znApiService = inject(ZnApiService);
  private readonly languageService = inject(LanguageService);
  private readonly subscriptionService = inject(SubscriptionService);
  private readonly horizontalSettingsService = inject(HorizontalSettingsService);
  private readonly firstPageService = inject(FirstPageService);

  async getComponentToBootstrap(): Promise<Type<unknown>> {
    if (this.appInfoProvider.isContainer()) {
      const institution = await this.getInstitution();
      if (!institution) {
        return (await import('./root-pages/container-school-picker.component')).ContainerSchoolPickerComponent;
      }
      this.changeIcon(institution);
      await this.environment.init(institution.env, institution.region);
    } else {
      await this.environment.init();
    }
    this.storage.set(LocalStorageKey.production, String(this.environment.production ?? false));
    // Earlier versions left it there for whoever came next.
    this.storage.remove(LocalStorageKey.emailUnsubscribeJwt);
    await this.znApiService.initHttpHeaders();
    if (this.znApiService.isMaintenanceMode) {
      return (await import('./root-pages/maintenance.component')).MaintenanceComponent;
    }
    const languages = this.languageService.initLanguages();
    this.firstPageService.prepare();
    // With the settings at hand the first page has its menu, its notice about cookies and its rows at once, and nothing
    // moves.
    await Promise.all([languages, this.loadFeatureSettings(), this.loadSettings()]);
    return AppComponent;
  }

  /** Whoever needs them asks again when this fails. */
  private async loadFeatureSettings(): Promise<void> {
    const settings = await firstValueFrom(this.subscriptionService.getFeatureSettings()).catch(() => null);
    if (settings) {
      // The host page reads it at the next start.
      this.storage.set(LocalStorageKey.isCookieBannerEnabled, String(Boolean(settings.isCookieBannerEnabled)));
    }
  }

  private async loadSettings(): Promise<void> {
    await firstValueFrom(this.horizontalSettingsService.getGeneralSettings()).catch(() => null);
  }

  /** The institution that was picked on this phone, as long as the app offers it. */
  private async getInstitution(): Promise<Institution | null> {
    const stored = this.storage.get(LocalStorageKey.containerCustomer);
    const institution = stored ? (JSON.parse(stored) as Institution) : null;
    return institution && (await this.containerAppService.hasContainerAppSchool(institution)) ? institution : null;
  }

  /** Gives the app the institution's launcher icon, once. Nothing waits for it. */
  private changeIcon({ app_id }: Institution): void {
    if (this.storage.get(LocalStorageKey.iconChanged) !== 'true') {
      const remember = (isChanged: boolean) => this.storage.set(LocalStorageKey.iconChanged, String(isChanged));
      this.nativeBridgeService.window.AppIconChanger?.changeIcon(
        { iconName: `icon_${app_id}`, suppressUserNotification: false },
        () => remember(true),
        () => remember(false),
      );
    }
  }
}
